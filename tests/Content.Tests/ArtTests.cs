/*
 * Draws small SVG files in a workshop, builds them and reads the atlas back to compare names,
 * sizes and single texels. Each test writes its sources, calls Build, which returns the faults,
 * and only then uses Index, Page or Texel, because these read the built files. The tests share
 * nothing: xUnit makes a new object, and so a new workshop, for each.
 */
using System.Runtime.InteropServices;

namespace Content.Tests;

public sealed class ArtTests : IDisposable
{
    const string Square = "<rect x=\"-32\" y=\"-32\" width=\"64\" height=\"64\" fill=\"$mint2\"/>";
    /// <summary>
    /// Without an outline, a texel near a shape's edge still has the plain fill colour.
    /// </summary>
    const string Flat = "data-ol=\"0\" data-ground=\"0\"";

    readonly Workshop shop = new Workshop().WithArt();

    public void Dispose() => shop.Dispose();

    [Fact]
    public void EveryVariantHasItsPictureAndEqualOnesShareIt()
    {
        shop.Draw("ui/gem", $"viewBox=\"0 0 40 40\" {Flat}", """
            <!-- vars: lv=1,2,3 c=mint,amber -->
            <!-- without: lv=3 c=amber -->
            <rect x="4" y="4" width="32" height="32" fill="${c}2" if="{lv}=1,2"/>
            <inc f="dot" size="9" if="{lv}>=3"/>
            """).Write("art/ui/dot.inc", "<circle r=\"{size}\" cx=\"20\" cy=\"20\" fill=\"${c}1\"/>");
        Assert.Empty(shop.Build());

        var drawing = Assert.Single(Index().Drawings);
        Assert.Equal([("lv", "1"), ("c", "mint")], drawing.Variables);
        // 3 × 2 values less the one under "without" make 5. A variable's first value is left out
        // of the name, so lv=1 with c=mint is just gem.
        Assert.Equal(["gem", "gem:c=amber", "gem:lv=2", "gem:lv=2,c=amber", "gem:lv=3"], drawing.Sprites.Select(sprite => sprite.Name));
        // lv=1 and lv=2 draw the same rectangle, so they must share one patch.
        Assert.Equal(drawing.Sprites[0].Whole, drawing.Sprites[2].Whole);
        Assert.Equal(0xFF30B7FF, Texel(drawing.Sprites[1], .5f, .5f));
        // At lv=3 only dot.inc is drawn; it takes c from the drawing that includes it.
        Assert.Equal(0xFF9EA94F, Texel(drawing.Sprites[4], .5f, .5f));
    }

    [Fact]
    public void WorldDrawingsAreMeasuredInTilesAndBakedOnceMoreForOtherScreens()
    {
        shop.Draw("world/crate", $"viewBox=\"-64 -96 128 160\" {Flat}", Square);
        Assert.Empty(shop.Build());

        var sprites = Index().Drawings.SelectMany(drawing => drawing.Sprites).ToDictionary(sprite => sprite.Name);
        Assert.Equal(["big_crate", "crate"], sprites.Keys.Order());
        // 128 units make a tile, so 160 are 1.25. The origin counts from the lower left: the view
        // ends 160 - 96 = 64 units below 0, which is .5.
        Assert.Equal((new Vector2(1, 1.25f), new Vector2(.5f, .5f)), (sprites["crate"].Size, sprites["crate"].Origin));
        Assert.Equal((new Vector2(128, 160), new Vector2(64, 64)), (sprites["big_crate"].Size, sprites["big_crate"].Origin));
        var patch = sprites["crate"].Whole;
        // The patch is cut to the square: 64 units are .5 of a tile and begin at -.25, with room
        // for a thin margin.
        Assert.InRange(patch.X, -.3f, -.25f);
        Assert.InRange(patch.Y, -.3f, -.25f);
        Assert.InRange(patch.Width, .5f, .6f);
    }

