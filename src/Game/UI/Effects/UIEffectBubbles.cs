using Morvale.ObjectPooling;

/// Lends bubbles, and can take all of them back.
public sealed class UIEffectBubbleProvider : Component
{
    const int MadeAhead = 10;

    public UIEffectBubble bubbleSample;

    MVGameObjectPoolRetriver<MVGameObjectPool<UIEffectBubble>>? bubblePool;

    MVGameObjectPoolRetriver<MVGameObjectPool<UIEffectBubble>> Pool => bubblePool ??= new(new(bubbleSample, MadeAhead, Object));

    public UIEffectBubble Pop() => Pool.Pop().Get<UIEffectBubble>();

    public void Push(UIEffectBubble bubble) => Pool.Push(bubble.Object);

    public void Retrive() => Pool.Retrive();
}

/// Lets bubbles rise, one after the other.
public sealed class UIEffectBubbles : Component
{
    /// Seconds, while nobody says how many.
    const float UsualInterval = 0.5f;

    public UIEffectBubbleProvider? bubblePool;
    public SceneObject startPoint, endPoint;

    Func<float>? _bubbleIntervalSec;
    Action<UIEffectBubble>? back;
    float _currentTimeSec;

    protected override void Frame()
    {
        if (bubblePool == null) return;
        float interval = _bubbleIntervalSec?.Invoke() ?? UsualInterval;
        _currentTimeSec += App.Clock.Delta;
        if (_currentTimeSec <= interval) return;
        _currentTimeSec -= interval;
        var bubble = bubblePool.Pop();
        bubble.Object.MoveUnder(Object);
        bubble.Play(startPoint, endPoint, back ??= bubblePool.Push);
    }

    /// The function tells the seconds from one to the next.
    public void Play(Func<float> bubbleIntervalSec) => (_bubbleIntervalSec, _currentTimeSec) = (bubbleIntervalSec, 0);

    /// Back to the usual pace.
    public void Stop() => (_bubbleIntervalSec, _currentTimeSec) = (null, 0);

    public void Clear() => _currentTimeSec = 0;
}
