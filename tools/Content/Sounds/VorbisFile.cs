using OggVorbisEncoder;

namespace Content.Sounds;

/// Music in small. The encoder loses the first 1,024 samples and blurs the last ones, so the file begins earlier and goes on
/// longer than the piece: round the seam of a loop, into silence otherwise. Whoever reads it stops at the known length.
static class VorbisFile
{
    const int Lost = 1024, After = 4096;
    const float Quality = 0.4f;

    public static byte[] Write(Signal signal, bool loop, int serial)
    {
        float[][] samples = [Extend(signal.Left, loop), Extend(signal.Right, loop)];
        var info = VorbisInfo.InitVariableBitRate(2, Signal.Rate, Quality);
        var stream = new OggStream(serial);
        var file = new MemoryStream();
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        Flush(force: true);
        var state = ProcessingState.Create(info);
        for (int at = 0; at <= samples[0].Length; at += Lost)
        {
            if (at == samples[0].Length) state.WriteEndOfStream();
            else state.WriteData(samples, Lost, at);
            while (!stream.Finished && state.PacketOut(out var packet))
            {
                stream.PacketIn(packet);
                Flush(force: false);
            }
        }
        Flush(force: true);
        return file.ToArray();

        void Flush(bool force)
        {
            while (stream.PageOut(out var page, force))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }

    /// To a whole number of blocks.
    static float[] Extend(double[] side, bool loop)
    {
        var result = new float[(Lost + side.Length + After + Lost - 1) / Lost * Lost];
        for (int i = 0; i < result.Length; i++)
        {
            int at = i - Lost;
            if (loop) result[i] = (float)side[(at + side.Length) % side.Length];
            else if (at >= 0 && at < side.Length) result[i] = (float)side[at];
        }
        return result;
    }
}
