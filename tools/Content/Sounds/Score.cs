using System.Globalization;
using System.Text.RegularExpressions;

namespace Content.Sounds;

/// A note as it is played. Beats count from the beginning of the piece; force is 0 to 1; middle C is 60.
sealed record Event(string Player, double Beat, double Length, int Pitch, double Force, int Line);

/// A piece of music as text. "song" gives its name, tempo, beats in a bar, swing, level and room; "mix" how loud each player
/// is; "layer" who can be faded in alone; "also" another name for the piece with other layers up; "part" the chords and a line for each
/// player, where short lines repeat and like=A takes over what A has; "order" strings the parts together.
sealed partial class Score
{
    sealed record Part(int Bars, Dictionary<string, (string Text, int Line)> Lines);

    readonly Dictionary<string, Part> parts = [];
    readonly List<(double Start, Part Part)> order = [];
    readonly List<(double Beat, Chord Chord)> harmony = [];
    readonly double tempo, swing;

    public string Name { get; }
    public int Line { get; }
    public string Bus { get; }
    public Room Room { get; }

    /// LUFS of the whole piece.
    public double Level { get; }
    public int Beats { get; }
    public bool Loops { get; }
    public int Bars { get; private set; }

    /// Decibels of each player.
    public Dictionary<string, double> Mix { get; } = [];

    /// Layers beside "base": their volume at the start, whether they rest every second time round, and who plays in them.
    public List<(string Name, double Volume, bool Rests, string[] Players)> Layers { get; } = [];

    /// Other clips of the same piece, with other volumes for its layers.
    public List<(string Name, Dictionary<string, double> Volumes)> Others { get; } = [];

    public List<Event> Events { get; } = [];
    public IReadOnlyDictionary<string, Patch> Band { get; }

    public IEnumerable<string> Players => Events.Select(one => one.Player).Distinct();

    public double Seconds => Time(Bars * Beats);

    public Score(IEnumerable<string> lines, IReadOnlyDictionary<string, Patch> band)
    {
        Band = band;
        var text = Patch.Plain(lines).ToList();
        if (text.Count == 0) throw new FaultyTextException(1, "expected a song");
        var song = new Words(text[0].Text, text[0].Line);
        if (song.Next("song") != "song") throw song.Fault("expected 'song' and its name first");
        (Name, Line) = (song.Next("a name"), song.Line);
        (tempo, swing, Level) = (song.Number("tempo", 100), song.Number("swing", 0.5), song.Number("level", -24));
        (Beats, Loops, Bus) = ((int)song.Number("beats", 4), song.Text("once", "") == "", song.Text("bus", "Music"));
        string room = song.Text("room", "stage");
        Room = Room.Find(room) ?? throw song.Fault($"expected one of the rooms {Room.Names} instead of '{room}'");
        song.End();
        Part? part = null;
        foreach (var (line, number) in text.Skip(1))
            if (!char.IsWhiteSpace(line[0])) part = ReadLine(new(line, number)) ?? part;
            else if (part == null) throw new FaultyTextException(number, "expected a part before its lines");
            else ReadPlayer(part, line.Trim(), number);
        // All chords first: a line may lead into the next one.
        foreach (var (start, played) in order) AddChords(start, played);
        var readers = new Dictionary<string, PartReader>();
        foreach (var (start, played) in order)
            foreach (var (player, (notes, number)) in played.Lines)
            {
                if (player == "chords" || notes == ".") continue;
                if (!readers.TryGetValue(player, out var reader)) reader = readers[player] = new(this, Band[player]);
                reader.Line = number;
                Play(reader, notes, start, played.Bars);
            }
        if (Events.Count == 0) throw song.Fault("expected an order of parts in which someone plays");
    }

    /// Seconds of a beat. With a swing of .6 the second half of a beat begins at .6 of it.
    public double Time(double beat)
    {
        double whole = Math.Floor(beat), part = beat - whole;
        return (whole + (part < 0.5 ? part * 2 * swing : swing + (part - 0.5) * 2 * (1 - swing))) * 60 / tempo;
    }

