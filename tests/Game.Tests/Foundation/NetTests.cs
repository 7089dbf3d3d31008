using System.Security.Cryptography;
using System.Text;
using Morvale.Net;
using Morvale.TCP;

namespace Game.Tests;

public class NetTests
{
    static readonly byte[] key = "0123456789abcdef"u8.ToArray();

    [Fact]
    public void NumbersArePackedWithTheHighestByteFirst()
    {
        var bytes = new byte[24];
        int at = 0;
        Utils.SetShort(bytes, ref at, 0x71234);
        Utils.SetInt(bytes, ref at, -2);
        Utils.SetInt64(bytes, ref at, 0x0102030405060708);
        Utils.SetByte(bytes, ref at, 3);
        Utils.SetString(bytes, ref at, "é!");
        Assert.Equal("1234FFFFFFFE010203040506070803C3A921", Convert.ToHexString(bytes, 0, at));
        at = 0;
        Assert.Equal((0x1234, -2, 0x0102030405060708, 2), (Utils.GetShort(bytes, ref at), Utils.byteToInt(bytes, at), Utils.byteToLong(bytes, 6), at));
        at = 14;
        Assert.Equal("é!"u8.ToArray(), Utils.GetData(bytes, ref at));
        Assert.Equal(18, at);
        Assert.Empty(Utils.GetData(bytes, ref at));
        Assert.Throws<ArgumentOutOfRangeException>(() => Utils.GetData(bytes, ref at, 6));
    }

    [Fact]
    public void ReadingANumberTurnsItsBytesAround()
    {
        byte[] bytes = [0, 0, 1, 0];
        int at = 0;
        Assert.Equal(256, Utils.GetInt(bytes, ref at));
        Assert.Equal([0, 1, 0, 0], bytes);
        at = 0;
        Assert.Equal(65536, Utils.GetInt(bytes, ref at));
    }

    /// Made with openssl.
    [Theory]
    [InlineData("엄격한 침대 휴식", "000102030405060708090a0b0c0d0e0f3658f15fdc08b8b123be5f2c7e05f5cc2ff672ff4411445f77368a31155d6266")]
    [InlineData("", "000102030405060708090a0b0c0d0e0fcada65093bdfede24f6df5db60ae4e18")]
    public void BlocksOfOtherProgramsAreRead(string text, string hex)
    {
        byte[] block = Convert.FromHexString(hex);
        Assert.Equal(text, Encoding.UTF8.GetString(MVNetUtils.AES128DecPostData(block, key, 16)));
        Assert.Equal(block[16..], MVNetUtils.AES128Encrypt(Encoding.UTF8.GetBytes(text), key, block[..16]));
    }

    [Theory]
    [InlineData("0123456789abcdef01234567", "9aa1a0a3f93da414282c024dab3d6174")]
    [InlineData("0123456789abcdef0123456789abcdef", "52fb6f1c08f7020a2e00d60811d6f6fd")]
    public void TheKeyChoosesTheCipher(string longer, string hex) =>
        Assert.Equal(hex, Convert.ToHexStringLower(MVNetUtils.AES128Encrypt("Strict Bed Rest"u8.ToArray(), Encoding.ASCII.GetBytes(longer), [.. Enumerable.Range(0, 16).Select(i => (byte)i)])));

    [Fact]
    public void EachBlockHasItsOwnBeginning()
    {
        byte[] one = MVNetUtils.AES128EncPostData("same", key, 16), other = MVNetUtils.AES128EncPostData("same", key, 16);
        Assert.Equal(32, one.Length);
        Assert.NotEqual(one[..16], other[..16]);
        Assert.NotEqual(one[16..], other[16..]);
        Assert.Equal("same"u8.ToArray(), MVNetUtils.AES128DecPostData(other, key, 16));
    }

    [Fact]
    public void WhatIsNoBlockIsAnError()
    {
        byte[] block = Convert.FromHexString("000102030405060708090a0b0c0d0e0fcada65093bdfede24f6df5db60ae4e18");
        Assert.Throws<CryptographicException>(() => MVNetUtils.AES128DecPostData(block, "0123456789abcdeF"u8.ToArray(), 16));
        foreach (int length in (int[])[0, 15, 16, 31])
            Assert.Throws<CryptographicException>(() => MVNetUtils.AES128DecPostData(block[..length], key, 16));
        Assert.ThrowsAny<Exception>(() => MVNetUtils.AES128EncPostData("x", key[..15], 16));
        Assert.ThrowsAny<Exception>(() => MVNetUtils.AES128EncPostData("x", key, 12));
    }

    /// Bytes of content, and the steps until it is there.
    [Theory]
    [InlineData(3, 2)]
    [InlineData(524287, 2)]
    [InlineData(1048576, 4)]
    public void LargeBlocksAreDecryptedOverSeveralFrames(int length, int steps)
    {
        byte[] content = [.. Enumerable.Range(0, length).Select(i => (byte)(i * 7))], block = MVNetUtils.AES128EncPostData(content, key, 16);
        byte[]? plain = null;
        using var work = MVNetUtils.AES128DecPostDataAsync(block, key, bytes => plain = bytes, 16);
        for (int step = 1; step < steps; step++)
        {
            Assert.True(work.MoveNext());
            Assert.Null(plain);
        }
        Assert.False(work.MoveNext());
        Assert.Equal(content, plain);

        // Changes the padding's length in the block after it.
        block[^17] ^= 0xFF;
        using var broken = MVNetUtils.AES128DecPostDataAsync(block, key, _ => Assert.Fail("It must not complete."), 16);
        Assert.Throws<CryptographicException>(() => { while (broken.MoveNext()) ; });
    }

    [Fact]
    public void ReportsAreQueuedOnceAndLeaveAsObjects()
    {
        using var app = new App();
        var reports = MVClientReportManager.Instance;
        var entity = reports.CreateElement("DataManager_Init_LazyParse", addQueue: true);
        (entity.s1, entity.d1) = ("TowerDataManager", 12.5);
        reports.Add(entity);
        reports.CreateElement("lost", addQueue: false);
        Assert.Equal(1, reports.Count);
        Assert.Equal("""{"key":"DataManager_Init_LazyParse","s1":"TowerDataManager","s2":null,"s3":null,"d1":"12.5","d2":"0","d3":"0"}""", Assert.Single(reports.Flush()).ToJsonString());
        Assert.Empty(reports.Flush());
    }
}
