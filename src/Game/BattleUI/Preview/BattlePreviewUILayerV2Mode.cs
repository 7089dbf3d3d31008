/// One way to announce a battle. Its clip plays it and tells when it is over.
public sealed class BattlePreviewUILayerV2Mode : Component
{
    public ClipPlayer anim;
    public PreviewCast? monsters;

    /// Part of the clip from which on it leaves the screen.
    public float leaves = 0.9f;

    Action? onComplete;

    public void Play(Action onComplete)
    {
        this.onComplete = onComplete;
        anim.Play("Intro");
    }

    public void OnEnd()
    {
        var done = onComplete;
        onComplete = null;
        done?.Invoke();
    }

    protected override void Pressed(Touch touch) => Skip();

    /// Who wants to walk has seen enough.
    protected override void Frame()
    {
        if (App.Keys.Direction != default || App.Keys.IsPressed(Key.Space) || App.Keys.IsPressed(Key.Enter)) Skip();
    }

    void Skip()
    {
        if (anim.Progress < leaves) anim.Progress = leaves;
    }
}
