using Microsoft.Xna.Framework.Audio;

namespace Engine.Desktop;

/// The sound card. It may fail at any call: the engine then goes on without it.
public sealed class Speaker : ISpeaker
{
    /// MonoGame plays a mono sound in the centre 4.5 dB softer than a stereo one: at 0.6 both are as loud as they were made. A little more
    /// makes a night as loud as other games, and its peaks stay those of the blows, which are mono.
    const float Stereo = 0.7f;

    /// Milliseconds between looks whether the card is still there.
    const int LookEvery = 1000;

    DynamicSoundEffectInstance? stream;
    byte[] bytes = [];
    long lookAt;

    Speaker() { }

    /// None on a machine without a sound card. Opened at the start: it takes a moment.
    public static Speaker? Open()
    {
        try
        {
            SoundEffect.Initialize();
            return new();
        }
        catch (Exception error)
        {
            Log.Warning($"There is no sound: {error.Message}");
            return null;
        }
    }

    public int Waiting
    {
        get
        {
            if (Environment.TickCount64 >= lookAt)
            {
                lookAt = Environment.TickCount64 + LookEvery;
                SoundCard.FindAgain();
            }
            return stream?.PendingBufferCount ?? 0;
        }
    }

    public ISample Load(ReadOnlySpan<byte> samples, bool stereo) =>
        new Sample(new(samples.ToArray(), Sounds.Rate, stereo ? AudioChannels.Stereo : AudioChannels.Mono), stereo ? Stereo : 1);

    public void Stream(ReadOnlySpan<byte> block)
    {
        stream ??= new(Sounds.Rate, AudioChannels.Stereo) { Volume = Stereo };
        if (bytes.Length != block.Length) bytes = new byte[block.Length];
        block.CopyTo(bytes);
        stream.SubmitBuffer(bytes);
        if (stream.State != SoundState.Playing) stream.Play();
    }

    sealed class Sample(SoundEffect effect, float gain) : ISample
    {
        public ISource Open() => new Source(effect.CreateInstance(), gain);
    }

    sealed class Source(SoundEffectInstance sound, float gain) : ISource
    {
        public bool IsBusy => sound.State != SoundState.Stopped;

        /// There are only so many sources: where all of them play, this one is not heard.
        public void Start()
        {
            try { sound.Play(); }
            catch (InstancePlayLimitException) { }
        }

        public void Pause() => sound.Pause();
        public void Resume() => sound.Resume();
        public void Stop() => sound.Stop();

        public void Set(float volume, float pan, float pitch, bool loop)
        {
            sound.Volume = volume * gain;
            sound.Pan = pan;
            sound.Pitch = MathF.Log2(pitch);
            if (sound.IsLooped != loop) sound.IsLooped = loop;
        }
    }
}
