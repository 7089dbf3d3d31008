/// Lets a drawing run through its frame, again and again.
public sealed class ImageScroll : Component
{
    public enum RenderType { None = 0, Image = 1, SpriteRenderer = 2 }

    public RenderType renderType;

    /// Its own widths and heights a second.
    public Vector2 uvAnimationRate = Vector2.UnitX;

    Picture? image;
    SpriteLook? spriteRenderer;
    Vector2 _uvOffset;

    protected override void Shown()
    {
        image = renderType == RenderType.Image ? Object.Own<Picture>() : null;
        spriteRenderer = renderType == RenderType.SpriteRenderer ? Object.Own<SpriteLook>() : null;
    }

    protected override void LateFrame()
    {
        _uvOffset += uvAnimationRate * App.Clock.Delta;
        if (image is { Enabled: true }) image.Shift = _uvOffset;
        if (spriteRenderer is { Enabled: true }) spriteRenderer.Shift = _uvOffset;
    }
}
