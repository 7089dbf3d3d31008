namespace Engine.Tests;

public sealed class AtlasesTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly List<string> lines = [];

    public AtlasesTests()
    {
        Sprite Door(string name, int page) => new() { Name = name, Page = page, Whole = new(0, 0, 1, 1, 0, 0, 2, 3), Size = new(2, 3), Origin = new(1, 0) };
        var index = new AtlasIndex(["first.page", "second.page"],
        [
            new("door", [("lv", "1"), ("c", "mint")], [Door("door", 0), Door("door:lv=2", 0), Door("door:lv=2,c=amber", 0)]),
            new("lamp", [], [Door("lamp", 1)]),
        ]);
        Directory.CreateDirectory(scratch["art"]);
        using (var file = File.Create(scratch["art/index"])) index.Write(file);
        foreach (string page in index.Pages)
        {
            using var file = File.Create(scratch["art/" + page]);
            new AtlasPage(64, 32, [new(1, 0, 0, 4, 4, true, PackedPicture.Deflate([new byte[64], new byte[16], new byte[4]])) { X = 24, Y = 4 }]).Write(file);
        }
    }

    public void Dispose() => scratch.Dispose();

    [Theory]
    [InlineData("door", "door")]
    [InlineData("door:lv=1", "door")]
    [InlineData("door:c=mint,lv=2", "door:lv=2")]
    [InlineData("door:c=amber,lv=2", "door:lv=2,c=amber")]
    public void NamesMayLeaveOutDefaultsAndTurnTheOrder(string asked, string found) => Assert.Equal(found, Make(null).Find(asked).Name);

    [Theory]
    [InlineData("door:lv=3", 2, 3)]
    [InlineData("door:size=2", 2, 3)]
    [InlineData("door:", 2, 3)]
    [InlineData("gate", 64, 64)]
    public void AMissingSpriteIsABoxOfItsOwnAndOneLogLine(string name, float width, float height)
    {
        var atlases = Make(null);
        Assert.False(atlases.Has(name));
        var sprite = atlases.Find(name);
        Assert.Same(sprite, atlases.Find(name));
        Assert.Equal((width, height), (sprite.Whole.Width, sprite.Whole.Height));
        Assert.Equal([$"There is no sprite '{name}'"], lines);
    }

    [Fact]
    public void PagesAreOnTheCardFromTheirFirstUseUntilNobodyDrawsFromThem()
    {
        var card = new Card();
        var atlases = Make(card);
        var lamp = atlases.Find("lamp");
        Assert.Empty(card.Written);
        Assert.Same(atlases.Pages[lamp.Page], atlases.Pages[lamp.Page]);
        Assert.Equal(["0 64x32 white", "1 32x16 white", "2 16x8 white"], card.Written);
        Assert.Same(atlases.Pages[lamp.Page], atlases.AnyPage);

        atlases.Pages.Trim();
        Assert.True(atlases.Pages.IsLoaded(lamp.Page));
        Assert.NotNull(atlases.Pages[atlases.Find("door").Page]);
        atlases.Pages.Trim();
        Assert.False(atlases.Pages.IsLoaded(lamp.Page));
        Assert.NotNull(atlases.Pages[lamp.Page]);
        Assert.Equal(9, card.Written.Count);
    }

    [Fact]
    public void PlainFillsAndMissingSpritesNeedNoContent()
    {
        var card = new Card();
        var atlases = new App(new Host { Graphics = card }) { Logged = (_, _) => { } }.Atlases;
        Assert.NotNull(atlases.AnyPage);
        Assert.Same(atlases.AnyPage, atlases.Pages[atlases.Find("nowhere").Page]);
        Assert.Equal(["0 16x16 white"], card.Written);
    }

    [Fact]
    public void PagesThatAreLoadedAheadTakeTheSameFramesAgainAndAgain()
    {
        for (int round = 0; round < 3; round++)
        {
            var card = new Card();
            var pages = Make(card).Pages;
            var loading = pages.Prepare("first", "second", "third");
            int frames = 0;
            for (; !loading.IsDone; frames++) App.Current.Frame(1 / 60.0);
            Assert.Equal((8, true, true, 6), (frames, pages.IsLoaded(0), pages.IsLoaded(1), card.Written.Count));
            Assert.True(pages.Prepare("first").IsDone);
        }
        Assert.True(Make(null).Pages.Prepare("first").IsDone);
    }

    [Fact]
    public void KnownSpritesAreFoundWithoutAllocating()
    {
        var atlases = Make(null);
        atlases.Find("door:c=amber,lv=2");
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) atlases.Find("door:c=amber,lv=2");
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    Atlases Make(IGraphics? card) => new App(new Host { Content = scratch.Path, Graphics = card }) { Logged = (_, line) => lines.Add(line) }.Atlases;

    /// Writes down what is uploaded, and whether its first texel is white.
    sealed class Card : IGraphics
    {
        public List<string> Written { get; } = [];
        public int Width => 720;
        public int Height => 1280;

        public Texture Create(int width, int height, PixelKind kind, int levels = 1) => new Sheet(width, height);
        public Texture CreateTarget(int width, int height) => new Sheet(width, height);

        public void Write(Texture texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
        {
            Assert.Equal(width * height * 4, pixels.Length);
            Written.Add($"{level} {width}x{height} {(pixels[..4].SequenceEqual(new byte[] { 255, 255, 255, 255 }) ? "white" : "not white")}");
        }

        public void Begin(Texture? target, uint colour) { }
        public void Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, Vector4 view) { }
        public byte[] Read() => [];

        sealed class Sheet(int width, int height) : Texture
        {
            public override int Width => width;
            public override int Height => height;
            public override void Dispose() { }
        }
    }
}
