namespace Engine;

/// A sound that an object owns. What it plays ends when the object is switched off.
public sealed class SoundSource : Component
{
    public SoundClip? clip;
    public float volume = 1, pitch = 1;
    public bool loop, mute;

    /// Heard from where the object is in the world.
    public bool inWorld;

    /// Starts whenever the object is switched on.
    public bool playsAtOnce;

    /// What it plays, or played last.
    public Voice? Voice { get; private set; }

    public bool IsPlaying => Voice is { IsPlaying: true };

    /// Seconds into the clip.
    public float Time => Voice?.Time ?? 0;

    /// Seconds that it takes; 0 without a clip.
    public float Length => IsPlaying ? Voice!.Length : clip?.Length ?? 0;

    /// Starts the clip from its beginning.
    public void Play()
    {
        Stop();
        if (clip != null && IsLive) Voice = App.Sounds.Play(Voice, clip, volume, loop, Place, pitch, mute);
    }

    public void Pause() => Voice?.Pause();
    public void Resume() => Voice?.Resume();
    public void Stop() => Voice?.Stop();

    protected override void Shown()
    {
        if (playsAtOnce) Play();
    }

    protected override void Hidden() => Stop();

    protected override void LateFrame()
    {
        if (Voice is not { IsPlaying: true } voice) return;
        voice.Volume = volume;
        voice.Pitch = pitch;
        voice.Loop = loop;
        voice.Mute = mute;
        voice.Place = Place;
        App.Sounds.Tell(voice);
    }

    Vector2? Place => inWorld ? new(Object.WorldPosition.X, Object.WorldPosition.Y) : null;
}
