/*
 * Checks how keys become texts and how large numbers are shortened. Texts come from a table that
 * lives only as long as the started app, so the first test asks before Speak, after it and once
 * the app is disposed. A key without a row stands for itself, with its arguments appended in
 * brackets.
 */
using System.Globalization;

namespace Game.Tests;

public class TextTests
{
    [Fact]
    public void TextsAreFoundFilledOrStandForThemselves()
    {
        using var scratch = new Scratch();
        using (var app = scratch.Start())
        {
            Assert.Equal(("LEFT", "Room {P:0}"), ("LEFT".GetML("5"), "Room {P:0}".GetReplaceML("7")));
            scratch.Speak(app, (TQLanguageType.EN, "LEFT,{P:1} of {P:0}{P:2}\nAPI_ERR_NETWORK_ISSUE,Dead"));
            Assert.Equal("3 of 5", "LEFT".GetML("5", "3"));
            Assert.Equal(("NONE", "NONE[a,b]", "", ""), ("NONE".GetML(), "NONE".GetML("a", "b"), "".GetML("a"), ((string?)null).GetML()));
            Assert.Equal(("Dead", "Room 7"), ("NETWORK_ISSUE".GetErrorML(), "Room {P:0}".GetReplaceML("7")));
        }
        Assert.Equal("LEFT", "LEFT".GetML());
    }

    /// <summary>
    /// The suffix is chosen before rounding, so 999999 becomes 1000K and not 1M. A number equal to
    /// the limit stays whole.
    /// </summary>
    [Theory]
    [InlineData(9999, 9999, "9999")]
    [InlineData(10000, 9999, "10K")]
    [InlineData(12345, 9999, "12.3K")]
    [InlineData(1250000, 9999, "1.3M")]
    [InlineData(999999, 9999, "1000K")]
    [InlineData(500, 0, "500")]
    [InlineData(2e18, 0, "2000Q")]
    public void NumbersAreShortenedAboveTheirLimit(double number, float limit, string expected)
    {
        // The expected texts use a decimal point, which another culture would print as a comma.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.Equal(expected, number.GetKMBTString(limit));
    }
}
