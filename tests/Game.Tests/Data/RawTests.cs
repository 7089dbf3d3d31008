namespace Game.Tests;

public class RawTests
{
    [Flags] enum Part { NONE = 0, DOOR = 1, ATTACK = 2, BED = 4 }

    [Fact]
    public void ListsKeepTheirEmptyPieces()
    {
        Assert.Equal(["a", "", " b"], Raw.Texts("a|| b"));
        Assert.Equal([""], Raw.Texts(""));
        Assert.Equal([1, -2, 3], Raw.Ints("1| -2 |+3"));
        foreach (string text in (string[])["", "1||2", "1,000", "1.0", "N/A"]) Assert.Throws<FormatException>(() => Raw.Ints(text));
    }

    [Theory]
    [InlineData("DOOR", 1)]
    [InlineData(" DOOR , ATTACK", 3)]
    [InlineData("2", 2)]
    [InlineData("64", 64)]
    [InlineData("door", null)]
    [InlineData("", null)]
    [InlineData("DOOR|BED", null)]
    public void MembersGoByNameOrNumber(string text, int? expected)
    {
        if (expected is { } value) Assert.Equal((Part)value, Raw.Enum<Part>(text));
        else Assert.Throws<ArgumentException>(() => Raw.Enum<Part>(text));
    }

    [Fact]
    public void FlagsAreStrictEachInItsWay()
    {
        Assert.Equal((true, false, false), (Raw.IsYes("Y"), Raw.IsYes("y"), Raw.IsYes("YES")));
        Assert.Equal((true, false), (Raw.Bool(" tRUE "), Raw.Bool("false")));
        Assert.Throws<FormatException>(() => Raw.Bool("Y"));
        Assert.Equal((true, false, false), (Raw.IsTrue("True"), Raw.IsTrue("Y"), Raw.IsTrue("")));
    }
}
