namespace Engine;

/// A value that is dragged along its object, from left to right.
public sealed class Slider : Component
{
    public Event<float> onChange = new();

    [Saved] float value, low, high = 1, step;
    [Saved] SceneObject? handle;
    [Saved] Picture? bar;

    public float Value
    {
        get => value;
        set
        {
            float next = Math.Clamp(step > 0 ? low + MathF.Round((value - low) / step) * step : value, low, MathF.Max(low, high));
            if (next == this.value) return;
            this.value = next;
            Show();
            onChange.Raise(next);
        }
    }

    public float Low { get => low; set => low = value; }
    public float High { get => high; set => high = value; }

    /// Values lie so far apart; 0 for any.
    public float Step { get => step; set => step = value; }

    /// Rests at the slider's left end.
    public SceneObject? Handle { get => handle; set => handle = value; }

    /// Filled up to the value.
    public Picture? Bar { get => bar; set => bar = value; }

    float Part => high > low ? (value - low) / (high - low) : 0;

    float Way => Object.Box!.Size.X - (handle?.Box?.Size.X ?? 0);

    protected override void Started() => Show();

    protected override void Pressed(Touch touch) => Follow(touch);

    /// Heard so that a list around it does not scroll.
    protected override void DragStarted(Touch touch) => Follow(touch);

    protected override void Dragged(Touch touch) => Follow(touch);

    void Follow(Touch touch)
    {
        float from = Object.Box!.Corner.X + (Object.Box.Size.X - Way) / 2;
        if (Way > 0) Value = low + Math.Clamp((touch.In(Object).X - from) / Way, 0, 1) * (high - low);
    }

    void Show()
    {
        bar?.Amount = Part;
        if (handle != null) handle.Position = handle.Position with { X = Part * Way };
    }
}
