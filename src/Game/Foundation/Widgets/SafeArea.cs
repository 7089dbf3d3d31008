namespace Morvale.UI;

/// The part of the screen that nothing covers.
public static class SafeAreaManager
{
    static readonly PerApp<Padding> inset = new();

    /// Pixels that are covered at each edge. A window has none: this is for trying.
    public static Padding Inset { get => inset.Value; set => inset.Value = value; }

    /// Fits the height only.
    public static void ApplySafeAreaPosition(SceneObject uiRectTransform)
    {
        var (box, (min, max)) = (uiRectTransform.MakeBox(), Anchors(uiRectTransform.App));
        box.Anchor(box.AnchorMin with { Y = min.Y }, box.AnchorMax with { Y = max.Y });
    }

    /// As parts of the screen, from its lower left corner.
    internal static (Vector2 Min, Vector2 Max) Anchors(App app)
    {
        var screen = app.Host.Graphics is { } graphics ? new(graphics.Width, graphics.Height) : Fitting.Standard;
        var covered = Inset;
        return (new Vector2(covered.Left, covered.Bottom) / screen, Vector2.One - new Vector2(covered.Right, covered.Top) / screen);
    }
}

/// Keeps its object inside the part of the screen that nothing covers.
public sealed class SafeAreaComponent : Component, ICCanvasResizeDetectorListener
{
    Canvas? _parentCanvas;

    protected override void Created()
    {
        Fit();
        TQCanvasResizeDetector.AddListener(this);
    }

    protected override void Destroyed() => TQCanvasResizeDetector.RemoveListener(this);

    public Canvas? GetParentCanvas() => _parentCanvas ??= Canvas.Of(Object);

    public void OnResized(int canvasWidth, int canvasHeight) => Fit();

    void Fit()
    {
        var (min, max) = SafeAreaManager.Anchors(App);
        Object.MakeBox().Anchor(min, max);
    }
}
