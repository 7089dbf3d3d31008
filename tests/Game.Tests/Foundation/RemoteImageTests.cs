using Game.Tests.Server;
using Morvale.IO;
using static Morvale.IO.MVAssetBundleUtil;

namespace Game.Tests;

public class RemoteImageTests
{
    /// 3 x 2 pixels of red.
    static readonly byte[] jpeg = Convert.FromBase64String(
        "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAMCAgMCAgMDAwMEAwMEBQgFBQQEBQoHBwYIDAoMDAsKCwsNDhIQDQ4RDgsLEBYQERMUFRUVDA8XGBYUGBIUFRT/2wBDAQMEBAUEBQkFBQkUDQsNFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQUFBQU"
        + "FBQUFBQUFBQUFBT/wAARCAACAAMDAREAAhEBAxEB/8QAFAABAAAAAAAAAAAAAAAAAAAACP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/xAAVAQEBAAAAAAAAAAAAAAAAAAAHCf/EABQRAQAAAAAAAAAAAAAAAAAAAAD/2gAMAwEAAhEDEQA/ADoDFU3/2Q==");

    readonly List<string> log = [];

    sealed class Card : IGraphics
    {
        public readonly List<byte[]> Pages = [];
        public int Width => 100;
        public int Height => 100;
        public Texture Create(int width, int height, PixelKind kind, int levels = 1) => new Pixels(width, height);
        public void Write(Texture texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) => Pages.Add(pixels.ToArray());
        public Texture CreateTarget(int width, int height) => new Pixels(width, height);
        public void Begin(Texture? target, uint colour) { }
        public void Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, Vector4 view) { }
        public byte[] Read() => [];

        sealed class Pixels(int width, int height) : Texture
        {
            public override int Width => width;
            public override int Height => height;
            public override void Dispose() { }
        }
    }

    [Fact]
    public void APictureIsLoadedOnceAndKeptForTheNextRun()
    {
        using var scratch = new Scratch();
        using var server = Serve("200 OK", jpeg);
        var card = new Card();
        var sprites = new List<Sprite?>();
        for (int run = 1; run <= 2; run++)
            using (var app = scratch.Start(log, card))
            {
                MVRemoteImageManager.Instance.LoadImage(server.Address, (_, sprite) => sprites.Add(sprite));
                MVRemoteImageManager.Instance.LoadImage(server.Address, (url, sprite) => { Assert.Equal(server.Address, url); sprites.Add(sprite); });
                app.UntilThreadsDid(() => sprites.Count == run * 2);
                Assert.Same(sprites[^2], sprites[^1]);
                Assert.Equal((new Vector2(3, 2), new Vector2(1.5f, 1)), (sprites[^1]!.Size, sprites[^1]!.Origin));
                Assert.Equal(3, app.Atlases.Pages[sprites[^1]!.Page]!.Width);
            }
        Assert.Single(server.Requests);
        byte[] page = card.Pages[^1];
        Assert.Equal(Enumerable.Repeat((byte)255, 12), page[..12]);
        Assert.True(page[^4] > 250 && page[^3] < 5 && page[^1] == 255);
        Assert.Equal(card.Pages[0], page);
    }

    [Fact]
    public void AFullDiskDoesNotHideThePicture()
    {
        using var scratch = new Scratch();
        scratch.Write("data/cache", "a file where the folder should be");
        using var server = Serve("200 OK", jpeg);
        using var app = scratch.Start(log);
        Sprite? sprite = null;
        MVRemoteImageManager.Instance.LoadImage(server.Address, (_, loaded) => sprite = loaded);
        app.UntilThreadsDid(() => sprite != null);
        Assert.Contains(log, line => line.Contains("Write char[]"));
    }

    [Fact]
    public void ADamagedCopyIsLoadedAgain()
    {
        using var scratch = new Scratch();
        using var server = Serve("200 OK", jpeg);
        scratch.Write("data/cache/" + MVRemoteImageManager.CachedData.GetFilePath(server.Address), "no picture");
        using var app = scratch.Start(log);
        Sprite? sprite = null;
        MVRemoteImageManager.Instance.LoadImage(server.Address, (_, loaded) => sprite = loaded);
        app.UntilThreadsDid(() => sprite != null);
        Assert.Single(server.Requests);
    }

    [Fact]
    public void WhatIsNoPictureIsAnsweredWithNone()
    {
        using var scratch = new Scratch();
        using LoopbackServer missing = Serve("404 Not Found", jpeg), wrong = Serve("200 OK", "<html>"u8.ToArray());
        using var app = scratch.Start(log);
        var answers = new List<string>();
        string[] addresses = [missing.Address, wrong.Address, "file:///etc/passwd", "", "http://127.0.0.1:0/"];
        foreach (string address in addresses)
            MVRemoteImageManager.Instance.LoadImage(address, (url, sprite) => { Assert.Null(sprite); answers.Add(url); });
        app.UntilThreadsDid(() => answers.Count == addresses.Length);
        Assert.Equal(addresses.Order(), answers.Order());
        Assert.False(Directory.Exists(scratch["data/cache"]));
    }

    [Fact]
    public void BundlesComeFromFoldersAndTheWeb()
    {
        using var scratch = new Scratch();
        var packed = new MemoryStream();
        using (var zip = new System.IO.Compression.ZipArchive(packed, System.IO.Compression.ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = zip.CreateEntry("a").Open()) entry.Write("b"u8);
        scratch.Write("good", packed.ToArray());
        scratch.Write("bad", "no bundle");
        using LoopbackServer good = Serve("200 OK", packed.ToArray()), bad = Serve("200 OK", "x"u8.ToArray()), none = Serve("500 Error", []);
        using var app = scratch.Start(log);
        using (var bundle = LoadBundleLocalFolder(scratch.Path, "good")) Assert.Equal("b"u8.ToArray(), bundle!.Read("a"));
        Assert.Null(LoadBundleLocalFolder(scratch.Path, "bad"));
        Assert.Null(LoadBundleLocalFolder(scratch.Path, "none"));
        Assert.StartsWith("Error Failed to load AssetBundle!", log[0]);
        Assert.Equal("Info assetBundle is null!", log[1]);

        var answers = new List<(MVAssetBundleRequestStatus, bool)>();
        foreach (var server in (LoopbackServer[])[good, bad, none])
        {
            int before = answers.Count;
            Morvale.Utils.MVCoroutineUtil.StartCoroutine(LoadBundleWebServer(server.Address, "b", (status, bundle) => answers.Add((status, bundle != null))));
            app.UntilThreadsDid(() => answers.Count > before);
        }
        Assert.Equal([(MVAssetBundleRequestStatus.COMPLETE, true), (MVAssetBundleRequestStatus.ERROR_RESOURCE, false), (MVAssetBundleRequestStatus.ERROR_NETWORK, false)], answers);
    }

    static LoopbackServer Serve(string status, byte[] body) => new() { Answer = _ => new("", status, Bytes: body) };
}
