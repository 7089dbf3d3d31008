using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Content.Sounds;

namespace Content;

/// Renders effects from patches and music from scores. What has not changed since the last time is kept.
public sealed class SoundRecipe : Recipe
{
    /// The synthesiser's own source: when it changes, everything sounds different.
    static readonly Lazy<string> synthesiser = new(static () =>
    {
        var assembly = typeof(SoundRecipe).Assembly;
        var all = new MemoryStream();
        foreach (string name in assembly.GetManifestResourceNames().Where(static name => name.StartsWith("Sounds/")).Order(StringComparer.Ordinal))
            assembly.GetManifestResourceStream(name)!.CopyTo(all);
        return Hash(all.ToArray());
    });

    public override string Name => "sounds";

    public override IEnumerable<string> Inputs(string content) =>
        Directory.EnumerateFiles(Path.Combine(content, "sounds"), "*", SearchOption.AllDirectories);

    public override void Build(string content, string results, Report report)
    {
        Directory.CreateDirectory(results);
        string index = Path.Combine(results, "index.tsv");
        var before = File.Exists(index) ? File.ReadLines(index).Skip(1).Select(Entry.Read).ToDictionary(entry => entry.Name) : [];
        var entries = new ConcurrentDictionary<string, Entry>();
        var jobs = Effects(content, report).ToList();
        foreach (var twins in jobs.GroupBy(job => job.Name).Where(group => group.Count() > 1))
            report.Add(twins.Last().File, twins.Last().Line, $"there is another '{twins.Key}'");
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), job =>
        {
            string hash = Hash(Encoding.UTF8.GetBytes(synthesiser.Value + job.Source));
            try
            {
                if (!before.TryGetValue(job.Name, out var entry) || entry.Hash != hash) entry = job.Make(results) with { Hash = hash };
                entries[job.Name] = entry;
            }
            catch (FaultyTextException fault) { report.Add(job.File, fault.Line, fault.Message); }
        });
        foreach (string file in Directory.EnumerateFiles(results))
            if (file != index && !entries.ContainsKey(Path.GetFileName(file).Split('.')[0])) File.Delete(file);
        File.WriteAllLines(index, entries.Values.OrderBy(entry => entry.Name, StringComparer.Ordinal).Select(entry => entry.ToString()).Prepend(Entry.Head));
    }

    static IEnumerable<Job> Effects(string content, Report report)
    {
        foreach (string path in Directory.EnumerateFiles(Path.Combine(content, "sounds"), "*.txt").Order(StringComparer.Ordinal))
            foreach (var patch in Patch.ReadAll(File.ReadLines(path), (line, what) => report.Add(path, line, what)))
                yield return new(path, patch.Line, patch.Name, patch.Source, results => MakeEffect(patch, results));
    }

    static Entry MakeEffect(Patch patch, string results)
    {
        int takes = (int)patch.Number("takes", 1);
        var samples = new int[takes];
        for (int take = 1; take <= takes; take++)
        {
            var signal = Effect.Render(patch, take);
            samples[take - 1] = signal.Length;
            File.WriteAllBytes(Path.Combine(results, $"{patch.Name}.{take}.wav"), WaveFile.Write(signal));
        }
        return new(patch.Name, patch.Text("bus", "Effects"), patch.Text("volume", "1"), patch.Has("loop"), string.Join(' ', samples), "", "");
    }

    static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes))[..16];

    /// A sound to be made, and where it is written down.
    sealed record Job(string File, int Line, string Name, string Source, Func<string, Entry> Make);

    /// A line of the index. Takes are in samples; layers are of music, each with its volume at the start.
    sealed record Entry(string Name, string Bus, string Volume, bool Loop, string Takes, string Layers, string Hash)
    {
        public const string Head = "name\tbus\tvolume\tloop\ttakes\tlayers\thash";

        public static Entry Read(string line)
        {
            string[] cells = line.Split('\t');
            return new(cells[0], cells[1], cells[2], cells[3] == "loop", cells[4], cells[5], cells[6]);
        }

        public override string ToString() => $"{Name}\t{Bus}\t{Volume}\t{(Loop ? "loop" : "once")}\t{Takes}\t{Layers}\t{Hash}";
    }
}
