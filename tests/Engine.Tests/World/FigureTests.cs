namespace Engine.Tests.World;

public class FigureTests
{
    /// Squares about their place. U tells them apart: its outline first, then its fill.
    static SpritePart Part(string name, string look, float x, float y, float u) => new(name, look, new(x, y),
        new(u, 0, u, 0, x - 0.12f, y - 0.12f, 0.24f, 0.24f), new(u + 0.5f, 0, u + 0.5f, 0, x - 0.1f, y - 0.1f, 0.2f, 0.2f));

    static Sprite Someone(params SpritePart[] more) => new()
    {
        Name = "someone", Page = 0, Whole = default, Size = new(1, 2), Origin = new(0.5f, 0),
        Parts = [Part("body", "", 0, 0.3f, 0.1f), Part("armR", "", 0.2f, 0.5f, 0.2f), Part("face", "open", 0, 0.8f, 0.3f), Part("face", "shut", 0, 0.8f, 0.4f), .. more]
    };

    static Vertex[] Draw(Figure figure, out Pen pen)
    {
        var card = new Card();
        var batch = new Batch(card);
        var atlases = new Atlases(figure.App);
        atlases.Pages.Add(card.Create(8, 8, PixelKind.Colour));
        pen = new Pen(batch, atlases) { Place = figure.Object.World };
        figure.Draw(pen);
        return batch.Vertices[..batch.Count];
    }

    static Vector2 Centre(Vertex[] vertices, int quad) =>
        new((vertices[quad * 4].X + vertices[quad * 4 + 2].X) / 2, (vertices[quad * 4].Y + vertices[quad * 4 + 2].Y) / 2);

    static float[] Pieces(Vertex[] vertices) => [.. vertices.Where((_, i) => i % 4 == 0).Select(vertex => vertex.U)];

    [Fact]
    public void AllOutlinesComeBeforeAllFillsAndOneFaceIsShown()
    {
        using var app = new App();
        var figure = new SceneObject("a").Add<Figure>(one => one.Sprite = Someone());
        Assert.Equal([0.1f, 0.2f, 0.3f, 0.1f + 0.5f, 0.2f + 0.5f, 0.3f + 0.5f], Pieces(Draw(figure, out _)));
        figure.Look = "shut";
        figure.Parts = "body,face";
        Assert.Equal([0.1f, 0.4f, 0.1f + 0.5f, 0.4f + 0.5f], Pieces(Draw(figure, out _)));
        figure.Look = "angry";
        Assert.Equal([0.1f, 0.3f, 0.1f + 0.5f, 0.3f + 0.5f], Pieces(Draw(figure, out _)));
    }

    [Fact]
    public void WhoTurnsAwayShowsHisBackAndNoFace()
    {
        using var app = new App();
        var figure = new SceneObject("a").Add<Figure>(one => one.Sprite = Someone(Part("body", "back", 0, 0.3f, 0.45f)));
        Assert.Equal([0.1f, 0.2f, 0.3f], Pieces(Draw(figure, out _))[..3]);
        figure.Turned = true;
        Assert.Equal([0.1f, 0.2f, 0.45f, 0.1f + 0.5f, 0.2f + 0.5f, 0.45f + 0.5f], Pieces(Draw(figure, out _)));
    }

    [Fact]
    public void AClipTurnsPartsAboutTheirPivotAndTheWholeAboutItsFeet()
    {
        using var app = new App();
        var one = new SceneObject("a") { Position = new(3, 5, 0) };
        var player = one.Add<ClipPlayer>(player => player.Clips = ClipSet.Read("""
            wave 1 once
              armR r 0:0 1:90
              armR x 0:0 1:25
              face look 1:shut
            fall 1 once
              all r 0:90
            """));
        var figure = one.Add<Figure>(figure => figure.Sprite = Someone());
        player.Play("wave");
        app.Frame(1);
        var vertices = Draw(figure, out _);
        Assert.Equal([0.1f, 0.2f, 0.4f], Pieces(vertices)[..3]);
        Near(new(3.7f, 5.5f), Centre(vertices, 1));
        // The upper left corner went to the lower left one.
        Assert.True(vertices[4].X < Centre(vertices, 1).X && vertices[4].Y < Centre(vertices, 1).Y);

        player.Play("fall");
        app.Frame(1);
        Near(new(2.5f, 5.2f), Centre(Draw(figure, out _), 1));
        figure.Mirrored = true;
        Near(new(3.5f, 5.2f), Centre(Draw(figure, out _), 1));
    }

    [Fact]
    public void ColoursReachTheShader()
    {
        using var app = new App();
        var figure = new SceneObject("a").Add<Figure>(one => one.Sprite = Someone());
        figure.Colour = new(1, 0.5f, 0);
        figure.Alpha = 0.5f;
        Assert.Equal(new Colour(1, 0.5f, 0, 0.5f).Pack(), Draw(figure, out _)[0].Tint);
        (figure.Flash, figure.Grey) = (Colour.White, true);
        var (line, fill) = (Draw(figure, out _)[0], Draw(figure, out _)[^1]);
        Assert.Equal((0x80000000, 0xFF808080), (fill.Tint, fill.Extra));
        // Its outline stays as it is.
        Assert.Equal((new Colour(1, 0.5f, 0, 0.5f).Pack(), 0xFF000000), (line.Tint, line.Extra));
    }

    static void Near(Vector2 expected, Vector2 actual) => Assert.True(Vector2.Distance(expected, actual) < 1e-4f, $"{actual}, not {expected}");
}
