namespace ZP.Game.Common;

/// Plays one clip at a time, and tells when it is over.
public sealed class SoundPlayer : UpdateableMonoScript
{
    public SoundSource audioSource;

    Action<SoundPlayer>? OnComplete;
    float passedTime;

    public SoundSource AudioSource => audioSource;

    public bool isPause { get; private set; }

    public bool IsPlaying { get; private set; }

    public bool IsMute { get; private set; }

    /// Seconds after which a looping clip ends; -1 for none.
    public float playSec { get; private set; } = -1;

    public override void OnUpdate(float time)
    {
        if (audioSource.clip == null || isPause) return;
        IsPlaying = audioSource.IsPlaying;
        if (!IsPlaying)
        {
            Complete();
            return;
        }
        if (!audioSource.loop || playSec <= 0) return;
        passedTime += time;
        if (passedTime < playSec) return;
        audioSource.Stop();
        IsPlaying = false;
    }

    /// Whatever played before ends without being told of.
    public void Initialization(SoundClip? audioClip, bool isLoop, Action<SoundPlayer>? onComplete, bool autoPlay = false)
    {
        audioSource.Stop();
        audioSource.clip = audioClip;
        if (audioClip == null) return;
        audioSource.loop = isLoop;
        OnComplete = onComplete;
        (playSec, IsPlaying) = (-1, false);
        if (autoPlay) Play();
    }

    public void Play()
    {
        if (audioSource.clip == null || IsPlaying) return;
        isPause = false;
        audioSource.Play();
        IsPlaying = true;
    }

    public void Stop()
    {
        if (audioSource.clip == null || !IsPlaying) return;
        audioSource.Stop();
        IsPlaying = false;
        Complete();
    }

    public void Pause()
    {
        isPause = true;
        audioSource.Pause();
    }

    public void Resume()
    {
        isPause = false;
        audioSource.Resume();
    }

    public void SetMute(bool isMute) => IsMute = audioSource.mute = isMute;

    /// Counts from now.
    public void SetPlaySec(float sec) => (playSec, passedTime) = (sec, 0);

    public void SetVolume(float volume) => audioSource.volume = volume;

    void Complete()
    {
        audioSource.clip = null;
        var complete = OnComplete;
        OnComplete = null;
        complete?.Invoke(this);
    }
}
