namespace Engine;

/// What can be faded in and out alone. One that rests is silent every second time round, so that a tune does not tire.
public readonly record struct MusicLayer(string File, float Volume, bool Rests = false)
{
    /// "tune" of "Battle.tune".
    public string Name => File[(File.LastIndexOf('.') + 1)..];
}

/// A sound by its name: the takes of an effect, or a piece of music with its layers.
public sealed class SoundClip : IShared
{
    readonly Take[] takes;
    int last = -1;

    /// When the next one may be heard, and how loud the last one was.
    double free;
    float loud;

    public string Name { get; }

    public BusKind Bus { get; }

    /// Made to go round and round without a seam.
    public bool Loops { get; init; }

    public float Volume { get; init; } = 1;

    /// Seconds, a little more or less, for which no other one of it is heard: who is hit by ten darts cries once.
    public float Gap { get; init; }

    /// Seconds of its first take. The others are about as long.
    public float Length => (float)takes[0].Seconds;

    /// Of music only. Two clips may be one piece with other layers up.
    public MusicLayer[] Layers { get; init; } = [];

    /// Takes of so many samples each.
    public SoundClip(string name, BusKind bus, params int[] takes)
    {
        (Name, Bus) = (name, bus);
        this.takes = [.. takes.Select((samples, index) => new Take(this, index + 1, samples))];
    }

    public override string ToString() => Name;

    /// Gives the memory of its samples back. What still plays goes on, and the next play loads them again.
    public void Unload()
    {
        foreach (var take in takes) take.Unload();
    }

    internal bool IsSamePiece(SoundClip other) => Layers.Length > 0 && Layers.Length == other.Layers.Length && Layers[0].File == other.Layers[0].File;

    /// True within the gap after one that was about as loud. Otherwise a new gap begins.
    internal bool IsTooSoon(double now, float heard, Random random)
    {
        if (Gap <= 0 || heard <= 0) return false;
        if (now < free && heard < loud * 2) return true;
        (free, loud) = (now + Gap * (0.75 + random.NextDouble() / 2), heard);
        return false;
    }

    /// Any of them, but never the same twice running.
    internal Take Choose(Random random)
    {
        if (last < 0 || takes.Length == 1) last = random.Next(takes.Length);
        else last = (last + random.Next(1, takes.Length)) % takes.Length;
        return takes[last];
    }
}

/// One recording of a clip, with the sources that have played it and are free again.
sealed class Take(SoundClip clip, int number, int samples)
{
    readonly List<ISource> spare = [];
    ISample? sample;
    bool broken;

    public SoundClip Clip => clip;
    public int Samples => samples;
    public double Seconds => samples / (double)Sounds.Rate;

    /// A source may still have the last moment to play when its time is up: it is left alone until it is done.
    public ISource? Open(ISpeaker speaker, string folder)
    {
        for (int i = 0; i < spare.Count; i++)
            if (spare[i] is { IsBusy: false } free)
            {
                spare.RemoveAt(i);
                return free;
            }
        if (sample == null && !broken) Load(speaker, Path.Combine(folder, $"{clip.Name}.{number}.wav"));
        return sample?.Open();
    }

    public void Return(ISource source) => spare.Add(source);

    public void Unload()
    {
        spare.Clear();
        (sample, broken) = (null, false);
    }

    void Load(ISpeaker speaker, string path)
    {
        const int header = 44, channels = 22;
        broken = true;
        try
        {
            byte[] wave = File.ReadAllBytes(path);
            sample = speaker.Load(wave.AsSpan(header), stereo: wave[channels] == 2);
            broken = false;
        }
        catch (IOException error) { Log.Error($"'{clip.Name}' stays silent", error); }
    }
}
