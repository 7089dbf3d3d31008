using Content.Sounds;

namespace Content.Tests.Sounds;

/// All sounds of the game, built once and kept between runs.
public sealed class BuiltSounds
{
    public static readonly string Root = FindRoot();

    public string Folder { get; } = Path.Combine(Root, "artifacts", "tests", "sounds");
    public Report Report { get; } = new();

    public BuiltSounds() => new SoundRecipe().Build(Path.Combine(Root, "content"), Folder, Report);

    /// Each line of the index without its hash.
    internal IEnumerable<string[]> Index => File.ReadLines(Path.Combine(Folder, "index.tsv")).Skip(1).Select(line => line.Split('\t')[..^1]);

    /// All takes of an effect, or all layers of a piece.
    internal List<Signal> Read(string name)
    {
        string[] entry = Index.Single(entry => entry[0] == name);
        return entry[5] != "" ? [.. entry[5].Split(' ').Select(layer => ReadVorbis(Path.Combine(Folder, layer.Split('=')[0] + ".ogg")))]
            : [.. entry[4].Split(' ').Select((_, take) => ReadWave(Path.Combine(Folder, $"{name}.{take + 1}.wav")))];
    }

    static Signal ReadWave(string file)
    {
        byte[] bytes = File.ReadAllBytes(file);
        var samples = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, short>(bytes.AsSpan(44));
        int channels = bytes[22];
        double[] left = new double[samples.Length / channels], right = channels == 1 ? left : new double[left.Length];
        for (int i = 0; i < left.Length; i++) (left[i], right[i]) = (samples[i * channels] / 32768.0, samples[i * channels + channels - 1] / 32768.0);
        return new(left, right);
    }

    static Signal ReadVorbis(string file)
    {
        using var reader = new NVorbis.VorbisReader(file);
        float[] samples = new float[reader.TotalSamples * 2 + 8192];
        int count = 0;
        while (reader.ReadSamples(samples, count, Math.Min(samples.Length - count, 1 << 16)) is > 0 and var read) count += read;
        var signal = Signal.Silence(count / 2);
        for (int i = 0; i < signal.Length; i++) (signal.Left[i], signal.Right[i]) = (samples[i * 2], samples[i * 2 + 1]);
        return signal;
    }

    static string FindRoot()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Morvale.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
