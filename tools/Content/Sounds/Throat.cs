namespace Content.Sounds;

/// Voices of people and worse: pulses of air through a mouth that moves from vowel to vowel.
static class Throat
{
    /// Resonances of the mouth in hertz. "A" is shouted, "m" hummed.
    static readonly Dictionary<char, double[]> Vowels = new()
    {
        ['a'] = [730, 1090, 2440, 3400, 4500], ['e'] = [530, 1840, 2480, 3500, 4500], ['i'] = [270, 2290, 3010, 3700, 4600],
        ['o'] = [500, 840, 2410, 3300, 4400], ['u'] = [300, 750, 2240, 3200, 4300], ['A'] = [860, 1550, 2600, 3700, 4700],
        ['m'] = [240, 1000, 2100, 3000, 4200]
    };

    public static bool CanSay(string vowels) => vowels.All(Vowels.ContainsKey);

    /// Size 1.3 is a large head; rough 1 growls; breath is the air that no cord shakes.
    public static double[] Sing(double[] hertz, string vowels, double size, double rough, double breath, Chance chance)
    {
        var sound = Cords(hertz, rough, breath, chance);
        var hiss = (double[])sound.Clone(); // the mouth's resonances alone would end at 5 kHz
        Filter.Apply(hiss, "hp", 2800);
        for (int k = 0; k < 5; k++) Resonate(sound, vowels, k, size);
        Signal.Add(sound, hiss, 0, 0.8);
        return sound;
    }

    static double[] Cords(double[] hertz, double rough, double breath, Chance chance)
    {
        var air = new double[hertz.Length];
        double phase = 0, pace = 1, strength = 1, drift = 0;
        bool odd = false;
        for (int i = 0; i < air.Length; i++)
        {
            phase += hertz[i] * pace / Signal.Rate;
            if (phase >= 1)
            {
                (phase, odd) = (phase - 1, !odd);
                drift = drift * 0.8 + chance.Normal() * 0.2;
                pace = 1 + rough * (0.16 * drift + 0.05 * chance.Normal());
                strength = 1 - rough * ((odd ? 0.45 : 0) + 0.4 * chance.Next());
            }
            double flow = phase < 0.45 ? Math.Sin(Math.PI * phase / 0.45) // opens softly and closes with a snap
                : phase < 0.6 ? -2.6 * Math.Sin(Math.PI / 2 * (phase - 0.45) / 0.15)
                : -2.6 * Math.Max(0, 1 - (phase - 0.6) / 0.015);
            air[i] = flow * strength + breath * chance.Both() * (phase < 0.6 ? 1 : 0.35);
        }
        return air;
    }

    static void Resonate(double[] x, string vowels, int k, double size)
    {
        const int step = 32; // samples between two moves of the mouth
        double a = 0, b = 0, gain = 0, one = 0, two = 0;
        for (int i = 0; i < x.Length; i++)
        {
            if (i % step == 0)
            {
                double way = (vowels.Length - 1) * (double)i / x.Length;
                int from = (int)way, to = Math.Min(from + 1, vowels.Length - 1);
                way -= from;
                way *= way * (3 - 2 * way);
                double hertz = (Vowels[vowels[from]][k] * (1 - way) + Vowels[vowels[to]][k] * way) / size;
                double keep = Math.Exp(-Math.PI * (60 + 25 * k + hertz * 0.03) / Signal.Rate);
                a = 2 * keep * Math.Cos(2 * Math.PI * Math.Min(hertz, 18000) / Signal.Rate);
                b = keep * keep;
                gain = 1 - a + b;
            }
            double now = gain * x[i] + a * one - b * two;
            (two, one, x[i]) = (one, now, now);
        }
    }
}
