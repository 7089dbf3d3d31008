/*
 * Draws quads through Batch and compares single pixels with colours worked out by hand. Draw
 * prepares each test on the shared stage: a new batch, the window cleared to Ground, and
 * coordinates in pixels from the lower left corner. A test fills its pages, adds quads, has them
 * sent to the card and only then makes a Picture, which copies the window's pixels once. Colours
 * are written 0xAABBGGRR, so 0xFF0000FF is red.
 */
namespace WindowTests;

/// Draws known quads with the real card, and reads the pixels back.
[Collection(Stage.Turns)]
public sealed class CardTests(Stage stage)
{
    /// Drawn and looked at is the window's lower left corner.
    const int Size = 64, Cell = 8;
    const uint Ground = 0xFF640000; // blue 100

    [Fact]
    public void Each_effect_gives_its_colour() => Draw((card, batch) =>
    {
        var page = Page(card, 200, 100, 50, 255);
        var glyphs = card.Create(16, 16, PixelKind.Alpha);
        // Columns 0 to 7 are empty and 8 to 15 full. A U raised by 2 reads the glyphs instead of
        // the page: 2.25 lands in column 4, outside, and 2.75 in column 12, inside.
        card.Write(glyphs, 0, 0, 0, 16, 16, [.. Enumerable.Range(0, 256).Select(i => (byte)(i % 16 < 8 ? 0 : 255))]);
        batch.Glyphs = glyphs;
        batch.Use(page);
        (string What, float U, uint Tint, uint Extra, uint Expected)[] cases =
        [
            ("plain", 0.5f, 0xFFFFFFFF, 0, 0xFF3264C8),
            ("tinted", 0.5f, 0xFF00FF80, 0, 0xFF006464),
            ("faded by half", 0.5f, 0x80808080, 0, 0xFF4B3264),
            ("adds light", 0.5f, 0x00FFFFFF, 0, 0xFF9664C8),
            ("flashed white", 0.5f, 0xFF000000, 0x00FFFFFF, 0xFFFFFFFF),
            ("grey", 0.5f, 0xFFFFFFFF, 0xFF000000, 0xFF7D7D7D),
            ("inside a glyph", 2.75f, 0xFF0000FF, 0x00002080, 0xFF0000FF),
            ("outside a glyph", 2.25f, 0xFF0000FF, 0x00002080, Ground),
        ];
        // Without extra, the result is page * tint + ground * (1 - alpha), where the tint's colour
        // is already multiplied by its alpha. Blue faded by half gives 25 + 50 = 75, or 0x4B; with
        // alpha 0 the ground stays whole and blue becomes 50 + 100 = 150, or 0x96. On a page, the
        // low three bytes of extra add colour and the top one turns it grey: 125 and not the plain
        // mean of 117, so the channels are weighted.
        for (int i = 0; i < cases.Length; i++) Quad(batch, i * Cell, 0, Cell, Cell, cases[i].U, cases[i].Tint, cases[i].Extra);
        batch.Flush();
        // Page, glyphs and effects must mix without splitting the batch into several draw calls.
        Assert.Equal(1, batch.Calls);
        var picture = new Picture(card);
        for (int i = 0; i < cases.Length; i++) Expect(cases[i].What, cases[i].Expected, picture, i * Cell + Cell / 2, Cell / 2);
    });

    [Fact]
    public void A_target_is_multiplied_the_right_way_up() => Draw((card, batch) =>
    {
        using var target = card.CreateTarget(Size / 4, Size / 4);
        batch.Begin(target, 0xFF808080);
        // The target is only 16 pixels wide, but this scale still spreads 64 units over it.
        batch.Use(new Vector4(2f / Size, 2f / Size, -1, -1));
        // No page has been set, so the tint comes out as it is.
        Quad(batch, 0, Size / 2, Size / 2, Size / 2, 0.5f, 0xFF0000FF);
        batch.Begin(null, 0xFFC8C8C8);
        // The scale set above was for the target and has to be replaced for the window.
        batch.Use(new Vector4(2f / card.Width, 2f / card.Height, -1, -1));
        batch.Use(Blend.Multiply);
        batch.Use(target);
        batch.Quad(new(0, Size), new(Size, 0), new(0, -Size), 0, 0, 1, 1, 0xFFFFFFFF);
        // No Flush follows, so this change of blend is what sends the waiting quad before the
        // pixels are read.
        batch.Use(Blend.Over);
        var picture = new Picture(card);
        // Red keeps the window's 200, or 0xC8. Grey gives 128 * 200 / 255 = 100, or 0x64. Upside
        // down, the red would show at the lower left.
        Expect("upper left", 0xFF0000C8, picture, 8, Size - 8);
        Expect("upper right", 0xFF646464, picture, Size - 8, Size - 8);
        Expect("lower left", 0xFF646464, picture, 8, 8);
    });