    [Fact]
    public void TilesRepeatTheirBorderInEveryLevel()
    {
        shop.Draw("world/floor", $"viewBox=\"-64 -64 128 128\" data-trim=\"0\" {Flat}", "<rect x=\"-64\" y=\"-64\" width=\"128\" height=\"128\" fill=\"$amber2\"/>");
        Assert.Empty(shop.Build());

        var floor = Index().Drawings.Single(drawing => drawing.Name == "floor").Sprites[0];
        var page = Page(floor.Page);
        int left = (int)MathF.Round(floor.Whole.U0 * page.Width), top = (int)MathF.Round(floor.Whole.V0 * page.Height);
        page.Unpack((level, pixels) =>
        {
            var texels = MemoryMarshal.Cast<byte, uint>(pixels);
            // Each level halves the last: 160 texels with a border of 4, then 80 with 2, then 40
            // with 1.
            int width = page.Width >> level, size = 160 >> level, gap = 4 >> level;
            for (int y = -gap; y < size + gap; y++)
                for (int x = -gap; x < size + gap; x++)
                    Assert.Equal(0xFF30B7FF, texels[((top >> level) + y) * width + (left >> level) + x]);
            // Just below the border the page is empty, so the border is no wider there than gap.
            Assert.Equal(0u, texels[((top >> level) + size + gap) * width + (left >> level)]);
            Assert.Equal(uint.MaxValue, texels[0]);
        });
    }

    [Fact]
    public void ShapesAreLitFromTheUpperLeftHoweverTheyAreTurned()
    {
        string shaded = Square.Replace("fill=\"$mint2\"", "v=\"mint\" vs=\"2\" vh=\"0\"");
        shop.Draw("ui/plain", $"viewBox=\"-40 -40 80 80\" {Flat}", shaded)
            .Draw("ui/turned", $"viewBox=\"-40 -40 80 80\" {Flat}", $"<g transform=\"rotate(180)\">{shaded}</g>");
        Assert.Empty(shop.Build());

        // The square covers .1 to .9 of the view, so the two points lie inside opposite corners.
        // Both drawings must be lighter at the upper left, as the light does not turn with the
        // shape.
        foreach (var drawing in Index().Drawings)
        {
            Assert.Equal(0xFFC0DC8A, Texel(drawing.Sprites[0], .15f, .15f));
            Assert.Equal(0xFF9EA94F, Texel(drawing.Sprites[0], .88f, .88f));
        }
    }

    [Fact]
    public void PartsHaveTheirPivotTheirLooksAndAnOutlineApart()
    {
        shop.Draw("world/pip", "viewBox=\"-64 -128 128 140\" data-parts=\"1\" data-ground=\"0\"", $"""
            <g id="head" data-p="0 -64">{Square}</g>
            <g id="face_open" data-ol="0">{Square}</g>
            <g id="face_shut" data-ol="0">{Square}</g>
            """);
        Assert.Empty(shop.Build());

        var parts = Index().Drawings.Single(drawing => drawing.Name == "pip").Sprites[0].Parts;
        // The id is split at the underscore into name and look, so both faces are looks of one
        // part.
        Assert.Equal([("head", ""), ("face", "open"), ("face", "shut")], parts.Select(part => (part.Name, part.Look)));
        // y points down in the drawing and up here, so -64 with 128 units to a tile becomes .5.
        Assert.Equal(new Vector2(0, .5f), parts[0].Pivot);
        Assert.True(parts[0].Ink.Width > parts[0].Fill.Width);
        // data-ol="0" leaves this part without an outline, and so without Ink.
        Assert.True(parts[1].Ink.IsEmpty);
        Assert.Equal(parts[1].Fill, parts[2].Fill);
    }

