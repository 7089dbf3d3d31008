/*
 * Tests the way from text tables to the language packs of the game, and the check of forbidden
 * words against those texts. Each test writes files into its own Workshop, builds them with the
 * usual recipes and compares the sorted faults, or loads the packs through LanguagePack once an
 * App is open on the .work folder.
 */
using Morvale.Language;

namespace Content.Tests;

public sealed class TextTests : IDisposable
{
    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void EveryLanguageBecomesAPackThatOnlyTheGameCanRead()
    {
        // Two files go into one pack, one after the other. In a pack the key ends at the first
        // comma, so the comma within the English text does no harm.
        shop.Write("texts/a.tsv", "key\ten\tko\nYES\tYes, \"yes\"\t네\n").Write("texts/b.tsv", "key\ten\tko\nLEFT\t{P:0} left\t{P:0} 남음\n");
        Assert.Empty(shop.Build());
        // The Korean word must not be readable in the file, which shows that the pack is not
        // stored as plain text.
        Assert.DoesNotContain("남음", File.ReadAllText(shop["texts/KO.bytes"]));
        using var app = new App(new Host { Content = shop[".work"] });
        Assert.Equal("YES,Yes, \"yes\"\nLEFT,{P:0} left\n", LanguagePack.Load(LanguagePack.PathOf(TQLanguageType.EN)));
        Assert.Equal("YES,네\nLEFT,{P:0} 남음\n", LanguagePack.Load(LanguagePack.PathOf(TQLanguageType.KO)));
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
    [InlineData("YES\tYes|No\t네", "2  YES en: contains |, which packs use as a sign of their own")]
    [InlineData("YES\t{H16}Yes{/H}\t{B}네{/B}", "2  YES en: has {H16}, which means nothing")]
    [InlineData("YES\tYes\t네{NL", "2  YES ko: has {NL, which means nothing")]
    [InlineData("A,B\tYes\t네", "2  the key is empty, or has a comma or spaces around it")]
    public void FaultsHaveTheirLine(string rows, string fault)
    {
        shop.Write("texts/t.tsv", "key\ten\tko\n" + rows);
        Assert.Equal(["texts/t.tsv:" + fault], shop.Build());
    }

    [Fact]
    public void LanguagesAreThoseOfTheGameAndTheSameInEveryFile()
    {
        shop.Write("texts/a.tsv", "key\ten\ttlh\nYES\tYes\tHISlaH\n").Write("texts/b.tsv", "key\ten\nNO\tNo\n");
        // Workshop.Build strips the content folder from the whole message, even where a fault
        // names another file, so the test puts it back there before comparing.
        Assert.Equal(["texts/a.tsv:1  the game knows no language 'tlh'", $"texts/b.tsv:1  other languages than in {shop.Content}/texts/a.tsv: en tlh"],
            shop.Build().Select(fault => fault.Replace("in texts/", $"in {shop.Content}/texts/")));
    }

    [Fact]
    public void NoForbiddenWordIsPartOfAHarmlessOne()
    {
        shop.Write("texts/a.tsv", "key\ten\nA\tPlay badminton\n").Write("words/forbidden.txt", "rude\n\tAdmin\t");
        // "badminton" contains "admin", so case does not count. The tabs around the word are not
        // part of what is reported, and "rude" is in no text and passes.
        Assert.Equal(["words/forbidden.txt:2  the game itself says 'Admin'"], shop.Build());
    }
}
