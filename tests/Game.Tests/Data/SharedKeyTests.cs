namespace Game.Tests;

public class SharedKeyTests
{
    /// Values of the public FNV-1a test vectors.
    [Theory]
    [InlineData("", 0x811c9dc5)]
    [InlineData("a", 0xe40c292c)]
    [InlineData("foobar", 0xbf9cf968)]
    public void TheHashIsTheSameEverywhere(string text, uint expected) => Assert.Equal((int)expected, StableHash.Of(text));

    /// Servers and stored files rely on them.
    [Fact]
    public void KeysFollowFromTheirTexts()
    {
        Assert.Equal("$$$$$$$$$$$night"u8, AesKey.FromText("night", 16));
        Assert.Equal("0123456789abcdef"u8, AesKey.FromText("0123456789abcdefgh", 16));
        Assert.Equal("SV0VPRV$$$$$$$$$$$$$$$$$$$$$$$$$"u8, AesKey.FromSeed("1TOWER"));
        Assert.Equal(32, AesKey.FromSeed("/campaign/complete/with/a/long/path").Length);
    }
}
