namespace Content.Sounds;

/// A sound as text: a line "name key=value ...", and below it, indented, its layers: "start length source | stage | stage".
/// The length "+.1" is the note's own and .1 s more. What follows a # is for the reader.
sealed class Patch
{
    readonly Dictionary<string, string> options;
    readonly List<Layer> layers = [];

    public string Name { get; }

    /// In its file, from 1.
    public int Line { get; }

    /// Everything that its sound depends on.
    public string Source { get; private set; }

    Patch(Words head, List<Patch> others)
    {
        (Name, Line) = (head.Next("a name"), head.Line);
        string like = head.Text("like", "");
        options = head.Rest();
        head.End();
        Source = string.Join(' ', options.OrderBy(option => option.Key, StringComparer.Ordinal).Prepend(new("", Name)));
        if (like == "") return;
        var other = others.Find(patch => patch.Name == like) ?? throw head.Fault($"there is no '{like}' before this");
        layers.AddRange(other.layers);
        foreach (var (option, value) in other.options) options.TryAdd(option, value);
        Source += other.Source;
    }

    /// All patches of a file. "like=name" takes over the layers of one before it, and adds its own.
    public static List<Patch> ReadAll(IEnumerable<string> lines, Action<int, string> report)
    {
        var all = new List<Patch>();
        bool lost = false, clean = true; // lost: the lines belong to a name that was not understood
        foreach (var (text, line) in Plain(lines))
            try
            {
                if (!char.IsWhiteSpace(text[0]))
                {
                    lost = true;
                    all.Add(new(new(text, line), all));
                    lost = false;
                }
                else if (!lost && all.Count == 0) throw new FaultyTextException(line, "expected a name before the first layer");
                else if (!lost) all[^1].Add(text, line);
            }
            catch (FaultyTextException fault)
            {
                report(fault.Line, fault.Message);
                clean = false;
            }
        if (clean && all.Find(patch => patch.layers.Count == 0) is { } empty) report(empty.Line, $"'{empty.Name}' has no layers");
        return all;
    }

    /// Lines without their remarks, and their numbers.
    public static IEnumerable<(string Text, int Line)> Plain(IEnumerable<string> lines) => lines
        .Select((text, index) => (Text: (text.StartsWith('#') ? "" : text.Split(" #")[0]).TrimEnd(), Line: index + 1))
        .Where(line => line.Text != "");

    public bool Has(string option) => options.ContainsKey(option);

    public string Text(string option, string otherwise) => options.GetValueOrDefault(option, otherwise);

    public double Number(string option, double otherwise) =>
        options.TryGetValue(option, out string? text) ? new Words("", Line).Number(text) : otherwise;

    /// Says which options have no meaning.
    public void Check(string[] known)
    {
        foreach (string option in options.Keys)
            if (!known.Contains(option)) throw new FaultyTextException(Line, $"'{option}=' has no meaning here");
    }

    /// Every layer at its place, exact to the sample.
    public Signal Play(Note note)
    {
        var sounds = layers.SelectMany(layer => layer.Play(note)).ToList();
        int length = sounds.Max(sound => sound.At + sound.Signal.Length);
        var sum = sounds.TrueForAll(sound => sound.Signal.IsMono) ? new Signal(new double[length]) : Signal.Silence(length);
        foreach (var (at, gain, signal) in sounds) sum.Add(signal, at, gain);
        return sum;
    }

    void Add(string text, int line)
    {
        layers.Add(new(text, line));
        Source += "\n" + text;
    }

    sealed class Layer
    {
        readonly double start, length;
        readonly bool held;
        readonly Source source;
        readonly Repeat repeat = Repeat.Once;
        readonly List<Stage> stages = [];

        public Layer(string text, int line)
        {
            string[] parts = text.Split('|', StringSplitOptions.TrimEntries);
            var head = new Words(parts[0], line);
            start = head.Number(head.Next("the start in seconds"));
            string seconds = head.Next("the length in seconds");
            held = seconds[0] == '+';
            length = head.Number(held ? seconds[1..] : seconds);
            source = Sources.Read(head);
            foreach (string part in parts[1..])
                if (part.StartsWith("bounce ") || part.StartsWith("scatter ")) repeat = Repeat.Read(new(part, line));
                else stages.Add(Stages.Read(new(part, line)));
        }

        public IEnumerable<(int At, double Gain, Signal Signal)> Play(Note note)
        {
            int samples = Signal.Samples(held ? note.Seconds + length : length);
            foreach (var (at, gain, bend) in repeat.Hits(note.Chance))
            {
                var bent = note with { Bend = bend };
                var signal = new Signal(source(samples, bent));
                foreach (var stage in stages) signal = stage(signal, bent);
                yield return (Signal.Samples(start + at), gain, signal.Each(FadeEnd));
            }
        }

        /// No click where a layer is cut off.
        static void FadeEnd(double[] side)
        {
            for (int i = 0, count = Math.Min(64, side.Length); i < count; i++) side[^(i + 1)] *= i / 64.0;
        }
    }
}
