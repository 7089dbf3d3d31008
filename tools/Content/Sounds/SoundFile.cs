using System.Runtime.InteropServices;

namespace Content.Sounds;

/// Reads what was built, to look at it.
static class SoundFile
{
    public static Signal Read(string path) => path.EndsWith(".wav") ? ReadWave(File.ReadAllBytes(path)) : ReadVorbis(path);

    static Signal ReadWave(byte[] bytes)
    {
        const int header = 44, channels = 22;
        var samples = MemoryMarshal.Cast<byte, short>(bytes.AsSpan(header));
        int sides = bytes[channels];
        double[] left = new double[samples.Length / sides], right = sides == 1 ? left : new double[left.Length];
        for (int i = 0; i < left.Length; i++) (left[i], right[i]) = (samples[i * sides] / 32768.0, samples[i * sides + sides - 1] / 32768.0);
        return new(left, right);
    }

    static Signal ReadVorbis(string path)
    {
        using var reader = new NVorbis.VorbisReader(path);
        var samples = new float[reader.TotalSamples * 2 + 8192];
        int count = 0;
        while (reader.ReadSamples(samples, count, Math.Min(samples.Length - count, 1 << 16)) is > 0 and var read) count += read;
        var signal = Signal.Silence(count / 2);
        for (int i = 0; i < signal.Length; i++) (signal.Left[i], signal.Right[i]) = (samples[i * 2], samples[i * 2 + 1]);
        return signal;
    }
}
