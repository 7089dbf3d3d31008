using Morvale.Effects;

/// Enters a mode of the game: a line runs across it, and then it opens. One that is not active only says so.
public sealed class UIBattleStartButton : Component
{
    public Picture? line, growEffectTarget;

    /// Seconds of the line, and from its end until the mode opens.
    public float lineEffectDurationSec = 0.25f, exitIntervalSec = 0.2f;

    public MVFadeEffect growEffect = new();
    public Text? label;
    public Colour activatedColor = Colour.White, deactivatedColor = new(0.5f, 0.5f, 0.5f);
    public Event onStartCancel = new(), onStartPlay = new(), onEnterBattle = new();

    /// Ready again once it has opened.
    public bool autoInitAfterPlay = true;

    [Saved] bool _active = true;
    Sequence? sequence;

    public bool active
    {
        get => _active;
        set
        {
            _active = value;
            label?.color = value ? activatedColor : deactivatedColor;
        }
    }

    public bool isPlaying { get; private set; }

    protected override void Created()
    {
        Glow(0);
        Object.Own<Button>()?.onClick += Play;
    }

    protected override void Frame()
    {
        if (growEffectTarget == null) return;
        if (_active) growEffect.Update(App.Clock.Delta);
        Glow(_active ? growEffect.alpha : 0);
    }

    /// Whoever has turned back does not want to go in any more.
    protected override void Hidden() => Init();

    protected override void Destroyed() => Stop();

    public void Init()
    {
        Stop();
        line?.Amount = 0;
        growEffect.On();
    }

    void Play()
    {
        if (!_active) { onStartCancel.Raise(); return; }
        if (isPlaying) return;
        onStartPlay.Raise();
        Stop();
        isPlaying = true;
        growEffect.Off();
        line?.Amount = 0;
        sequence = App.Tweens.Sequence(Object);
        if (line != null) sequence.Append(App.Tweens.Fill(line, 1, lineEffectDurationSec));
        else sequence.Wait(lineEffectDurationSec);
        sequence.Wait(exitIntervalSec).Call(Enter);
    }

    void Enter()
    {
        onEnterBattle.Raise();
        if (autoInitAfterPlay) Init();
    }

    void Stop()
    {
        isPlaying = false;
        sequence?.Stop();
        sequence = null;
    }

    void Glow(float alpha)
    {
        if (growEffectTarget != null) growEffectTarget.Colour = growEffectTarget.Colour with { A = alpha };
    }
}
