namespace Content.Sounds;

/// 16 bits, with dither.
static class WaveFile
{
    public static byte[] Write(Signal signal)
    {
        short channels = (short)(signal.IsMono ? 1 : 2);
        int size = signal.Length * 2 * channels;
        var memory = new MemoryStream(44 + size);
        using var file = new BinaryWriter(memory);
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write(channels);
        file.Write(Signal.Rate);
        file.Write(Signal.Rate * 2 * channels);
        file.Write((short)(2 * channels));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
        var chance = new Chance(7);
        for (int i = 0; i < signal.Length; i++)
        {
            file.Write(Round(signal.Left[i]));
            if (channels == 2) file.Write(Round(signal.Right[i]));
        }
        return memory.ToArray();

        short Round(double value)
        {
            double noise = value == 0 ? 0 : chance.Next() - chance.Next();
            return (short)Math.Clamp(Math.Round(value * short.MaxValue + noise), short.MinValue, short.MaxValue);
        }
    }
}
