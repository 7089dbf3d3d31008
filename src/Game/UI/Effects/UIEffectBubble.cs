using Morvale.ObjectPooling;

/// Rises from one place to another, wobbling. It hangs in the middle of what it rises in.
public sealed class UIEffectBubble : Component, IMVGameObjectPoolable
{
    /// Part of the way and how solid it is there, in between even.
    public Vector2[] alphaCurve = [new(0, 0), new(0.15f, 1), new(0.8f, 1), new(1, 0)];

    public Picture clip;

    /// Units a second, each second.
    public float gy = 1000;

    /// Degrees a second.
    public float rotateSpeed = 1;

    /// From and to. The first two of each pair swing, in radians a second; the others are how far, in units.
    public Vector2 randomScale = new(0.3f, 0.6f), randomWx = new(-8, 8), randomWxSize = new(-40, 40), randomWy = new(-8, 8), randomWySize = new(-40, 40);

    SceneObject _startPoint = null!, _endPoint = null!;
    Action<UIEffectBubble>? _onComplete;
    Vector2 startPos;
    float baseScale = 1, wx = 2, wxSize = 10, wy = 2, wySize = 10, runningSec;

    protected override void Frame() => Move(App.Clock.Delta);

    public void Play(SceneObject startPoint, SceneObject endPoint, Action<UIEffectBubble> onComplete)
    {
        (_startPoint, _endPoint, _onComplete) = (startPoint, endPoint, onComplete);
        baseScale = Between(randomScale);
        float half = clip.Object.Box!.Size.X / 2;
        startPos = PlaceOf(_startPoint) + new Vector2(Between(new(-half, half)), 0);
        runningSec = 0;
        (wx, wxSize, wy, wySize) = (Between(randomWx), Between(randomWxSize), Between(randomWy), Between(randomWySize));
        Move(0);
    }

    public void OnCreated() { }

    public void OnPop() => runningSec = 0;

    public void OnPush() => _onComplete = null;

    public void OnDispose() { }

    void Move(float time)
    {
        if (_onComplete == null) return;
        runningSec += time;
        float b = MathF.Cos(runningSec * wx), c = MathF.Sin(runningSec * wy), least = randomScale.X;
        Object.Angle += rotateSpeed * time;
        Object.Scale = new(least + b * (baseScale - least), least + c * (baseScale - least), baseScale);
        var place = startPos + new Vector2(b * wxSize, c * wySize + gy * runningSec * runningSec / 2);
        Object.Position = new(place, 0);
        float from = PlaceOf(_startPoint).Y, to = PlaceOf(_endPoint).Y;
        clip.Colour = clip.Colour with { A = AlphaAt((place.Y - from) / (to - from)) };
        if (place.Y > to) _onComplete(this);
    }

    float AlphaAt(float part)
    {
        for (int i = 1; i < alphaCurve.Length; i++)
        {
            Vector2 before = alphaCurve[i - 1], next = alphaCurve[i];
            if (part < next.X) return before.Y + (next.Y - before.Y) * Math.Clamp((part - before.X) / (next.X - before.X), 0, 1);
        }
        return alphaCurve is [.., var last] ? last.Y : 1;
    }

    /// In the units of what it rises in.
    Vector2 PlaceOf(SceneObject point) => Morvale.Utils.MVTransformUtil.TransformToLocalPoint(point, Object.Parent!, Vector2.Zero);

    static float Between(Vector2 range) => range.X + (range.Y - range.X) * Random.Shared.NextSingle();
}
