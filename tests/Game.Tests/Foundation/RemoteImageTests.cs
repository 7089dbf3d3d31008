using System.Net;
using System.Net.Sockets;
using System.Text;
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

    /// Answers requests one after the other, each with the same body, and counts them.
    sealed class Server : IDisposable
    {
        readonly TcpListener listener = new(IPAddress.Loopback, 0);
        public int Requests;

        public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/a";

        public Server(string status, byte[] body)
        {
            listener.Start();
            new Thread(() =>
            {
                try
                {
                    while (true)
                    {
                        using var client = listener.AcceptTcpClient();
                        client.GetStream().ReadExactly(new byte[4]);
                        Requests++;
                        client.GetStream().Write([.. Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"), .. body]);
                    }
                }
                catch (Exception error) when (error is SocketException or IOException or ObjectDisposedException) { }
            }) { IsBackground = true }.Start();
        }

        public void Dispose() => listener.Dispose();
    }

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
        using var server = new Server("200 OK", jpeg);
        var card = new Card();
        var sprites = new List<Sprite?>();
        for (int run = 1; run <= 2; run++)
            using (var app = scratch.Start(log, card))
            {
                MVRemoteImageManager.Instance.LoadImage(server.Address, (_, sprite) => sprites.Add(sprite));
                MVRemoteImageManager.Instance.LoadImage(server.Address, (url, sprite) => { Assert.Equal(server.Address, url); sprites.Add(sprite); });
                Wait(app, () => sprites.Count == run * 2);
                Assert.Same(sprites[^2], sprites[^1]);
                Assert.Equal((new Vector2(3, 2), new Vector2(1.5f, 1)), (sprites[^1]!.Size, sprites[^1]!.Origin));
                Assert.Equal(3, app.Atlases.Pages[sprites[^1]!.Page]!.Width);
            }
        Assert.Equal(1, server.Requests);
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
        using var server = new Server("200 OK", jpeg);
        using var app = scratch.Start(log);
        Sprite? sprite = null;
        MVRemoteImageManager.Instance.LoadImage(server.Address, (_, loaded) => sprite = loaded);
        Wait(app, () => sprite != null);
        Assert.Contains(log, line => line.Contains("Write char[]"));
    }

    [Fact]
    public void ADamagedCopyIsLoadedAgain()
    {
        using var scratch = new Scratch();
        using var server = new Server("200 OK", jpeg);
        scratch.Write("data/cache/" + MVRemoteImageManager.CachedData.GetFilePath(server.Address), "no picture");
        using var app = scratch.Start(log);
        Sprite? sprite = null;
        MVRemoteImageManager.Instance.LoadImage(server.Address, (_, loaded) => sprite = loaded);
        Wait(app, () => sprite != null);
        Assert.Equal(1, server.Requests);
    }

    [Fact]
    public void WhatIsNoPictureIsAnsweredWithNone()
    {
        using var scratch = new Scratch();
        using Server missing = new("404 Not Found", jpeg), wrong = new("200 OK", "<html>"u8.ToArray());
        using var app = scratch.Start(log);
        var answers = new List<string>();
        string[] addresses = [missing.Address, wrong.Address, "file:///etc/passwd", "", "http://127.0.0.1:1/"];
        foreach (string address in addresses)
            MVRemoteImageManager.Instance.LoadImage(address, (url, sprite) => { Assert.Null(sprite); answers.Add(url); });
        Wait(app, () => answers.Count == addresses.Length);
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
        using Server good = new("200 OK", packed.ToArray()), bad = new("200 OK", "x"u8.ToArray()), none = new("500 Error", []);
        using var app = scratch.Start(log);
        using (var bundle = LoadBundleLocalFolder(scratch.Path, "good")) Assert.Equal("b"u8.ToArray(), bundle!.Read("a"));
        Assert.Null(LoadBundleLocalFolder(scratch.Path, "bad"));
        Assert.Null(LoadBundleLocalFolder(scratch.Path, "none"));
        Assert.StartsWith("Error Failed to load AssetBundle!", log[0]);
        Assert.Equal("Info assetBundle is null!", log[1]);

        var answers = new List<(MVAssetBundleRequestStatus, bool)>();
        foreach (var server in (Server[])[good, bad, none])
        {
            int before = answers.Count;
            Morvale.Utils.MVCoroutineUtil.StartCoroutine(LoadBundleWebServer(server.Address, "b", (status, bundle) => answers.Add((status, bundle != null))));
            Wait(app, () => answers.Count > before);
        }
        Assert.Equal([(MVAssetBundleRequestStatus.COMPLETE, true), (MVAssetBundleRequestStatus.ERROR_RESOURCE, false), (MVAssetBundleRequestStatus.ERROR_NETWORK, false)], answers);
    }

    static void Wait(App app, Func<bool> done)
    {
        for (int i = 0; i < 2000 && !done(); i++) { app.Frame(0.01); Thread.Sleep(2); }
        Assert.True(done(), "It never came.");
    }
}