    [Fact]
    public void Small_pictures_come_from_the_baked_levels_only() => Draw((card, batch) =>
    {
        var page = card.Create(64, 64, PixelKind.Colour, levels: 3);
        // The levels are 64, 32 and 16 wide and purely red, green and blue, so a pixel's colour
        // tells which one was used.
        for (int level = 0; level < 3; level++)
            card.Write(page, level, 0, 0, 64 >> level, 64 >> level, Fill(64 >> level, (byte)(level == 0 ? 255 : 0), (byte)(level == 1 ? 255 : 0), (byte)(level == 2 ? 255 : 0), 255));
        batch.Use(page);
        batch.Quad(new(0, Size), new(32, 0), new(0, -32), 0, 0, 0.5f, 0.5f, 0xFFFFFFFF);
        // 64 texels on 4 pixels are 16 for each, which would call for level 4. The page ends at
        // level 2, so blue must show.
        batch.Quad(new(40, Size), new(4, 0), new(0, -4), 0, 0, 1, 1, 0xFFFFFFFF);
        batch.Flush();
        var picture = new Picture(card);
        Expect("full size", 0xFF0000FF, picture, 16, Size - 16);
        Expect("a sixteenth", 0xFFFF0000, picture, 42, Size - 2);
    });

    [Fact]
    public void A_part_of_a_page_is_written_where_it_belongs() => Draw((card, batch) =>
    {
        // Larger than what is uploaded at once.
        var page = card.Create(1024, 1024, PixelKind.Colour);
        card.Write(page, 0, 0, 0, 1024, 1024, Fill(1024, 0, 255, 0, 255));
        card.Write(page, 0, 512, 768, 256, 256, Fill(256, 255, 0, 0, 255));
        batch.Use(page);
        // At 16 texels to a pixel the part covers x from 32 to 48. Its rows count from the top, so
        // 768 to 1024 become heights 16 down to 0.
        batch.Quad(new(0, Size), new(Size, 0), new(0, -Size), 0, 0, 1, 1, 0xFFFFFFFF);
        batch.Flush();
        var picture = new Picture(card);
        Expect("written", 0xFF0000FF, picture, 40, 8);
        Expect("left of it", 0xFF00FF00, picture, 24, 8);
        Expect("above it", 0xFF00FF00, picture, 40, 24);
        Expect("in the last corner", 0xFF00FF00, picture, 60, 4);
    });

    [Fact]
    public void A_full_batch_reaches_its_last_quad_and_allocates_nothing() => Draw((card, batch) =>
    {
        void Fill()
        {
            // These lie outside the window, so only the quad in the last place can turn it red.
            for (int i = 1; i < Batch.Capacity; i++) batch.Quad(new(-20, -20), new(1, 0), new(0, -1), 0, 0, 1, 1, 0xFFFFFFFF);
            batch.Quad(new(0, Size), new(Size, 0), new(0, -Size), 0, 0, 1, 1, 0xFF0000FF);
            batch.Flush();
        }
        // One-time allocations, such as those of the first calls, happen in these rounds and stay
        // out of the count.
        for (int i = 0; i < 3; i++) Fill();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) Fill();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Expect("the last quad", 0xFF0000FF, new Picture(card), 32, 32);
    });

    void Draw(Action<IGraphics, Batch> test) => stage.Run(app =>
    {
        var card = app.Host.Graphics!;
        var batch = new Batch(card);
        batch.Begin(null, Ground);
        batch.Use(new Vector4(2f / card.Width, 2f / card.Height, -1, -1));
        test(card, batch);
    });

    /// <summary>
    /// Both texture corners are the same point, so the whole quad takes one sample. It starts at
    /// the upper left and its height runs downwards.
    /// </summary>
    static void Quad(Batch batch, float left, float bottom, float width, float height, float u, uint tint, uint extra = 0) =>
        batch.Quad(new(left, bottom + height), new(width, 0), new(0, -height), u, 0.5f, u, 0.5f, tint, extra);

    static Texture Page(IGraphics card, byte r, byte g, byte b, byte a)
    {
        var page = card.Create(16, 16, PixelKind.Colour);
        card.Write(page, 0, 0, 0, 16, 16, Fill(16, r, g, b, a));
        return page;
    }

    static byte[] Fill(int size, params byte[] pixel) => [.. Enumerable.Repeat(pixel, size * size).SelectMany(one => one)];

    /// One level off is the card's own rounding.
    static void Expect(string what, uint expected, Picture picture, int x, int y)
    {
        uint found = picture[x, y];
        for (int shift = 0; shift < 32; shift += 8)
            Assert.True(Math.Abs((int)(found >> shift & 255) - (int)(expected >> shift & 255)) <= 1, $"{what}: {found:X8} instead of {expected:X8}");
    }

    /// Counted from the lower left corner, as the engine does.
    sealed class Picture(IGraphics card)
    {
        readonly byte[] pixels = card.Read();
        /// <summary>
        /// The card delivers the top row first, so y is turned round: in a window 64 high, y = 0 is
        /// row 63.
        /// </summary>
        public uint this[int x, int y] => BitConverter.ToUInt32(pixels, ((card.Height - 1 - y) * card.Width + x) * 4);
    }
}
