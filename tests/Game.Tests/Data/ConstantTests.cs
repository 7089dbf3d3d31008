namespace Game.Tests;

public class ConstantTests
{
    readonly TQConstManager constants = new();

    [Theory]
    [InlineData("1,000", 1000)]
    [InlineData("12.0", 12)]
    [InlineData("12.5", -1)]
    [InlineData(" -3 ", -3)]
    [InlineData("3-", -3)]
    [InlineData("1e3", -1)]
    [InlineData("3000000000", -1)]
    public void WholeNumbers(string text, int expected)
    {
        Set(("KEY", text));
        Assert.Equal(expected, constants.GetInt("KEY", -1));
    }

    [Fact]
    public void TheFirstReadAfterTheValuesCameCounts()
    {
        Assert.Equal((5, 6), (constants.GetInt("RATE", 5), constants.GetInt("RATE", 6)));
        constants.Setup(null);
        Assert.Equal(7, constants.GetInt("RATE", 7));
        Assert.Equal([0], constants.GetIntArray("SHOPS", '|'));

        Set(("RATE", "60"), ("RATE", "30"), ("SHOPS", "3|5||7|x"), ("SPEED", "0.25"));
        Assert.Equal((60, 60L, 60f, 60.0), (constants.GetInt("RATE", 5), constants.GetLong("RATE", 5), constants.GetFloat("RATE", 5), constants.GetDouble("RATE", 5)));
        Assert.Equal((30, 30), (constants.GetInt("MISSING", 30), constants.GetInt("MISSING", 40)));
        Assert.Equal(("0.25", 0.25f, 9), (constants.GetString("SPEED"), constants.GetFloat("SPEED", 1), constants.GetInt("SPEED", 9)));
        Assert.Equal([3, 5, 0, 7, 0], constants.GetIntArray("SHOPS", '|'));
        Assert.Equal(["RATE", "SHOPS", "SPEED"], constants.Keys);
    }

    void Set(params (string Key, string Value)[] values) =>
        constants.Setup([.. values.Select(one => new EntityGameConstant { Key = one.Key, Value = one.Value })]);
}
