/// The map's alarm: a light that goes on and off, and sounds whenever it goes on.
public class BattleAlertEffect : Component
{
    public SoundSource? emSound;
    public Light? light2D;

    /// Seconds.
    public float intervalTime = 0.5f, effectPlayTime = 5;

    int flickTime, nowFlickingTime;
    bool isPlaying;
    float passedTime;

    protected override void Created() => light2D?.Enabled = false;

    protected override void Frame()
    {
        if (!isPlaying) return;
        if (nowFlickingTime == flickTime) isPlaying = false;
        else if (passedTime >= intervalTime) Flick();
        else passedTime += App.Clock.Delta;
    }

    /// Nothing while it plays.
    public void PlayEmergency()
    {
        if (isPlaying) return;
        emSound?.mute = SoundManager.Instance is { MuteSFX: true };
        flickTime = (int)MathF.Round(effectPlayTime / intervalTime);
        (isPlaying, nowFlickingTime, passedTime) = (true, 0, 0);
        light2D?.Enabled = false;
    }

    public void Stop()
    {
        isPlaying = false;
        light2D?.Enabled = false;
    }

    void Flick()
    {
        (passedTime, nowFlickingTime) = (0, nowFlickingTime + 1);
        bool isOn = nowFlickingTime % 2 == 1;
        light2D?.Enabled = isOn;
        // Begun anew with every light, the siren would never come to its full voice.
        if (isOn && emSound is { IsPlaying: false } siren) siren.Play();
        IBattleUI.Instance?.OnFlickingAlertEffect();
    }
}
