using Morvale.Effects;

/// The surface in a tube: it runs to the side, and rises and falls.
public sealed class UIPlayerPassiveItemWave : Component
{
    /// Units a second, and after how many the picture looks the same again.
    public float speed = 100, loopSize = 112;

    public MVFadeEffect speedY = new();
    float offset, height;

    protected override void Created()
    {
        var box = Object.Box!;
        float width = Object.Own<Picture>()?.Sprite?.Size.X ?? loopSize;
        height = box.SizeDelta.Y;
        box.SizeDelta = box.SizeDelta with { X = width * 2 };
        loopSize = width * Object.Scale.X;
    }

    protected override void Frame()
    {
        var box = Object.Box!;
        // No two surfaces keep step for long.
        offset = (offset + (0.8f + 0.15f * Random.Shared.NextSingle()) * App.Clock.Delta * speed) % loopSize;
        Object.Position.X = -offset;
        speedY.Update(App.Clock.Delta);
        box.SizeDelta = box.SizeDelta with { Y = height + speedY.alpha };
    }
}

/// The water behind the tubes.
public sealed class UIResearchCenterWaterWave : Component
{
    public float speed = 100, loopSize = 112;
    public MVFadeEffect speedY = new();
    float offset, width;

    protected override void Created()
    {
        loopSize = (Object.Own<Picture>()?.Sprite?.Size.X ?? loopSize) * MathF.Ceiling(Object.Scale.X);
        width = Object.Box!.SizeDelta.X;
    }

    protected override void Frame()
    {
        var box = Object.Box!;
        offset = (offset + App.Clock.Delta * speed) % loopSize;
        box.SizeDelta = box.SizeDelta with { X = width + offset };
        speedY.Update(App.Clock.Delta);
        Object.Position.Y = speedY.alpha;
    }
}
