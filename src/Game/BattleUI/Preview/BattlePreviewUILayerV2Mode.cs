/// One way to announce a battle. Its clip plays it and tells when it is over.
public sealed class BattlePreviewUILayerV2Mode : PlayedIntro
{
    public PreviewCast? monsters;

    /// At the lower edge: how long it takes.
    public SceneObject facts;

    /// Part of the clip from which on it leaves the screen.
    public float leaves = 0.9f;

    public void Play(Action onComplete) => Begin(onComplete);

    protected override void Pressed(Touch touch) => Skip();

    /// Who wants to walk, or whatever else, has seen enough.
    protected override void Frame()
    {
        var keys = App.Keys;
        if (keys.Direction != default || keys.IsPressed(Key.Space) || keys.IsPressed(Key.Enter)) Skip();
    }

    public void Skip()
    {
        if (anim.Progress < leaves) anim.Progress = leaves;
    }
}
