using Morvale.BigNumber;

namespace Game.Tests;

public class MVBigNumberTests
{
    [Theory]
    [InlineData("1500", 1.5, 3)]
    [InlineData("007.25", 7.25, 0)]
    [InlineData("-123.5", -1.235, 2)]
    [InlineData("0.5", 5, -1)]
    [InlineData("2.5e12", 2.5, 12)]
    [InlineData("9e+9999999", 9, 9999999)]
    [InlineData("abc", 0, 0)]
    [InlineData("1.2.3", 0, 0)]
    [InlineData("2e", 0, 0)]
    [InlineData("", 0, 0)]
    [InlineData(null, 0, 0)]
    public void TextsAreRead(string? text, double fraction, int exp)
    {
        var number = new MVBigNumber(text);
        Assert.Equal((fraction, exp), (Math.Round(number.fraction, 12), number.exp));
    }

    [Fact]
    public void ArithmeticKeepsOneFormOfEachNumber()
    {
        MVBigNumber five = new(5, 0), huge = new(1, 40);
        Assert.Equal(new MVBigNumber(10, 0), five + five);
        Assert.Equal(MVBigNumber.Hundred / 10, 2 * five);
        Assert.Equal(MVBigNumber.Zero, five - 5);
        Assert.Equal(huge, huge + 1);
        Assert.Equal(new MVBigNumber(-1, 40), MVBigNumber.One - huge);
        Assert.Equal(MVBigNumber.Zero, five / MVBigNumber.Zero);
        Assert.Equal((five + five).GetHashCode(), new MVBigNumber(10, 0).GetHashCode());
        Assert.Equal(1050, (new MVBigNumber(1, 3) + 50).ToInt());
    }

    /// Values from a calculator with arbitrary precision.
    [Theory]
    [InlineData(2, 10, 1.024, 3)]
    [InlineData(2, 460, 2.9771314, 138)]
    [InlineData(2, 500, 3.2733906, 150)]
    [InlineData(9, 1000, 1.7478713, 954)]
    [InlineData(2, 2500, 3.7582802, 752)]
    [InlineData(-3, 3, -2.7, 1)]
    [InlineData(7, 0, 1, 0)]
    public void PowersNeverFadeToZero(double number, int power, double fraction, int exp)
    {
        var result = new MVBigNumber(number, 0).Pow(power);
        Assert.Equal((fraction, exp), (Math.Round(result.fraction, 7), result.exp));
    }

    [Fact]
    public void NumbersAreOrdered()
    {
        MVBigNumber[] ordered = [new(-5, 3), new(-5, 2), new(-5, 0), new(-1, -5), MVBigNumber.Zero, new(1, -5), new(3, 0), new(1, 1)];
        for (int i = 0; i < ordered.Length; i++)
            for (int k = 0; k < ordered.Length; k++)
            {
                Assert.Equal(i < k, ordered[i] < ordered[k]);
                Assert.Equal(i >= k, ordered[i] >= ordered[k]);
                Assert.Equal(Math.Sign(i.CompareTo(k)), ordered[i].CompareTo(ordered[k]));
            }
    }

    [Theory]
    [InlineData("999", "999", "999")]
    [InlineData("1000", "1a", "1000")]
    [InlineData("1234.5", "1.2a", "1234")]
    [InlineData("56700", "56.7a", "56700")]
    [InlineData("999999", "1000a", "999999")]
    [InlineData("1250", "1.2a", "1250")]
    [InlineData("1e81", "1aa", null)]
    [InlineData("-20000", "-20a", "-20000")]
    [InlineData("2.5", "2", "2")]
    [InlineData("3.5", "4", "4")]
    [InlineData("0.004", "0", "0")]
    [InlineData("-0.3", "0", "0")]
    public void TextsAreWritten(string number, string alpha, string? digits)
    {
        var big = new MVBigNumber(number);
        Assert.Equal(alpha, big.ToAlphaString());
        Assert.Equal(digits ?? "1" + new string('0', 81), big.ToString());
    }

    [Fact]
    public void UnitsBeginAtAThreshold()
    {
        Assert.Equal("100000", new MVBigNumber(1, 5).ToAlphaStringWithStartValue(1e6));
        Assert.Equal("2b", new MVBigNumber(2, 6).ToAlphaStringWithStartValue(1e6));
        Assert.Equal(("12.3", "5b", "1235"), (12.3.ToAlphaStringWithStartValue(1000), 5e6.ToAlphaStringWithStartValue(1000), 1234.5.ToAlphaStringWithStartValue(9999)));
        Assert.Equal(("1.5E+20", "2E-15"), (new MVBigNumber(1.5, 20).ToExpString(), new MVBigNumber(2, -15).ToExpString()));
        Assert.Equal("12a", System.Numerics.BigInteger.Parse("12000").ToAlphaStringWithStartValue(1000L));
    }
}