    [Fact]
    public void ADrawingWithinAnotherKeepsItsDefaultsAndMayBeOutlinedOrGrey()
    {
        shop.Draw("ui/gem", $"viewBox=\"0 0 40 40\" {Flat}", "<!-- vars: c=mint,amber --><rect x=\"10\" y=\"10\" width=\"20\" height=\"20\" fill=\"${c}2\"/>")
            .Draw("ui/ring", $"viewBox=\"0 0 40 40\" data-trim=\"0\" {Flat}", """
                <!-- vars: c=amber,grey -->
                <g rim="$ink 5" if="{c}=amber"><inc f="gem"/></g>
                <g grey="1" if="{c}=grey"><inc f="gem" c="amber"/></g>
                """);
        Assert.Empty(shop.Build());

        var (outlined, grey) = (Index().Drawings.Single(drawing => drawing.Name == "ring").Sprites[0], Index().Drawings.Single(drawing => drawing.Name == "ring").Sprites[1]);
        // ring has c=amber, yet gem is mint, its own default, because inc passes no c.
        Assert.Equal(0xFFC0DC8A, Texel(outlined, .5f, .5f));
        // gem spans 10 to 30 of the 40 units and the rim adds 5, so .18, which is 7.2, lies in the
        // rim.
        Assert.Equal(0xFF2B1114, Texel(outlined, .18f, .5f));
        uint ash = Texel(grey, .5f, .5f);
        // Blue less red: plain amber would give 48 - 255 = -207.
        Assert.InRange((int)(ash >> 16 & 255) - (int)(ash & 255), 30, 80);
        Assert.Equal(0u, Texel(grey, .18f, .5f));
    }

    [Fact]
    public void AFaultyDrawingIsNamedWithItsLineAndTheOthersAreBuilt()
    {
        shop.Draw("ui/good", "viewBox=\"0 0 20 20\"", Square)
            .Draw("ui/colour", "viewBox=\"0 0 20 20\"", "<g>\n<path d=\"M0 0H9V9Z\" fill=\"$mnt2\"/></g>")
            .Draw("ui/word", "viewBox=\"0 0 20 20\"", "<rect width=\"9\" height=\"9\" colour=\"red\"/>")
            .Draw("ui/variable", "viewBox=\"0 0 20 20\"", "<inc f=\"part\"/>").Write("art/ui/part.inc", "\n\n<circle r=\"{size}\"/>")
            .Draw("ui/canvas", "viewBox=\"0 0 20\"", Square)
            .Draw("ui/turn", "viewBox=\"0 0 20 20\"", "<g transform=\"rotate(x)\"/>")
            .Write("art/ui/broken.svg", "<svg>\n<g>\n</svg>")
            .Write("art/elsewhere/lost.svg", "<svg viewBox=\"0 0 9 9\"/>");
        string[] faults = shop.Build();

        // variable.svg is not listed, because its fault is told where it stands, in part.inc.
        // Entries that end after the line number leave the wording open.
        string[] expected =
        [
            "art/elsewhere/lost.svg:1  pages.txt has no line", "art/ui/broken.svg:3  ", "art/ui/canvas.svg:1  viewBox", "art/ui/colour.svg:3  no colour '$mnt2'",
            "art/ui/part.inc:3  no variable 'size'", "art/ui/turn.svg:1  ", "art/ui/word.svg:2  unknown attribute 'colour'",
        ];
        // Zip stops at the shorter list, so without this count an extra fault at the end would
        // pass.
        Assert.Equal(expected.Length, faults.Length);
        Assert.All(expected.Zip(faults), pair => Assert.StartsWith(pair.First, pair.Second));
        Assert.Contains(Index().Drawings, drawing => drawing.Name == "good" && drawing.Sprites.Length == 1);
    }

    AtlasIndex Index()
    {
        using var file = File.OpenRead(shop["art/index"]);
        return AtlasIndex.Read(file);
    }

    AtlasPage Page(int number)
    {
        // The index turns the page number into a file name.
        using var file = File.OpenRead(shop["art/" + Index().Pages[number]]);
        return AtlasPage.Read(file);
    }

    /// Premultiplied, red in the lowest byte, at a part of the picture's width and height from its upper left.
    uint Texel(Sprite sprite, float across, float down)
    {
        uint found = 0;
        var page = Page(sprite.Page);
        var patch = sprite.Whole;
        page.Unpack((level, pixels) =>
        {
            // Only level 0 has the full width that the sums below count on.
            if (level > 0) return;
            int x = (int)((patch.U0 + (patch.U1 - patch.U0) * across) * page.Width), y = (int)((patch.V0 + (patch.V1 - patch.V0) * down) * page.Height);
            found = MemoryMarshal.Cast<byte, uint>(pixels)[y * page.Width + x];
        });
        return found;
    }
}
