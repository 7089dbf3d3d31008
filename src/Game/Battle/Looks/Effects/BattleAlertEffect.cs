/// The map's alarm light.
public class BattleAlertEffect : Component
{
    public SoundSource? emSound;
    public Light? light2D;

    /// Seconds.
    public float intervalTime = 0.5f, effectPlayTime = 5;

    int flickTime, nowFlickingTime;
    bool isPlaying;
    float passedTime;

    public void PlayEmergency() => throw Todo.Battle(nameof(PlayEmergency));

    public void Stop()
    {
        isPlaying = false;
        light2D?.Enabled = isPlaying;
    }
}
