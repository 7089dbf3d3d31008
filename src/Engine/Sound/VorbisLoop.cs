using NVorbis;

namespace Engine;

/// A Vorbis file that goes round and round, exact to the sample. A decoder starts with silence or an echo of what came
/// before, so the file goes on past its length and each round starts with a fresh reader.
sealed class VorbisLoop(string path, int length) : IDisposable
{
    readonly byte[] bytes = File.ReadAllBytes(path);
    VorbisReader? reader;
    int at;

    /// Fills left and right in turn. What comes after the end of a piece that does not loop is silence.
    public void Read(float[] samples, bool loop)
    {
        for (int done = 0; done < samples.Length;)
        {
            if (at == length && !loop) { Array.Clear(samples, done, samples.Length - done); return; }
            if (at == length || reader == null) Rewind();
            int wanted = Math.Min(samples.Length - done, (length - at) * 2), read = reader!.ReadSamples(samples, done, wanted);
            if (read <= 0) throw new EndOfStreamException($"'{path}' ends after {at} of {length} samples.");
            (done, at) = (done + read, at + read / 2);
        }
    }

    public void Dispose() => reader?.Dispose();

    void Rewind()
    {
        reader?.Dispose();
        reader = new(new MemoryStream(bytes), closeOnDispose: true);
        at = 0;
    }
}
