namespace Content.Tests;

public sealed class TextTests : IDisposable
{
    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void TheGameFindsItsWordsInTheChosenLanguage()
    {
        shop.Write("texts/a.tsv", "key\ten\tko\nYES\tYes\t네\nLEFT\t{0} of {1}\t{1} 중 {0}\n").Write("texts/b.tsv", "key\ten\tko\nNO\tNo\t아니요\n");
        Assert.Empty(shop.Build());

        var app = new App(new Host { Content = shop.Results });
        var lines = new List<string>();
        app.Logged = (_, line) => lines.Add(line);
        int changes = 0;
        app.Texts.Changed += () => changes++;
        Assert.Equal(("Yes", "No", "{0} of {1}"), (app.Texts.Find("YES"), app.Texts.Find("NO"), app.Texts.Find("LEFT")));
        app.Texts.Language = "ko";
        Assert.Equal("네", app.Texts.Find("YES"));
        app.Texts.Language = "tlh";
        Assert.Equal(("en", "Yes", 2), (app.Texts.Language, app.Texts.Find("YES"), changes));
        Assert.Equal(("MAYBE", "MAYBE"), (app.Texts.Find("MAYBE"), app.Texts.Find("MAYBE")));
        Assert.Single(lines);
    }

    [Theory]
    [InlineData("YES\tYes\t", "2  YES ko: is missing")]
    [InlineData("YES\tYes", "2  2 cells under 3 names")]
    [InlineData("YES\tYes\t네\t", "2  4 cells under 3 names")]
    [InlineData("YES\tYes\t네\nYES\tYes\t네", "3  YES is there already, at texts/t.tsv:2")]
    [InlineData("YES\t{P:0} left\t남음", "2  YES ko: has the parameters '', not '{P:0}'")]
    [InlineData("YES\t{0}\t{1}", "2  YES ko: has the parameters '{1}', not '{0}'")]
    [InlineData("YES\t\"Yes\"\t네", "2  YES en: has quotes around it, as spreadsheets add them")]
    [InlineData("YES\tYes \t네", "2  YES en: has spaces around it")]
    [InlineData("YES\tYes|No\t네", "2  YES en: has a | outside of braces")]
    public void FaultsHaveTheirLine(string rows, string fault)
    {
        shop.Write("texts/t.tsv", "key\ten\tko\n" + rows);
        Assert.Equal(["texts/t.tsv:" + fault], shop.Build());
    }
}
