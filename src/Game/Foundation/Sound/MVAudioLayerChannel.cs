namespace Morvale.Audio;

/// One play, from its start until it is stopped.
public sealed class MVAudioLayerChannel(MVAudioLayer parent, int playIdx, int playSeq, MVAudioInfo info)
{
    public enum Effect { None = 0, FadeIn = 1, FadeOut = 2 }

    /// Real seconds between a clip's end and that of its play.
    const float Tail = 0.5f;

    MVAudioManager? root = parent.parent;
    Step? playStep, stopStep;
    float _fadeRate = 1;

    /// 1 plays once; 0 or less until it is stopped.
    public required int repeatCount { get; init; }

    public required Effect effect { get; init; }

    /// Seconds of the fade, and before the start.
    public required float effecTime { get; init; }
    public required float delayTime { get; init; }

    public required float volumeScale { get; init; }
    public required Action<int>? onStop { get; set; }

    public int playIdx { get; } = playIdx;
    public int playSeq { get; private set; } = playSeq;
    public MVAudioInfo info { get; } = info;

    /// None once it has ended.
    public SoundSource? audioSource { get; private set; }

    public bool isEmpty => root == null;

    public void Start()
    {
        info.retainCount++;
        audioSource = root!.GetFreeSource();
        (audioSource.clip, audioSource.mute) = (info.clip, parent.mute);
        playStep = root.Run(Play(audioSource));
        stopStep = root.Run(StopLater());
    }

    public void Stop()
    {
        if (isEmpty) return;
        var told = onStop;
        onStop = null;
        try { told?.Invoke(playSeq); }
        catch (Exception error) { Log.Error("A listener of a sound's end failed", error); }
        if (isEmpty) return; // whoever was told stopped it himself
        (root, playSeq) = (null, 0);
        playStep?.Stop();
        stopStep?.Stop();
        audioSource!.Stop();
        (audioSource.loop, audioSource.clip) = (false, null);
        audioSource = null;
        parent.channels[playIdx] = null;
        info.retainCount--;
    }

    /// One that has not started yet never will.
    public void SetFade(float fadeTime, float fadeEndRate)
    {
        if (isEmpty) return;
        playStep?.Stop();
        playStep = root!.Run(Fade(_fadeRate, fadeEndRate, fadeTime));
    }

    Steps Play(SoundSource source)
    {
        if (delayTime > 0) yield return Wait.RealSeconds(delayTime);
        // Set before it starts, or the first moment would be as loud as what the source played last.
        SetFadeRate(effect == Effect.FadeIn && FramesOf(effecTime) > 0 ? 0 : 1);
        source.loop = effect == Effect.None && repeatCount != 1;
        source.Play();
        if (effect == Effect.FadeIn) yield return Wait.For(Fade(0, 1, effecTime));
        if (effect == Effect.FadeOut) yield return Wait.For(Fade(1, 0, effecTime));
    }

    Steps StopLater()
    {
        if (effect == Effect.None && repeatCount <= 0) yield break;
        int times = effect == Effect.None ? repeatCount : 1;
        yield return Wait.RealSeconds(delayTime + info.clip.Length * times + Tail);
        Stop();
    }

    /// It counts frames, not seconds.
    Steps Fade(float from, float to, float seconds)
    {
        int frames = FramesOf(seconds);
        for (int k = 1; k <= frames; k++)
        {
            SetFadeRate(from + (float)k / frames * (to - from));
            yield return Wait.Frame;
        }
    }

    int FramesOf(float seconds) => (int)(seconds * root!.App.Clock.Rate);

    void SetFadeRate(float rate)
    {
        _fadeRate = rate;
        audioSource!.volume = volumeScale * rate * parent.masterVolume * parent.volumeScale;
    }
}
