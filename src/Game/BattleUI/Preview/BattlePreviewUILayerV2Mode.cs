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

    /// Who wants to walk, or whatever else, has seen enough.
    protected override void Frame()
    {
        var keys = App.Keys;
        if (keys.Direction != default || keys.IsPressed(Key.Space) || keys.IsPressed(Key.Enter) || keys.IsPressed(Key.Escape)) Skip();
    }

    void Skip()
    {
        if (anim.Progress < leaves) anim.Progress = leaves;
    }
}
