namespace Engine;

/// What the engine needs of a sound card. All samples are 44.1 kHz and 16 bits.
public interface ISpeaker
{
    /// Gives the card a sound that it will play again and again. Stereo holds left and right in turn.
    ISample Load(ReadOnlySpan<byte> samples, bool stereo);

    /// Blocks of the stream that are still to be heard.
    int Waiting { get; }

    /// Adds a block to the stream, left and right in turn. An empty stream is silent until the next one.
    void Stream(ReadOnlySpan<byte> block);
}

/// A sound in the card's memory.
public interface ISample
{
    /// One more source that can play it.
    ISource Open();
}

/// Something that sounds: a source of the card, or a piece of music in the stream. It ends by itself, and can start again.
public interface ISource
{
    /// Still to be heard, or paused.
    bool IsBusy { get; }

    void Start();
    void Pause();
    void Resume();
    void Stop();

    /// Volume 0 to 1; pan -1 left to 1 right; pitch 2 is an octave up.
    void Set(float volume, float pan, float pitch, bool loop);
}
