/*
 * Checks how RuleRecipe judges the rule files and what it writes for the servers. Each test fills
 * its own Workshop with the tables and texts that the rules refer to, adds one rule file, and runs
 * Builder with this recipe alone. The tables must be written before the build, because the rules
 * are held against their rows.
 */
namespace Content.Tests;

public sealed class RuleTests : IDisposable
{
    const string Products = "productId\tlimit\tperiod\tbegins\tdays\tevery\tneeds\tatLeast\tsaleHours\ttray\n";

    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    [Theory]
    [InlineData("PRODUCT_LIMIT", Products + "1\t3\tDaily\t\t0\t0\t\t0\t0\t0\n2\t0\tNone\t\t0\t0\t\t0\t0\t0", "3  product 2 costs nothing, and there is no limit")]
    [InlineData("PRODUCT_LIMIT", Products + "1\t3\tHourly\t\t0\t0\t\t0\t0\t0", "2  period: 'Hourly' is none of None Permanent Daily Weekly Monthly Yearly")]
    [InlineData("PRODUCT_LIMIT", Products + "1\t3\tNone\t\t0\t0\tSNORE\t5\t0\t0", "2  a limit and its period belong together", "2  needs: no mission counts 'SNORE'")]
    [InlineData("PRODUCT_LIMIT", Products + "1\t0\tNone\t24.12.2026\t3\t0\t\t0\t0\t0\n7\t0\tNone\t\t0\t0\t\t0\t5\t0", "2  begins: '24.12.2026' is no day like 2026-12-24",
        "3  a sale for some hours begins when something was done often enough", "3  productId: PRODUCT_COST has no row '7'")]
    [InlineData("SUPPLY_CONTENT", "supplyBoxId\tuntilSec\tkind\tvalue\tweight\n1\t60\tGold\t0\t1\n1\t60\tTower\t9\t1", "2  weight and value must be more than 0", "3  value: TOWER has no row '9'")]
    [InlineData("SUPPLY_CONTENT", "supplyBoxId\tuntilSec\tkind\tvalue\tweight", "1  box 1 is empty")]
    [InlineData("AD_USE", "kind\tuses\teach\nx\t1\tweek", "2  each: 'week' is neither battle nor day")]
    [InlineData("GAME_EVENT", "id\ttype\tmissionIds\tbegins\tdays\tevery\nE\tNone\tM\t2026-12-21\t9\t7", "2  it cannot last 9 days and begin again after 7")]
    [InlineData("ANNOUNCEMENT", "id\tlocTitle\tlocContent\tlink\tbegins\tdays\tevery\n1\tHELLO\tBYE\tfile:///etc\t\t0\t0", "2  link: 'file:///etc' is no address that the game opens", "2  no text has the key 'BYE'")]
    [InlineData("WEATHER", "id\n1", "1  the servers have no rules of the kind 'WEATHER'")]
    public void FaultsHaveTheirLine(string name, string rules, params string[] faults)
    {
        // The same rows serve every case. TOWER stays empty so that tower 9 is missing, and
        // PRODUCT_COST ends at 2 so that product 7 is.
        shop.Rows("PRODUCT_COST", "id=1 costId=1", "id=2 costId=2").Rows("COST", "costId=1 slot=1 costType=1 costTypeValue=-1 amount=5", "costId=2 slot=1 costType=4 amount=1")
            .Rows("MISSION", "missionId=M actionRecordId=A locDisplayUnit=N/A isHidden=N").Rows("TOWER").Rows("SUPPLY_BOX", "id=1 passedTimeSec=60 isFree=Y")
            .Write("texts/some.tsv", "key\ten\tko\nHELLO\tHello\t안녕").Write($"rules/{name}.tsv", rules);
        var report = new Report();
        Builder.Build(shop.Content, shop.Results, report, [new RuleRecipe()]);
        // Faults are sorted by line and then by wording, so a case with several must list them in
        // that order.
        Assert.Equal(faults, report.Faults.OrderBy(fault => fault.Line).ThenBy(fault => fault.What).Select(fault => $"{fault.Line}  {fault.What}"));
    }

    [Fact]
    public void ServersGetTheirTextsInAllLanguages()
    {
        shop.Rows("ORB_GROUP").Write("texts/some.tsv", "key\ten\tko\nHELLO\tHello\t안녕\nBYE\tBye\t잘 가").Write("rules/ANNOUNCEMENT.tsv", "id\tlocTitle\tlocContent\tlink\tbegins\tdays\tevery\n1\tHELLO\tHELLO\t\t\t0\t0");
        var report = new Report();
        Builder.Build(shop.Content, shop.Results, report, [new RuleRecipe()]);
        Assert.Empty(report.Faults);
        // HELLO is both title and content but comes once for each language, and BYE is left out
        // because no announcement names it.
        Assert.Equal("""{"Items":[{"key":"HELLO","language":2,"text":"Hello"},{"key":"HELLO","language":1,"text":"안녕"}]}""", File.ReadAllText(shop["rules/SERVER_TEXT.json"]));
    }
}
