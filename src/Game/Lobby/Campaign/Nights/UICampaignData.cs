/// A night as the list shows it.
public sealed class UICampaignData(int part, CampaignData info)
{
    /// Of the story. It colours the row.
    public int part = part;
    public CampaignData info = info;

    /// The night before it was won.
    public bool isOpen;

    /// The last row of all only tells what comes next.
    public bool isComingSoon;

    /// The shutter slides off: so many units in each frame, after so many seconds.
    public bool isTweening;
    public float tweenDelaySec, tweenOffsetValue = 0.1f, tweenMaxValue = 1, tweenCurrentValue;

    /// The row leaves, and then whoever waits for it is called, once.
    public bool isEntering;
    public float enterOffsetValue = 0.1f, enterMaxValue = 1, enterCurrentValue;
    public Action<UICampaignData>? onEnterComplete;

    public void Tween(float delaySec, float offsetValue, float maxValue)
    {
        tweenDelaySec = delaySec;
        tweenOffsetValue = offsetValue;
        tweenMaxValue = maxValue;
        tweenCurrentValue = 0;
        isTweening = true;
    }

    /// Once it goes, it goes.
    public void Enter(float offsetValue, float maxValue, Action<UICampaignData>? onComplete)
    {
        if (isEntering) return;
        enterOffsetValue = offsetValue;
        enterMaxValue = maxValue;
        enterCurrentValue = 0;
        onEnterComplete = onComplete;
        isEntering = true;
    }

    /// Once a frame.
    public void Update(float deltaSec)
    {
        if (isTweening && (tweenDelaySec -= deltaSec) <= 0)
        {
            tweenCurrentValue = Math.Min(tweenCurrentValue + tweenOffsetValue, tweenMaxValue);
            isTweening = tweenCurrentValue < tweenMaxValue;
        }
        if (!isEntering || enterCurrentValue >= enterMaxValue) return;
        enterCurrentValue = Math.Min(enterCurrentValue + enterOffsetValue, enterMaxValue);
        if (enterCurrentValue < enterMaxValue) return;
        var complete = onEnterComplete;
        onEnterComplete = null;
        complete?.Invoke(this);
    }
}
