/*
 * Builds the same workshop several times and watches the result files: what is written again, what
 * is told again and what is removed.
 */
namespace Content.Tests;

public sealed class BuilderTests : IDisposable
{
    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void OnlyWhatChangedIsBuiltAgain()
    {
        shop.Write("texts/a.tsv", "key\ten\nYES\tYes\n").Write("tables/ORB_GROUP.tsv", TableTests.Groups);
        Assert.Empty(shop.Build());
        string texts = shop["texts/EN.bytes"], tables = shop["tables/ORB_GROUP.book"];
        // A time that no build would write: if it is still there afterwards, the file was not
        // written.
        var before = new DateTime(2020, 1, 1);
        File.SetLastWriteTimeUtc(texts, before);
        File.SetLastWriteTimeUtc(tables, before);

        // The source looks newer but says the same, so nothing may be written: the content
        // decides, not the time.
        File.SetLastWriteTimeUtc(Path.Combine(shop.Content, "texts", "a.tsv"), DateTime.UtcNow.AddHours(1));
        Assert.Empty(shop.Build());
        Assert.Equal((before, before), (File.GetLastWriteTimeUtc(texts), File.GetLastWriteTimeUtc(tables)));

        // Two reasons to build: a changed source, and a result that is gone though its source is
        // unchanged.
        shop.Write("texts/a.tsv", "key\ten\nYES\tYep\n");
        File.Delete(tables);
        Assert.Empty(shop.Build());
        Assert.NotEqual(before, File.GetLastWriteTimeUtc(texts));
        Assert.True(File.Exists(tables));
    }

    [Fact]
    public void FaultsAreToldUntilTheyAreMendedAndStopNobodyElse()
    {
        shop.Write("texts/a.tsv", "key\ten\tko\nYES\tYes\t\n").Write("tables/ORB_GROUP.tsv", TableTests.Groups).Write("maps/a.txt", "");
        Assert.Equal(3, shop.Build().Length);
        // Nothing has changed, yet the faults must be told again, not only when they are new.
        Assert.Equal(3, shop.Build().Length);
        Assert.True(File.Exists(shop["tables/ORB_GROUP.book"]));
        shop.Write("texts/a.tsv", "key\ten\tko\nYES\tYes\t네\n");
        Assert.DoesNotContain(shop.Build(), fault => fault.StartsWith("texts"));
    }

    [Fact]
    public void ResultsOfWhatIsGoneGoToo()
    {
        shop.Write("tables/ORB_GROUP.tsv", TableTests.Groups).Write("tables/RANDOM_BOX.tsv", TableTests.Boxes);
        Assert.Empty(shop.Build());
        File.Delete(Path.Combine(shop.Content, "tables", "RANDOM_BOX.tsv"));
        Assert.Empty(shop.Build());
        // The book of the deleted table must go, or its rows would outlive their source.
        Assert.Equal([shop["tables/ORB_GROUP.book"]], Directory.GetFiles(shop["tables"], "*.book"));
    }
}
