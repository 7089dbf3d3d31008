using System.Globalization;
using System.Text.RegularExpressions;
using Dev;

namespace WindowTests;

/// Every gadget, card, badge, patient's gift, monster's skill and reward of a night call is played with the game's own tables, and does
/// what its text says, at each level. Where they differ the row is wrong, or the text.
public sealed partial class PromiseTests : IDisposable
{
    Simulation simulation = null!;
    readonly List<string> broken = [];

    public void Dispose() => simulation.Dispose();

    [Theory]
    [InlineData(TQLanguageType.EN)]
    [InlineData(TQLanguageType.KO)]
    public void Everything_does_what_its_text_says(TQLanguageType language)
    {
        simulation = new(language);
        using var turn = simulation.App.Use();
        PlayGadgets();
        PlayCards();
        PlayGifts();
        PlayBadges();
        PlayOffers();
        PlayMonsters();
        HearWarnings();
        Assert.True(simulation.Errors.Count == 0, string.Join('\n', simulation.Errors.Take(5)));
        Assert.True(broken.Count == 0, string.Join('\n', broken));
    }

    /// Numbers may stand in any order: languages have their own.
    void Hold(string what, string text, params double[] measured)
    {
        var told = Number().Matches(Markup().Replace(text, "")).Select(number => double.Parse(number.Value, CultureInfo.InvariantCulture)).Order().ToList();
        var done = measured.Order().ToList();
        bool holds = told.Count == done.Count && told.Zip(done).All(pair => Math.Abs(pair.First - pair.Second) <= Math.Max(0.006, 0.012 * pair.First));
        if (!holds) broken.Add($"{what}: \"{text.ReplaceLineEndings(" ")}\" but {string.Join(", ", measured.Select(number => number.ToString("0.###", CultureInfo.InvariantCulture)))}");
    }

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Number();

    /// "A second" has a number in Korean.
    [GeneratedRegex(@"<[^>]*>|\[[^\]]*\]|1초마다|1초에")]
    private static partial Regex Markup();
}
