using System.Numerics;
using SkiaSharp;

namespace Content.Sounds;

/// Pictures and figures for people without ears: each sound's wave, and below it what sounds at which pitch.
static class SoundSheet
{
    const int Width = 420, WaveHeight = 50, Height = 240, Title = 16, Columns = 4, Window = 2048;

    /// Hertz from the bottom to the top.
    const double Lowest = 40, Highest = 20000;

    public static void Draw(string folder, string target, string[] names)
    {
        var files = names.SelectMany(name => Directory.EnumerateFiles(folder, name + ".*")).Distinct().Order(StringComparer.Ordinal).ToList();
        if (files.Count == 0) throw new FaultException(folder, 0, $"there is no sound {string.Join(", ", names)}");
        int columns = Math.Min(Columns, files.Count), rows = (files.Count + columns - 1) / columns, high = Title + WaveHeight + Height;
        using var picture = new SKBitmap(columns * Width, rows * high);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.White);
        for (int i = 0; i < files.Count; i++)
        {
            var sound = SoundFile.Read(files[i]);
            var (weight, laptop) = Loudness.Body(sound);
            string name = Path.GetFileNameWithoutExtension(files[i]);
            Console.WriteLine($"{name,-30} {sound.Length / (double)Signal.Rate,6:0.00} s  loudest {Loudness.Loudest(sound),5:0.0} LUFS, whole {Loudness.Whole(sound),5:0.0}, "
                + $"peak {Signal.Decibels(sound.Peak),5:0.0} dB, weight {weight,5} ms, laptop {laptop,5:0.0} dB");
            DrawOne(picture, canvas, i % columns * Width, i / columns * high, name, sound.Middle());
        }
        using var file = File.Create(target);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    static void DrawOne(SKBitmap picture, SKCanvas canvas, int left, int top, string name, double[] sound)
    {
        using var font = new SKFont(SKTypeface.Default, 11);
        using var ink = new SKPaint { Color = new(32, 64, 128) };
        canvas.DrawText(name, left + 4, top + 12, SKTextAlign.Left, font, ink);
        double peak = Math.Max(1e-6, sound.Max(Math.Abs));
        var levels = new double[Width, Height];
        double loudest = double.MinValue;
        for (int x = 0; x < Width; x++)
        {
            int from = (int)((long)x * sound.Length / Width), to = Math.Max(from + 1, (int)((x + 1L) * sound.Length / Width));
            float middle = top + Title + WaveHeight / 2, up = (float)(sound[from..to].Max() / peak * WaveHeight / 2), down = (float)(sound[from..to].Min() / peak * WaveHeight / 2);
            canvas.DrawLine(left + x, middle - up, left + x, middle - down + 1, ink);
            var spectrum = Spectrum(sound, from);
            for (int y = 0; y < Height; y++)
            {
                double bin = Lowest * Math.Pow(Highest / Lowest, (double)y / Height) * Window / Signal.Rate, part = bin % 1;
                levels[x, y] = Signal.Decibels(spectrum[(int)bin].Magnitude * (1 - part) + spectrum[(int)bin + 1].Magnitude * part);
                loudest = Math.Max(loudest, levels[x, y]);
            }
        }
        for (int x = 0; x < Width - 4; x++)
            for (int y = 0; y < Height; y++)
                picture.SetPixel(left + x, top + Title + WaveHeight + Height - 1 - y, Colour((levels[x, y] - loudest) / 80 + 1));
    }

    static Complex[] Spectrum(double[] sound, int middle)
    {
        var part = new Complex[Window];
        for (int i = 0; i < Window; i++)
            if (middle - Window / 2 + i is var at && at >= 0 && at < sound.Length)
                part[i] = sound[at] * (0.5 - 0.5 * Math.Cos(2 * Math.PI * i / Window));
        Fourier.Transform(part);
        return part;
    }

    /// From black over red to white.
    static SKColor Colour(double level)
    {
        level = Math.Clamp(level, 0, 1);
        return new((byte)(255 * Math.Min(1, level * 1.6)), (byte)(255 * Math.Pow(level, 2.5)), (byte)(255 * (level < 0.5 ? level * 0.8 : Math.Max(0.4 - (level - 0.5), (level - 0.8) * 5))));
    }
}
