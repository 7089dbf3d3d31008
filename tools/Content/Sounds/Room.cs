using System.Collections.Concurrent;
using System.Numerics;

namespace Content.Sounds;

/// Reverberation: the first reflections of a room with real measures, then noise that dies away at its own speed in each
/// octave. Nothing rings, and each place keeps its sound.
sealed class Room
{
    static readonly Dictionary<string, Room> places = new()
    {
        ["box"] = new(1.9, 1.4, 2.2, 0.18, 0.5, 1),       // a cupboard, a machine: for the interface
        ["ward"] = new(6.5, 5, 3.1, 0.55, 0.45, 0.8),     // plaster, with beds
        ["corridor"] = new(22, 2.6, 3.1, 1.3, 0.4, 0.9),  // tiles, long and narrow
        ["stage"] = new(14, 11, 7, 1.5, 0.6, 0.45),       // for music
        ["hall"] = new(24, 17, 12, 2.8, 0.55, 0.4)        // a stairwell: sirens, storms
    };

    readonly double length, width, height, ring, dull, early;
    readonly Lazy<Signal> answer;
    readonly ConcurrentDictionary<int, Complex[]> spectra = [];

    /// Metres, the seconds of its ring, how much sooner the treble is gone, and the part of the first reflections.
    Room(double length, double width, double height, double ring, double dull, double early)
    {
        this.length = length;
        this.width = width;
        this.height = height;
        this.ring = ring;
        this.dull = dull;
        this.early = early;
        answer = new(() =>
        {
            var chance = new Chance((uint)(length * 100));
            return new(Answer(-0.1, chance), Answer(0.1, chance));
        });
    }

    public static Room? Find(string name) => places.GetValueOrDefault(name);

    public static string Names => string.Join(", ", places.Keys);

    /// What comes back from the walls. The left ear is the real part and the right one the imaginary part: one transform
    /// there and one back for both.
    public Signal Reverberate(double[] dry)
    {
        int tail = answer.Value.Length, size = 1 << 12;
        while (size < tail * 3 && size < (dry.Length + tail) * 2) size <<= 1;
        int piece = size - tail;
        var room = spectra.GetOrAdd(size, Transform);
        var wet = Signal.Silence(dry.Length + tail);
        for (int from = 0; from < dry.Length; from += piece)
        {
            var part = new Complex[size];
            for (int i = 0, end = Math.Min(piece, dry.Length - from); i < end; i++) part[i] = dry[from + i];
            Fourier.Transform(part);
            for (int i = 0; i < size; i++) part[i] *= room[i];
            Fourier.Invert(part);
            for (int i = 0, end = Math.Min(size, wet.Length - from); i < end; i++)
            {
                wet.Left[from + i] += part[i].Real;
                wet.Right[from + i] += part[i].Imaginary;
            }
        }
        return wet;
    }

    Complex[] Transform(int size)
    {
        var (left, right) = answer.Value;
        var room = new Complex[size];
        for (int i = 0; i < left.Length; i++) room[i] = new(left[i], right[i]);
        Fourier.Transform(room);
        return room;
    }

    /// What one ear hears of a clap, so many metres beside the middle of the head.
    double[] Answer(double ear, Chance chance)
    {
        int samples = Signal.Samples(ring * 1.2 + 0.05);
        double[] late = Tail(samples, chance), first = Reflections(samples, ear);
        double lateGain = 0.7 / Energy(late), firstGain = 0.7 * early / Energy(first);
        for (int i = 0; i < samples; i++) late[i] = late[i] * lateGain + first[i] * firstGain;
        Filter.Apply(late, "hp", 120);
        return late;
    }

    double[] Tail(int samples, Chance chance)
    {
        var sum = new double[samples];
        for (double hertz = 62.5; hertz < 17000; hertz *= 2)
        {
            var band = Tones.Noise("white", samples, null, chance);
            Filter.Apply(band, "bp", hertz, 1.4);
            double seconds = ring * Math.Pow(hertz / 500, hertz > 500 ? -dull : -0.12), keep = Math.Exp(-6.91 / (seconds * Signal.Rate));
            double gain = hertz < 100 ? 0.5 : 1, grown = 0.02 * Signal.Rate + length * 40;
            for (int i = 0; i < samples; i++, gain *= keep) sum[i] += band[i] * gain * Math.Min(1, i / grown);
        }
        return sum;
    }

    /// From the room's mirror images.
    double[] Reflections(int samples, double ear)
    {
        var sum = new double[samples];
        for (int a = -3; a <= 3; a++)
            for (int b = -3; b <= 3; b++)
                for (int c = -1; c <= 1; c++)
                {
                    int bounces = Math.Abs(a) + Math.Abs(b) + Math.Abs(c);
                    if (bounces is 0 or > 4) continue;
                    double x = (a + (a % 2 == 0 ? 0.37 : 0.63) - 0.58) * length - ear;
                    double y = (b + (b % 2 == 0 ? 0.71 : 0.29) - 0.31) * width;
                    double far = Math.Sqrt(x * x + y * y + c * c * height * height);
                    int at = Signal.Samples(far / 343);
                    if (at < samples) sum[at] += (1 + 0.5 * Math.Sign(ear) * x / far) * Math.Pow(-0.82, bounces) / far;
                }
        Filter.Apply(sum, "lp", 6000);
        return sum;
    }

    static double Energy(double[] x) => Math.Sqrt(x.Sum(static value => value * value));
}
