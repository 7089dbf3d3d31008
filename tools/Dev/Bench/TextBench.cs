/*
 * Times text layout, changing digits and the first use of glyphs on an App whose graphics, Card,
 * drop whatever they are given, so no time of a real graphics card is included. Each method gets
 * its own App from Start and disposes of it. Digits and NewGlyphs put their texts into the places
 * that Start makes on the canvas, by index, so its 40 places must not become fewer.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Dev;

/// Texts, with the fonts of the built content.
static class TextBench
{
    public static readonly (string, Action)[] Measures =
    [
        ("shaping and layout of a sentence, English|shaping and layout of a sentence, Korean|the same sentence in another width", Sentences),
        ("200 changing digits with outlines, and the frame around", Digits),
        ("first frame with new glyphs", NewGlyphs),
    ];

    static void Sentences()
    {
        using var app = Start();
        foreach (var (name, text) in new[] { ("English", "Buy 5 energy for 50 gems? Your heart will thank you."), ("Korean", "보석 50개로 에너지 5개를 구매할까요? 심장이 고마워할 거예요.") })
        {
            var block = new TextBlock(app.Fonts);
            var style = new TextStyle { Font = TextFont.body, Size = 22, Wrap = 9 };
            string other = text + "!";
            bool turn = false;
            // The flag flips on each call, so two layouts in a row never get the same text, and a
            // result kept from the last call can't serve the next.
            Bench.Row($"shaping and layout of a sentence, {name}", Bench.Measure(() => block.Layout((turn = !turn) ? text : other, style, 300)), "20-40 µs");
            Bench.Row("the same sentence in another width", Bench.Measure(() => block.Layout(text, style, (turn = !turn) ? 200 : 260)), "3 µs");
        }
    }

    static void Digits()
    {
        using var app = Start();
        var numbers = new NumberText[40];
        for (int i = 0; i < numbers.Length; i++)
            numbers[i] = app.All<Canvas>()[0].Object.Children[i].Add<NumberText>(number => number.ink = Colour.Black);
        long value = 0;
        Bench.Row("200 changing digits with outlines, and the frame around", Bench.Measure(() =>
        {
            // Each number keeps five digits: the remainder runs from 0 to 89999, so the values go
            // from 10000 to 99999. With 40 numbers, the first shows 10000, then 10040 a frame
            // later.
            foreach (var number in numbers) number.Set(10000 + value++ % 90000);
            app.Frame(1 / 60.0);
        }), "100 µs, no allocation");
        // Card shows nothing, so the painter's count has to prove that there was work to time: 600
        // quads are three for each of the 200 digits.
        if (app.Painter.Quads < 600) throw new InvalidOperationException("The digits were not drawn.");
    }

    static void NewGlyphs()
    {
        var times = new double[15];
        // Codes 33 to 254, without the control characters 127 to 159: 222 - 33 = 189 signs.
        string signs = string.Concat(Enumerable.Range('!', 'ÿ' - '!').Select(code => (char)code).Where(one => !char.IsControl(one)));
        for (int i = 0; i < times.Length; i++)
        {
            using var app = Start();
            app.Frame(1 / 60.0);
            var text = app.All<Canvas>()[0].Object.Children[0].Add<Text>(text => text.wrap = 99);
            // The empty text gets a frame of its own, so that adding it stays out of the time
            // taken below.
            app.Frame(1 / 60.0);
            long start = Stopwatch.GetTimestamp();
            text.Value = signs;
            app.Frame(1 / 60.0);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // Sorted for the median, times[7] of 15, which one slow round hardly moves.
        Array.Sort(times);
        Bench.Row("first frame with new glyphs", $"{times[times.Length / 2]:0.00} ms", $"4 ms for {signs.Length}");
    }

    /// A canvas with 40 places for texts.
    static App Start()
    {
        string content = Path.Combine("artifacts", "content");
        if (!Directory.Exists(Path.Combine(content, "fonts"))) throw new DirectoryNotFoundException($"There are no fonts in {content}: build the content first.");
        var app = new App(new Host { Graphics = new Card(), Content = content });
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        // Five columns and eight rows: place 7 gets x = 10 + 2 * 140 = 290 and y = 10 + 1 * 60 =
        // 70.
        for (int i = 0; i < 40; i++) new SceneObject("place", canvas).MakeBox().Place(10 + i % 5 * 140, 10 + i / 5 * 60, 130, 50);
        return app;
    }

    /// Takes everything and draws nothing.
    sealed class Card : IGraphics
    {
        public int Width => 1080;
        public int Height => 1920;
        public Texture Create(int width, int height, PixelKind kind, int levels = 1) => new Page(width, height);
        public Texture CreateTarget(int width, int height) => new Page(width, height);
        public void Write(Texture texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }
        public void Begin(Texture? target, uint colour) { }
        public void Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, Vector4 view) { }
        public byte[] Read() => [];

        sealed class Page(int width, int height) : Texture
        {
            public override int Width => width;
            public override int Height => height;
            public override void Dispose() { }
        }
    }
}
