/// Something to watch, which tells when it is over.
public class UICutScene : Component
{
    public string scriptId = "";
    public ClipPlayer? animator;

    /// Its clip calls OnCutSceneComplete at its end. Without that it is over at once.
    public bool hasCutSceneCompleteEvent = true;

    Action? onComplete;

    public void Show(Action? onComplete)
    {
        this.onComplete = onComplete;
        Object.Active = true;
        animator?.Speed = 1;
        animator?.Play("default");
        if (animator == null || !hasCutSceneCompleteEvent) OnCutSceneComplete();
    }

    public void OnCutSceneComplete()
    {
        var done = onComplete;
        onComplete = null;
        done?.Invoke();
    }

    public void Hide(bool triggerComplete)
    {
        if (triggerComplete) OnCutSceneComplete();
        onComplete = null;
        Object.Active = false;
        animator?.Speed = 0;
    }
}
