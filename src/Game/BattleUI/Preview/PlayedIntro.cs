/// Something that is announced: its clip plays once, and tells when it is over.
public abstract class PlayedIntro : Component
{
    public ClipPlayer anim;

    Action? onComplete;

    public void OnEnd()
    {
        var done = onComplete;
        onComplete = null;
        done?.Invoke();
    }

    protected void Begin(Action? onComplete)
    {
        this.onComplete = onComplete;
        anim.Play("Intro");
    }
}
