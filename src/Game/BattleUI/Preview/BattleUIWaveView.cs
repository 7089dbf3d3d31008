using Morvale.UI;

/// Says which round of a challenge begins.
public sealed class BattleUIWaveView : Component
{
    public ClipPlayer anim;
    public MVAtlasLabel waveText;

    Action? onComplete;

    public void Play(int wave, Action? onComplete)
    {
        waveText.text = $"{wave}";
        this.onComplete = onComplete;
        anim.Play("Intro");
    }

    public void OnEnd()
    {
        var done = onComplete;
        onComplete = null;
        done?.Invoke();
    }
}
