/*
 * Checks when an event runs, what a supply box holds at a given second, and that the server
 * accepts a request for each kind of advertisement. Events are built by hand and boxes drawn
 * straight from the rules, both at chosen times. The last test asks a whole server instead.
 */
namespace Servers.Tests;

public class RuleTests
{
    /// Days and hours of January 2030.
    [Theory]
    [InlineData("", 0, 0, 9, 0, 0, 0)]
    [InlineData("2030-01-05", 0, 0, 9, 0, 1, 5)]
    [InlineData("2030-01-05", 2, 0, 1, 0, 1, 5)]
    [InlineData("2030-01-05", 2, 0, 6, 23, 1, 5)]
    [InlineData("2030-01-05", 2, 0, 7, 0, -1, 0)]
    [InlineData("2030-01-05", 2, 7, 7, 0, 2, 12)]
    [InlineData("2030-01-05", 2, 7, 13, 23, 2, 12)]
    [InlineData("2030-01-05", 7, 7, 12, 0, 2, 12)]
    public void SeasonsComeAndGo(string begins, int days, int every, int day, int hour, int number, int start)
    {
        var season = new GameEvent { begins = begins, days = days, every = every };
        long time = Time(day, hour);

        Assert.Null(season.Fault());
        var span = season.At(time);
        // -1 stands for no span: two days from the 5th are over on the 7th if nothing repeats, but
        // with every = 7 the same moment already yields run 2, starting on the 12th.
        Assert.Equal(number, span?.Number ?? -1);
        // At also returns a run that is yet to come, for which Holds is false. A start of 0 skips
        // this check.
        if (start > 0) Assert.Equal((Time(start), time >= Time(start)), (span!.Value.Start, span.Value.Holds(time)));
        if (days > 0 && span is { } some) Assert.Equal(Time(start + days) - 1, some.End);
    }

    /// Boxes of the same second hold what their weights say, and those of late hours what the last row says.
    [Fact]
    public void BoxesHoldWhatIsWorthSomethingByThen()
    {
        var rules = new Rules(Content.Tables);
        var random = new Random(3);
        var early = Enumerable.Range(0, 600).Select(_ => rules.Supply(1, 60, random)).ToLookup(one => (one.Kind, one.value));
        Assert.Equal([(SupplyKind.Gold, 40), (SupplyKind.Gold, 60), (SupplyKind.Tower, 1200)], early.Select(one => one.Key).Order());
        // The fixed seed makes the draw repeatable; about half of the 600 boxes must hold 40 gold.
        Assert.InRange(early[(SupplyKind.Gold, 40)].Count(), 250, 350);
        Assert.Equal(120, rules.Supply(1, 61, random).untilSec);
        Assert.Equal(400, rules.Supply(1, 900, random).untilSec);
    }

    /// Each kind of advertisement can be asked for.
    [Fact]
    public void AdvertisementsAreForSomething()
    {
        using var night = new Night();
        string player = night.Player();
        night.Ask<ResponseLogin>("auth/login/guest", player);
        foreach (var ad in Content.Tables.All<AdUse>())
            Assert.NotEqual(Refused.Invalid, night.Server.Answer(ad.kind + "/flag", player).header.errorCode);
    }

    static long Time(int day, int hour = 0) => new DateTimeOffset(2030, 1, day, hour, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
}
