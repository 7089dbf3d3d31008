using System.Security.Cryptography;

namespace Servers.Tests;

public class EnvelopeTests
{
    readonly TQServerApiEncryptor encryptor = new();

    [Fact]
    public void WhatIsSentOpensOnlyUnderItsOwnPath()
    {
        const string text = """{"nickname":"잠꾸러기"}""";
        string first = encryptor.Encrypt("campaign/start", text), second = encryptor.Encrypt("/campaign/start", text);

        Assert.NotEqual(first, second);
        Assert.Equal(text, encryptor.Decrypt("/campaign/start", first));
        Assert.Equal(text, encryptor.Decrypt("campaign/start", second));
        Assert.NotEqual(text, Open("campaign/complete", encryptor.Encrypt("campaign/start", text)));
        Assert.ThrowsAny<CryptographicException>(() => encryptor.Decrypt("campaign/start", ""));

        // Once in 256 times rubbish ends as a text may end.
        string? Open(string path, string message)
        {
            try { return encryptor.Decrypt(path, message); }
            catch (CryptographicException) { return null; }
        }
    }

    /// Short seeds are filled up, long ones are cut.
    [Theory]
    [InlineData("/appversion", 15)]
    [InlineData("/campaign/complete/multiply/cost", 32)]
    public void AKeyHas32Characters(string seed, int own)
    {
        byte[] key = TQEncryptUtil.ConvertEncryptKey(seed);

        Assert.Equal(TQEncryptUtil.CLIENT_KEY_SIZE, key.Length);
        Assert.Equal(32 - own, key.Reverse().TakeWhile(one => one == '$').Count());
    }

    [Fact]
    public void RecordsSurviveTheirJourney()
    {
        var sent = new ResponseLogin
        {
            header = new() { result = ResponseGameHeader.Result.Success, serverTimestamp = 1_798_000_000_000 },
            body = new()
            {
                characters = [EntityCharacter.Create(1000)], passInfos = [new() { passType = PassType.MultiPass }],
                mails = [new() { mailId = 7, optionalItem1 = 3, optionalItem1Count = null }]
            }
        };
        string json = ServerJson.Write(sent);
        var read = ServerJson.Read<ResponseLogin>(json);

        Assert.DoesNotContain("_key_", json);
        Assert.Contains("\"passType\":2000", json);
        Assert.True(read.isSuccess);
        Assert.Equal(1000, Assert.Single(read.body.characters!).characterId);
        Assert.Equal((3, null), (read.body.mails![0].optionalItem1, read.body.mails[0].optionalItem1Count));
        Assert.Null(read.body.alwaysMissions);
    }
}
