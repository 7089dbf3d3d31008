using System.Globalization;

namespace Engine;

/// Plays the sounds of the content by their names. Without a sound card everything takes its time all the same.
public sealed class Sounds : IDisposable
{
    /// Samples a second, everywhere.
    public const int Rate = 44100;

    /// Of one effect that begin in the same frame.
    const int AtOnce = 3;

    readonly App app;
    readonly Dictionary<string, SoundClip> clips = [];
    readonly HashSet<string> missing = [];
    readonly List<Voice> voices = [];
    readonly Bus[] buses = [new(), new(), new()];
    readonly Mixer mixer = new();
    readonly Random random = new(1);
    ISpeaker? speaker;

    /// Voices from here on began after the last frame.
    int fresh;

    /// Where the player's ears are in the world.
    public Vector2 Listener { get; set; }

    /// Up to here a sound of the world is at its full volume, in units of the world.
    public float Near { get; set; } = 4;

    /// From here on it is not heard.
    public float Far { get; set; } = 16;

    /// Everything stands still.
    public bool Paused { get; set; }

    public Bus this[BusKind kind] => buses[(int)kind];

    /// Oldest first.
    public IReadOnlyList<Voice> Playing => voices;

    /// Where the built sounds are.
    internal string Folder { get; }

    internal Sounds(App app)
    {
        (this.app, speaker) = (app, app.Host.Speaker);
        Folder = Path.Combine(app.Host.Content, "sounds");
        string index = Path.Combine(Folder, "index.tsv");
        if (app.Host.Content != "" && File.Exists(index))
            foreach (string line in File.ReadLines(index).Skip(1)) Add(ReadClip(line));
    }

    public void Add(SoundClip clip) => clips[clip.Name] = clip;

    /// Or none.
    public SoundClip? Find(string name) => clips.GetValueOrDefault(name);

    /// None where there is no such clip: that is one line in the log.
    public Voice? Play(string name)
    {
        if (Find(name) is { } clip) return Play(clip);
        if (missing.Add(name)) Log.Warning($"There is no sound '{name}'.");
        return null;
    }

    /// Plays one of its takes. Place is for sounds of the world.
    public Voice Play(SoundClip clip, float volume = 1, bool loop = false, Vector2? place = null, float pitch = 1, bool mute = false) =>
        Play(null, clip, volume, loop, place, pitch, mute);

    /// The same with a voice that its owner needs no more, once that is free.
    internal Voice Play(Voice? used, SoundClip clip, float volume, bool loop, Vector2? place, float pitch, bool mute)
    {
        // Up to 2 dB softer by chance, or repeated effects sound like a machine. Music stays as it was mixed.
        float chance = clip.Bus == BusKind.Effects && !loop ? MathF.Pow(10, -random.NextSingle() / 10) : 1;
        var take = clip.Choose(random);
        var voice = used is { IsFree: true } ? used : new Voice(this);
        if (Leaving(clip) is { } before) voice.Continue(take, before);
        else voice.Begin(take, chance);
        voice.Volume = volume;
        voice.Loop = loop;
        voice.Place = place;
        voice.Pitch = pitch;
        voice.Mute = mute;
        bool drowns = Drowns(voice);
        voices.Add(voice);
        try { if (speaker != null && !drowns) voice.Start(speaker); }
        catch (Exception error) { Fail(error); }
        return voice;
    }

    /// Time still goes on after this, but the card is no longer used.
    public void Dispose()
    {
        foreach (var voice in voices) voice.Stop();
        Settle();
        speaker = null;
    }

    internal void Frame()
    {
        if (!Paused)
            foreach (var voice in voices) voice.Move(app.Clock.RealDelta);
        Settle();
        fresh = voices.Count;
    }

    internal void Tell(Voice voice)
    {
        try { voice.Tell(); }
        catch (Exception error) { Fail(error); }
    }

    /// How much of a sound reaches the listener, and from which side: -1 left to 1 right.
    internal (float Volume, float Pan) Hear(Vector2? place)
    {
        if (place is not { } at) return (1, 0);
        var way = at - Listener;
        float part = Math.Clamp((Far - way.Length()) / (Far - Near), 0, 1);
        return (part * part, Math.Clamp(way.X / Far, -0.4f, 0.4f));
    }

    internal MusicTrack OpenMusic(Take take, Fade[] layers)
    {
        var track = new MusicTrack(Array.ConvertAll(take.Clip.Layers, layer => Path.Combine(Folder, layer.File + ".ogg")), take.Samples, layers);
        mixer.Add(track);
        return track;
    }

    /// The same piece of music, stopped in this frame.
    Voice? Leaving(SoundClip clip)
    {
        if (clip.Layers.Length == 0) return null;
        foreach (var one in voices)
            if (one.IsLeaving && one.Clip.IsSamePiece(clip)) return one;
        return null;
    }

    /// Many at once are no more than a few, only louder: the rest take their time in silence.
    bool Drowns(Voice voice)
    {
        if (voice.Loop) return false;
        float heard = Hear(voice.Place).Volume;
        if (voice.Clip.IsTooSoon(app.Clock.Real, heard, random)) return true;
        if (voice.Place == null) return false;
        int louder = 0;
        for (int i = fresh; i < voices.Count && louder < AtOnce; i++)
            if (voices[i].Clip == voice.Clip && Hear(voices[i].Place).Volume >= heard) louder++;
        return louder == AtOnce;
    }

    /// Tells the card what changed, and gives back what has ended.
    void Settle()
    {
        try
        {
            foreach (var voice in voices)
                if (voice.IsPlaying) voice.Tell();
                else voice.Release();
            if (speaker != null) mixer.Frame(speaker);
        }
        catch (Exception error) { Fail(error); }
        voices.RemoveAll(static voice => !voice.IsPlaying);
    }

    /// One line, then silence: a game without sound is still a game.
    void Fail(Exception error)
    {
        if (speaker != null) Log.Warning($"There is no sound: {error.Message}");
        speaker = null;
        foreach (var voice in voices) voice.Forget();
    }

    /// "name, bus, volume, loop, samples of each take, layers, gap", with tabs between them.
    static SoundClip ReadClip(string line)
    {
        string[] cells = line.Split('\t');
        var takes = cells[4].Split(' ').Select(count => int.Parse(count, CultureInfo.InvariantCulture));
        return new(cells[0], Enum.Parse<BusKind>(cells[1]), [.. takes])
        {
            Volume = Number(cells[2]),
            Gap = Number(cells[6]),
            Loops = cells[3] == "loop",
            Layers = [.. cells[5].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadLayer)]
        };

        // "Battle.tune=1": a / after it means that it rests every second time.
        static MusicLayer ReadLayer(string text)
        {
            string[] parts = text.Split('=', '/');
            return new(parts[0], Number(parts[1]), Rests: parts.Length > 2);
        }

        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }
}
