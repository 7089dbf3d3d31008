using System.Runtime.InteropServices;

namespace Engine.Tests;

/// A card that only writes down what it is told. Its sounds end when the test says so.
sealed class FakeSpeaker : ISpeaker
{
    public List<Source> Sources { get; } = [];
    public List<short> Heard { get; } = [];
    public bool Fails { get; set; }
    public int Waiting { get; set; }

    public ISample Load(ReadOnlySpan<byte> samples, bool stereo)
    {
        if (Fails) throw new InvalidOperationException("No card.");
        return new Sample(this);
    }

    public void Stream(ReadOnlySpan<byte> block) => Heard.AddRange(MemoryMarshal.Cast<byte, short>(block));

    sealed class Sample(FakeSpeaker speaker) : ISample
    {
        public ISource Open()
        {
            speaker.Sources.Add(new());
            return speaker.Sources[^1];
        }
    }

    public sealed class Source : ISource
    {
        public bool IsBusy { get; set; }
        public bool IsPaused { get; private set; }
        public int Starts { get; private set; }
        public float Volume { get; private set; }
        public float Pan { get; private set; }
        public float Pitch { get; private set; }
        public bool Loops { get; private set; }

        public void Start() => (IsBusy, Starts) = (true, Starts + 1);
        public void Pause() => IsPaused = true;
        public void Resume() => IsPaused = false;
        public void Stop() => IsBusy = false;
        public void Set(float volume, float pan, float pitch, bool loop) => (Volume, Pan, Pitch, Loops) = (volume, pan, pitch, loop);
    }
}
