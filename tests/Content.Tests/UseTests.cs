/*
 * Checks that UseRecipe names drawings, clips, kit parts, prefabs and texts that nothing refers
 * to, and that it recognises files inside a folder with either kind of path separator. The first
 * test writes used and unused things of each sort side by side and runs this recipe alone, so
 * other recipes add no faults.
 */
namespace Content.Tests;

/// What nothing asks for is named, and only that.
public sealed class UseTests : IDisposable
{
    readonly Workshop shop = new();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void WhatNothingUsesIsNamed()
    {
        // PopupConfirm.xml uses one of each sort: the part used, the text COM_OK, the drawing
        // shown and the clips moves. It is not named itself, and neither is the prefab under
        // samples, although no file here refers to them.
        shop.Write("texts/a.tsv", "key\ten\tko\nCOM_OK\tOK\tOK\nNOBODY_ASKS\tHm\tHm").Write("clips/dozes_off.txt", "").Write("clips/moves.txt", "")
            .Draw("ui/shown", "", "").Draw("ui/unseen", "", "")
            .Write("prefabs/kit/all.xml", "<kit>\n  <box name=\"used\"/>\n  <box name=\"spare\"/>\n</kit>")
            .Write("prefabs/Popups/PopupConfirm.xml", "<used key=\"COM_OK\" sprite=\"shown\" clips=\"moves\"/>")
            .Write("prefabs/lobby/forgotten.xml", "<box/>").Write("prefabs/samples/by-hand.xml", "<box/>");
        Assert.Equal(
        [
            "art/ui/unseen.svg:0  nothing shows this drawing", "clips/dozes_off.txt:0  nothing plays these clips", "prefabs/kit/all.xml:3  nothing is a <spare>",
            "prefabs/lobby/forgotten.xml:0  nothing makes this prefab", "texts/a.tsv:3  no screen, table or code asks for NOBODY_ASKS"
        ], shop.Build(new UseRecipe()));
    }

    /// Folders are named with one kind of stroke, and files come with that of the system.
    [Theory]
    [InlineData("/game/content", "/game/content/prefabs/kit/all.xml", true)]
    [InlineData("/game/content/", "/game/content/prefabs/kit/all.xml", true)]
    [InlineData("/game/content", "/game/content/prefabs/kitchen.xml", false)]
    [InlineData(@"C:\game\content", @"C:\game\content\prefabs\kit\all.xml", true)]
    [InlineData(@"C:\game\content", @"C:\game\content\prefabs\lobby\all.xml", false)]
    [InlineData("content", @"content\prefabs\kit\all.xml", true)]
    public void AFolderIsKnownOnEverySystem(string content, string file, bool isIn) => Assert.Equal(isIn, UseRecipe.IsIn(content, file, "prefabs/kit"));
}
