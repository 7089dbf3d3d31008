namespace Engine.Tests;

/// A window that keeps what was drawn, one page with a white block, and a canvas to put things on.
sealed class Stage : IGraphics, IDisposable
{
    public readonly App App;
    public readonly Canvas Canvas;
    public readonly Texture Page = new Pixels(4096, 4096);

    /// Corners of all quads of the last frame, in window pixels with y up, and the targets that they went to.
    public readonly List<(Vector2 At, Vertex Vertex, Texture? Target)> Corners = [];
    public int Calls;
    public bool Keeps = true;
    Texture? target;

    public int Width { get; set; } = 720;
    public int Height { get; set; } = 1280;

    public Stage()
    {
        App = new(new Host { Graphics = this });
        App.Atlases.Pages.Add(Page);
        Canvas = new SceneObject("canvas").Add<Canvas>();
    }

    /// An object whose middle lies so far from its parent's middle.
    public SceneObject Put(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var one = new SceneObject(name, parent ??= Canvas.Object);
        var around = parent.Box?.Size ?? default;
        one.MakeBox().Place(around.X / 2 + x - width / 2, around.Y / 2 - y - height / 2, width, height);
        return one;
    }

    public void Frame(double seconds = 1 / 60d)
    {
        Corners.Clear();
        Calls = 0;
        App.Frame(seconds);
    }

    public void Frames(double seconds)
    {
        for (double at = 0; at < seconds; at += 1 / 60d) Frame();
    }

    /// Left, bottom, width and height of a quad that was drawn, in window pixels.
    public (float, float, float, float) Quad(int index)
    {
        Vector2 upperLeft = Corners[index * 4].At, lowerRight = Corners[index * 4 + 2].At;
        return (Round(upperLeft.X), Round(lowerRight.Y), Round(lowerRight.X - upperLeft.X), Round(upperLeft.Y - lowerRight.Y));
        static float Round(float of) => MathF.Round(of, 2);
    }

    public void Dispose() => App.Dispose();

    Texture IGraphics.Create(int width, int height, PixelKind kind, int levels) => new Pixels(width, height);
    void IGraphics.Write(Texture texture, int level, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }
    Texture IGraphics.CreateTarget(int width, int height) => new Pixels(width, height);
    void IGraphics.Begin(Texture? to, uint colour) => target = to;
    byte[] IGraphics.Read() => [];

    void IGraphics.Draw(Vertex[] vertices, int count, Texture? page, Texture? glyphs, Blend blend, Vector4 view)
    {
        Calls++;
        if (!Keeps) return;
        for (int i = 0; i < count; i++)
        {
            var v = vertices[i];
            Corners.Add((new((v.X * view.X + view.Z + 1) / 2 * Width, (v.Y * view.Y + view.W + 1) / 2 * Height), v, target));
        }
    }

    public sealed class Pixels(int width, int height) : Texture
    {
        public bool Gone;
        public override int Width => width;
        public override int Height => height;
        public override void Dispose() => Gone = true;
    }
}
