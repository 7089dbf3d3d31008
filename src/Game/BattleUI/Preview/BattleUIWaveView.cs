using Morvale.UI;

/// Says which round of a challenge begins.
public sealed class BattleUIWaveView : PlayedIntro
{
    public MVAtlasLabel waveText;

    public void Play(int wave, Action? onComplete)
    {
        waveText.text = $"{wave}";
        Begin(onComplete);
    }
}
