/// Wants to know the size of the canvas that it stands on.
public interface ICCanvasResizeDetectorListener
{
    Canvas? GetParentCanvas();
    void OnResized(int canvasWidth, int canvasHeight);
}

/// Tells listeners the new size of their canvas, once it has stood still for two frames.
public sealed class TQCanvasResizeDetector : Component
{
    const float Delay = 2.05f;

    readonly List<ICCanvasResizeDetectorListener> listeners = [];
    Canvas canvas = null!;
    int _previousWidth = -1, _previousHeight = -1;

    /// Seconds; below zero there is nothing to tell.
    float resizeDelayTime = -1;

    /// None where the listener stands on no canvas.
    public static TQCanvasResizeDetector? AddListener(ICCanvasResizeDetectorListener listener)
    {
        if (listener.GetParentCanvas() is not { } above) return null;
        var detector = above.Object.Own<TQCanvasResizeDetector>() ?? above.Object.Add<TQCanvasResizeDetector>();
        detector.listeners.Add(listener);
        return detector;
    }

    public static void RemoveListener(ICCanvasResizeDetectorListener listener) =>
        listener.GetParentCanvas()?.Object.Own<TQCanvasResizeDetector>()?.listeners.Remove(listener);

    protected override void Created()
    {
        canvas = Object.Get<Canvas>();
        canvas.Resized += OnResized;
    }

    protected override void Destroyed() => canvas.Resized -= OnResized;

    protected override void LateFrame()
    {
        if (resizeDelayTime <= 0) return;
        resizeDelayTime -= App.Clock.Delta;
        if (resizeDelayTime > 0) return;
        for (int i = listeners.Count - 1; i >= 0; i--)
            if (listeners[i] is Component { IsGone: true } || listeners[i].GetParentCanvas() == null) listeners.RemoveAt(i);
            else listeners[i].OnResized(_previousWidth, _previousHeight);
    }

    void OnResized(Vector2 size)
    {
        var (width, height) = ((int)size.X, (int)size.Y);
        if (listeners.Count == 0 || (width, height) == (_previousWidth, _previousHeight)) return;
        (_previousWidth, _previousHeight) = (width, height);
        resizeDelayTime = App.Clock.Delta * Delay;
    }
}
