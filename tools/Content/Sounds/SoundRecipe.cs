using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Content.Sounds;

namespace Content;

/// Renders effects from patches and music from scores. What has not changed since the last time is kept.
public sealed class SoundRecipe : Recipe
{
    /// When the synthesiser changes, everything sounds different.
    static readonly Lazy<string> synthesiser = new(static () => Convert.ToHexStringLower(SourceCode.Hash("Sounds")));

    public override string Name => "sounds";

    public override IEnumerable<string> Inputs(string content) =>
        Directory.EnumerateFiles(Path.Combine(content, "sounds"), "*", SearchOption.AllDirectories);

    public override void Build(string content, string results, Report report)
    {
        Directory.CreateDirectory(results);
        string index = Path.Combine(results, "index.tsv");
        var before = File.Exists(index) && File.ReadLines(index).FirstOrDefault() == Entry.Head ? File.ReadLines(index).Skip(1).Select(Entry.Read).ToDictionary(entry => entry.Name) : [];
        var entries = new ConcurrentDictionary<string, Entry>();
        var jobs = Effects(content, report).Concat(Music(content, report)).OrderByDescending(job => job.Weight).ToList();
        foreach (var twin in jobs.GroupBy(job => job.Name).SelectMany(group => group.Skip(1)).ToList())
        {
            report.Add(twin.File, twin.Line, $"there is another '{twin.Name}'");
            jobs.Remove(twin);
        }
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), job =>
        {
            string hash = Hash(Encoding.UTF8.GetBytes(synthesiser.Value + job.Source));
            try
            {
                var old = before.Values.Where(entry => entry.Hash == hash).ToArray();
                foreach (var entry in old.Length > 0 ? old : job.Make(results)) entries[entry.Name] = entry with { Hash = hash };
            }
            catch (FaultyTextException fault) { report.Add(job.File, fault.Line, fault.Message); }
            catch (Exception error) { report.Add(job.File, job.Line, $"'{job.Name}' cannot be rendered: {error.Message}"); }
        });
        var files = entries.Values.SelectMany(entry => entry.Files).Append("index.tsv").ToHashSet();
        foreach (string file in Directory.EnumerateFiles(results))
            if (!files.Contains(Path.GetFileName(file))) File.Delete(file);
        File.WriteAllLines(index, entries.Values.OrderBy(entry => entry.Name, StringComparer.Ordinal).Select(entry => entry.ToString()).Prepend(Entry.Head));
    }

    /// What can be played, by the first words of the files.
    public static IEnumerable<string> Names(IEnumerable<string> files) =>
        from file in files
        from line in File.ReadLines(file)
        where line != "" && !char.IsWhiteSpace(line[0])
        let words = line.Split(' ')
        where file.EndsWith(".song") ? words[0] is "song" or "also" : !file.EndsWith("band.txt")
        select words[file.EndsWith(".song") ? 1 : 0];

    /// sounds/*.txt
    static IEnumerable<Job> Effects(string content, Report report)
    {
        foreach (string path in Directory.EnumerateFiles(Path.Combine(content, "sounds"), "*.txt").Order(StringComparer.Ordinal))
            foreach (var patch in ReadPatches(path, report))
                yield return new(path, patch.Line, patch.Name, patch.Source, 1, results => MakeEffect(patch, results));
    }

    /// None where one of them is broken.
    static List<Patch> ReadPatches(string path, Report report)
    {
        bool broken = false;
        var patches = Patch.ReadAll(File.ReadLines(path), (line, what) =>
        {
            report.Add(path, line, what);
            broken = true;
        });
        return broken ? [] : patches;
    }

    /// sounds/music: the instruments of band.txt, and a file for each piece.
    static IEnumerable<Job> Music(string content, Report report)
    {
        string folder = Path.Combine(content, "sounds", "music"), bandFile = Path.Combine(folder, "band.txt");
        if (!File.Exists(bandFile)) yield break;
        var instruments = ReadPatches(bandFile, report);
        if (instruments.Count == 0) yield break;
        try { foreach (var patch in instruments) patch.Check(Player.Options); }
        catch (FaultyTextException fault)
        {
            report.Add(bandFile, fault.Line, fault.Message);
            yield break;
        }
        var band = instruments.DistinctBy(patch => patch.Name).ToDictionary(patch => patch.Name);
        foreach (string path in Directory.EnumerateFiles(folder, "*.song").Order(StringComparer.Ordinal))
        {
            Score score;
            try { score = new(File.ReadLines(path), band); }
            catch (FaultyTextException fault)
            {
                report.Add(path, fault.Line, fault.Message);
                continue;
            }
            string source = File.ReadAllText(path) + string.Concat(score.Players.Select(player => band[player].Source));
            yield return new(path, score.Line, score.Name, source, score.Seconds, results => MakeMusic(score, results));
        }
    }

    static Entry[] MakeEffect(Patch patch, string results)
    {
        int takes = (int)patch.Number("takes", 1);
        var samples = new int[takes];
        for (int take = 1; take <= takes; take++)
        {
            var signal = Effect.Render(patch, take);
            samples[take - 1] = signal.Length;
            File.WriteAllBytes(Path.Combine(results, $"{patch.Name}.{take}.wav"), WaveFile.Write(signal));
        }
        return [new(patch.Name, patch.Text("bus", "Effects"), patch.Text("volume", "1"), patch.Has("loop"), string.Join(' ', samples), "", patch.Text("gap", "0"), "")];
    }

    /// A loop becomes a file for each layer, which the game mixes while it plays. What sounds once must start at once.
    static Entry[] MakeMusic(Score score, string results)
    {
        var layers = new Performance(score).Play();
        int length = layers[0].Signal.Length;
        if (!score.Loops)
        {
            var signal = Mastering.Trim(layers[0].Signal, 0.1);
            File.WriteAllBytes(Path.Combine(results, $"{score.Name}.1.wav"), WaveFile.Write(signal));
            return [new(score.Name, score.Bus, "1", false, $"{signal.Length}", "", "0", "")];
        }
        Parallel.For(0, layers.Count, i =>
            File.WriteAllBytes(Path.Combine(results, $"{score.Name}.{layers[i].Name}.ogg"), VorbisFile.Write(layers[i].Signal, score.Loops, serial: i + 1)));
        var volumes = score.Layers.ToDictionary(layer => layer.Name, layer => layer.Volume);
        return [.. score.Others.Prepend((score.Name, volumes)).Select(clip => new Entry(clip.Item1, score.Bus, "1", true, $"{length}", Layers(clip.Item2), "0", ""))];

        string Layers(Dictionary<string, double> volumes) => string.Join(' ', score.Layers.Select(layer =>
            string.Create(CultureInfo.InvariantCulture, $"{score.Name}.{layer.Name}={volumes[layer.Name]}{(layer.Rests ? "/" : "")}")).Prepend($"{score.Name}.base=1"));
    }

    static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..16];

    /// A sound to be made, and where it is written down. The heaviest go first, or one of them keeps all others waiting.
    sealed record Job(string File, int Line, string Name, string Source, double Weight, Func<string, Entry[]> Make);

    /// A line of the index. Takes are in samples; layers are of music, each with its volume at the start; the gap is in seconds.
    sealed record Entry(string Name, string Bus, string Volume, bool Loop, string Takes, string Layers, string Gap, string Hash)
    {
        public const string Head = "name\tbus\tvolume\tloop\ttakes\tlayers\tgap\thash";

        public IEnumerable<string> Files => Layers == "" ? Takes.Split(' ').Select((_, i) => $"{Name}.{i + 1}.wav")
            : Layers.Split(' ').Select(layer => layer.Split('=')[0] + ".ogg");

        public static Entry Read(string line)
        {
            string[] cells = line.Split('\t');
            return new(cells[0], cells[1], cells[2], cells[3] == "loop", cells[4], cells[5], cells[6], cells[7]);
        }

        public override string ToString() => $"{Name}\t{Bus}\t{Volume}\t{(Loop ? "loop" : "once")}\t{Takes}\t{Layers}\t{Gap}\t{Hash}";
    }
}
