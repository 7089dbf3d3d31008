namespace ZP.Game.Common;

/// One channel of a layer.
public sealed class SoundLayerRunner : Component
{
    public SoundSource audioSource;

    /// Seconds so far, and after which a looping clip ends; -1 for none.
    [NotSaved] public float passedTime, playSec = -1;

    public SoundClip? clip => audioSource.clip;
    public bool isPlaying => audioSource.IsPlaying;
    public bool loop => audioSource.loop;
    public bool mute { get => audioSource.mute; set => audioSource.mute = value; }
    public float volume { get => audioSource.volume; set => audioSource.volume = value; }

    /// Part of the clip that has been heard; 1 without a clip.
    public float progress => clip == null ? 1 : audioSource.Time / audioSource.Length;

    public void Play(SoundClip clip, bool loop, float playSec = -1)
    {
        (audioSource.clip, audioSource.loop) = (clip, loop);
        (passedTime, this.playSec) = (0, playSec);
        audioSource.Play();
    }

    public void Stop()
    {
        audioSource.Stop();
        audioSource.clip = null;
        (passedTime, playSec) = (0, -1);
    }

    public void Pause() => audioSource.Pause();

    public void UnPause() => audioSource.Resume();
}