    public Chord ChordAt(double beat) => harmony[Math.Max(0, harmony.FindLastIndex(change => change.Beat <= beat + 1e-6))].Chord;

    public Chord NextChord(double beat) => harmony[Math.Max(0, harmony.FindIndex(change => change.Beat > beat + 1e-6))].Chord;

    Part? ReadLine(Words words)
    {
        switch (words.Next("part, order, mix, layer or also"))
        {
            case "mix":
                foreach (string player in words.Names) Mix[Known(player, words)] = words.Number(player, 0);
                break;
            case "layer":
                string layer = words.Next("the name of a layer");
                double volume = words.Number("volume", 1);
                bool rests = words.Text("rests", "") != "";
                var players = new List<string>();
                while (!words.IsEmpty) players.Add(Known(words.Next("a player"), words));
                Layers.Add((layer, volume, rests, [.. players]));
                break;
            case "also":
                Others.Add((words.Next("a name"), Layers.ToDictionary(one => one.Name, one => words.Number(one.Name, one.Volume))));
                break;
            case "part":
                string name = words.Next("the name of a part"), like = words.Text("like", "");
                if (like != "" && !parts.ContainsKey(like)) throw words.Fault($"there is no part '{like}' before this");
                int bars = (int)words.Number("bars", like == "" ? 8 : parts[like].Bars);
                words.End();
                return parts[name] = new(bars, like == "" ? [] : new(parts[like].Lines));
            case "order":
                while (!words.IsEmpty) Perform(words.Next("a part"), words);
                break;
            default:
                throw words.Fault("expected part, order, mix, layer or also");
        }
        words.End();
        return null;
    }

    void ReadPlayer(Part part, string line, int number)
    {
        string[] halves = line.Split(' ', 2);
        if (halves.Length < 2) throw new FaultyTextException(number, $"expected what '{line}' plays");
        if (halves[0] != "chords") Known(halves[0], new("", number));
        part.Lines[halves[0]] = (halves[1].Trim(), number);
    }

    void Perform(string name, Words words)
    {
        if (!parts.TryGetValue(name, out var part)) throw words.Fault($"there is no part '{name}'");
        if (!part.Lines.ContainsKey("chords")) throw words.Fault($"part '{name}' has no chords");
        order.Add((Bars * Beats, part));
        Bars += part.Bars;
    }

    void AddChords(double start, Part part)
    {
        var (text, line) = part.Lines["chords"];
        string[] cells = text.Split('|');
        for (int bar = 0; bar < part.Bars; bar++)
        {
            string[] changes = cells[bar % cells.Length].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (changes.Length == 0) throw new FaultyTextException(line, "expected a chord in every bar");
            for (int i = 0; i < changes.Length; i++) harmony.Add((start + (bar + (double)i / changes.Length) * Beats, new(changes[i], line)));
        }
    }

    /// "@.5>.8" at the beginning is the force from the first bar to the last.
    void Play(PartReader reader, string text, double start, int bars)
    {
        var force = Force().Match(text);
        double from = force.Success ? double.Parse(force.Groups[1].Value, CultureInfo.InvariantCulture) : 0.7;
        double to = force.Groups[2].Success ? double.Parse(force.Groups[2].Value, CultureInfo.InvariantCulture) : from;
        string[] cells = text[force.Length..].Split('|');
        for (int bar = 0; bar < bars; bar++)
            reader.Read(cells[bar % cells.Length], start + bar * Beats, Beats, from + (to - from) * bar / Math.Max(1, bars - 1));
    }

    string Known(string player, Words words) => Band.ContainsKey(player) ? player : throw words.Fault($"there is no instrument '{player}'");

    [GeneratedRegex(@"^@([\d.]+)(?:>([\d.]+))?\s+")]
    private static partial Regex Force();
}
