/// Lets a drawing of the world cover the screen as a picture of the interface does, which borrows the drawing for that.
public sealed class TQSpriteMatcher : Component
{
    public TQImageMatcher? bindedImageMathcer;

    SpriteLook? _spriteRenderer;
    Vector3 baseLocalScale = Vector3.One;
    bool isSetedBgScale;

    protected override void Created()
    {
        if (bindedImageMathcer == null) return;
        baseLocalScale = Object.Scale;
        bindedImageMathcer.Image.Sprite = (_spriteRenderer ??= Object.Get<SpriteLook>()).Sprite;
        bindedImageMathcer.onResized += OnResized;
    }

    protected override void Frame()
    {
        if (isSetedBgScale || bindedImageMathcer is not { scaled: > 0 } matcher) return;
        Object.Scale = baseLocalScale * matcher.scaled;
        isSetedBgScale = true;
    }

    protected override void Destroyed() => bindedImageMathcer?.onResized -= OnResized;

    void OnResized() => isSetedBgScale = false;
}
