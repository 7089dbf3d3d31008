using Morvale.Utils;

/// Lets a picture cover its whole canvas and keep its proportions: what is too wide or too high sticks out evenly.
public sealed class TQImageMatcher : Component, ICCanvasResizeDetectorListener
{
    /// The rectangle fills its parent already.
    public bool alreadySetStretch;

    Picture? _image;
    Canvas? _parentCanvas;

    /// By how much the drawing has grown; 0 until it was first fitted.
    public float scaled { get; private set; }

    /// The canvas changed and the picture was fitted anew.
    public event Action onResized = static () => { };

    public Picture Image => _image ??= Object.Get<Picture>();

    protected override void Created() => TQCanvasResizeDetector.AddListener(this);

    protected override void Started()
    {
        var size = Object.MakeBox().Size;
        Apply(size.X, size.Y);
    }

    protected override void Destroyed() => TQCanvasResizeDetector.RemoveListener(this);

    public Canvas? GetParentCanvas() => _parentCanvas ??= Canvas.Of(Object);

    public void OnResized(int canvasWidth, int canvasHeight)
    {
        alreadySetStretch = false;
        Apply(canvasWidth, canvasHeight);
        onResized();
    }

    void Apply(float width, float height)
    {
        if (Image.Sprite is not { } sprite)
        {
            Log.Warning($"img.sprite == null : {string.Join(" - ", MVTransformUtil.GetHierarchyObjectTree(Object))})");
            return;
        }
        if (!alreadySetStretch) MVTransformUtil.SetStretch(Object);
        var (full, box) = (sprite.Size, Object.MakeBox());
        bool narrow = width / height < full.X / full.Y;
        scaled = narrow ? height / full.Y : width / full.X;
        box.SizeDelta = narrow ? new(full.X * scaled - width, 0) : new(0, full.Y * scaled - height);
    }
}
