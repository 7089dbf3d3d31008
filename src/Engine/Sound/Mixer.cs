using System.Runtime.InteropServices;

namespace Engine;

/// Adds up the music and keeps the card's stream fed.
sealed class Mixer
{
    /// 25 blocks a second; five wait, so that a slow frame is not heard.
    public const int Block = Sounds.Rate / 25;
    const int Ahead = 5;

    readonly List<MusicTrack> tracks = [];
    readonly float[] sum = new float[Block * 2];
    readonly short[] block = new short[Block * 2];

    public void Add(MusicTrack track) => tracks.Add(track);

    public void Frame(ISpeaker speaker)
    {
        for (int waiting = speaker.Waiting; waiting < Ahead && tracks.Count > 0; waiting++)
        {
            Array.Clear(sum);
            for (int i = tracks.Count - 1; i >= 0; i--)
            {
                tracks[i].AddTo(sum);
                if (tracks[i].Error is { } error) Log.Error("Music could not be decoded", error);
                if (tracks[i].IsOver || tracks[i].Error != null) tracks.RemoveAt(i);
            }
            for (int i = 0; i < sum.Length; i++) block[i] = (short)Math.Clamp(sum[i] * short.MaxValue, short.MinValue, short.MaxValue);
            speaker.Stream(MemoryMarshal.AsBytes(block.AsSpan()));
        }
    }
}
