/*
 * Tests how tables written as text become the encrypted books of the game, and which faults are
 * found on the way. Most tests write tables into a Workshop and build them there; two go around
 * the build, calling RowKind.Fault on JSON or References.Check on parsed tables. Read decrypts a
 * finished book, so the tests can compare its JSON.
 */
using Morvale.BookEnc;
using Morvale.Enc;

namespace Content.Tests;

public sealed class TableTests : IDisposable
{
    internal const string Groups = "id\torbSkillIds\tprefabName\n", Boxes = "id\tno\tslotItemId\tslotItemCount\tprob\n";

    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    /// <summary>
    /// A fault of null means that the rows are accepted.
    /// </summary>
    [Theory]
    [InlineData("ORB_GROUP", """[{"id":1,"orbSkillIds":"1"},{"id":2,"orbSkillIds":"1"}]""", null)]
    [InlineData("ORB_GROUP", """[{"id":1,"orbSkillIds":"1"},{"id":1,"orbSkillIds":"2"}]""", "'1' is there twice")]
    [InlineData("NO_TABLE", "[]", "there is no such table")]
    public void WhatSomebodyPublishesIsCheckedAsTheGameReadsIt(string book, string rows, string? fault) => Assert.Equal(fault, RowKind.Fault(book, rows));

    [Fact]
    public void RowsBecomeTheRecordsOfABook()
    {
        // Covers a comment, an empty line, Windows line ends and columns in another order. The
        // JSON follows the order of the fields instead, and quotes in a cell stay part of its
        // text.
        shop.Write("tables/ORB_GROUP.tsv", "// dreams\r\nprefabName\tid\torbSkillIds\r\n\r\n\"꿈\" 1\t10\t7|8\r\n");
        shop.Write("tables/RANDOM_BOX.tsv", Boxes);
        Assert.Empty(shop.Build());
        Assert.Equal("""{"Items":[{"id":10,"orbSkillIds":"7|8","prefabName":"\"꿈\" 1"}]}""", Read("ORB_GROUP"));
        Assert.Equal("""{"Items":[]}""", Read("RANDOM_BOX"));
    }

    [Fact]
    public void RowsThatOthersNameMustBeThere()
    {
        var report = new Report();
        var groups = Read("ORB_GROUP", Groups + "1\t7|8| 9\ta\n2\t0|-1\ta\n");
        var boxes = Read("RANDOM_BOX", Boxes + "7\t1\t1\t1\t1\n9\t1\t0\t1\t1\n9\t2\t3\t1\t1\n");
        new References().Check(new Dictionary<string, DataTable> { ["ITEM"] = groups, ["ORB"] = boxes }, report);
        Assert.Equal(["2  orbSkillIds: ORB has no row '8'", "4  slotItemId: ITEM has no row '3'"], report.Faults.Select(fault => $"{fault.Line}  {fault.What}"));

        // Hides the Read of the class: this one parses the text without a build, and its faults go
        // to the same report.
        DataTable Read(string book, string text) =>
            new(new(Path.Combine(shop.Write($"tables/{book}.tsv", text).Content, "tables", book + ".tsv"), report), RowKind.All[book], report);
    }

    /// <summary>
    /// The key of RANDOM_BOX is id and no together, so "1 1" and "1 2" may stand side by side and
    /// only the second "1 1" is a fault. Several faults are listed in ordinal order, as
    /// Workshop.Build sorts them.
    /// </summary>
    [Theory]
    [InlineData("ORB_GROUP", Groups + "1\t5\ta\n1\t6\tb", "3  '1' is there already, in line 2")]
    [InlineData("ORB_GROUP", Groups + "1\t5", "2  2 cells under 3 names")]
    [InlineData("ORB_GROUP", Groups + "1O\t5\ta", "2  id: '1O' is not a whole number")]
    [InlineData("ORB_GROUP", Groups + "1\t5||6\ta", "2  The input string '' was not in a correct format.")]
    [InlineData("ORB_GROUP", "id\torbSkillIds\tprefab\n1\t5\ta", "1  OrbGroupJsonData has no field 'prefab'", "1  there is no column 'prefabName'")]
    [InlineData("RANDOM_BOX", Boxes + "1\t1\t0\t1\t1\n1\t2\t0\t1\t1\n1\t1\t0\t1\t1", "4  '1 1' is there already, in line 2")]
    [InlineData("RANDOM_BOX", Boxes + "1\t1\t0\t1.5\t1", "2  slotItemCount: '1.5' is not a whole number")]
    [InlineData("RANDOM_BOX", "id\tid", "1  column 'id' is there twice", "1  there is no column 'no'", "1  there is no column 'prob'",
        "1  there is no column 'slotItemCount'", "1  there is no column 'slotItemId'")]
    [InlineData("RANDOM_BOX", "", "1  the first row must name the columns")]
    [InlineData("random_box", Boxes, "1  the game has no table 'random_box'")]
    public void FaultsHaveTheirLine(string name, string table, params string[] faults)
    {
        shop.Write($"tables/{name}.tsv", table);
        Assert.Equal(faults.Select(fault => $"tables/{name}.tsv:{fault}"), shop.Build());
    }

    string Read(string book)
    {
        // The app is not used itself, but opening it on .work comes before reading the static
        // Settings.TableKey.
        using var app = new App(new Host { Content = shop[".work"] });
        return MVBookEncUtil.Decrypt(File.ReadAllBytes(shop[$"tables/{book}.book"]), Settings.TableKey);
    }
}
