/// A scene before or after a night. It is over when its clip is.
public sealed class UIScenarioCutScene : Component
{
    public ClipPlayer animator;

    Action? onComplete;
    bool isPlaying;

    /// Seconds.
    float currentTime, durationTime;

    protected override void Frame()
    {
        if (!isPlaying) return;
        currentTime += App.Clock.Delta;
        // A clip of length 0 therefore ends at its first frame.
        if (durationTime <= currentTime) Hide(triggerComplete: true);
    }

    public void Show(Action? onComplete)
    {
        this.onComplete = onComplete;
        Object.Active = true;
        animator.Play("default");
        (isPlaying, currentTime, durationTime) = (true, 0, animator.Length);
    }

    public void Hide(bool triggerComplete)
    {
        // A second Hide changes nothing and tells nobody again.
        if (!isPlaying) return;
        isPlaying = false;
        Object.Active = false;
        var done = triggerComplete ? onComplete : null;
        // Forgotten before the call, since the callback may Show this scene again and its new
        // onComplete must survive.
        onComplete = null;
        done?.Invoke();
    }
}
