/*
 * Renders one player's events and adds them to a signal. Play walks the events in order of beat,
 * which the caller must have sorted; with a slur Phrase renders a run of touching notes as one
 * sound, otherwise Single renders or reuses one note. Add then mixes the result in at its place.
 * Timing, force and takes draw from one shared chance, so another order of calls changes what
 * follows.
 */
namespace Content.Sounds;

/// One player of a score with an instrument.
sealed class Player(Score score, Patch patch, List<Event> events)
{
    /// <summary>
    /// Not all are read here: low and high serve PartReader, room serves Performance.
    /// </summary>
    public static readonly string[] Options = ["low", "high", "tune", "pan", "room", "loose", "late", "slur", "choke"];

    readonly Chance chance = new((uint)Shared.StableHash.Of(patch.Name));
    /// <summary>
    /// Sounds are shared between notes, so whoever gets one may only read it.
    /// </summary>
    readonly Dictionary<(int Pitch, double Force, int Length, int Take), Signal> known = [];

    /// Seconds: how uneven, how far behind the beat, how slow from note to note where they touch.
    readonly double loose = patch.Number("loose", 6) / 1000, late = patch.Number("late", 0) / 1000, slur = patch.Number("slur", 0);
    readonly double pan = patch.Number("pan", 0);
    readonly bool isChoked = patch.Has("choke");

    /// Adds all that it plays to silence.
    public void Play(Signal sum)
    {
        double drift = 0;
        for (int i = 0; i < events.Count; i++)
        {
            var now = events[i];
            drift = drift * 0.85 + chance.Normal() * loose * 0.5; // people hurry and drag in waves
            int from = Math.Max(0, Signal.Samples(score.Time(now.Beat) + late + drift));
            double force = Force(now);
            double[]? breath = null;
            Signal sound;
            // Phrase sets i to the last note it used, so the loop and the cut below go on with the
            // one after.
            if (slur > 0) (sound, breath, i) = Phrase(i, force);
            else sound = Single(now, force);
            // Without choke the cut lies past the end of the sum and has no effect.
            int cut = isChoked && i + 1 < events.Count ? Signal.Samples(score.Time(events[i + 1].Beat)) - from : sum.Length;
            Add(sum, sound, from, cut, Math.Pow(force, 1.4), breath);
        }
        // Filters the whole sum at once, so it must hold nothing else yet.
        sum.Each(static side => Filter.Apply(side, "hp", 28));
    }

    /// The ear expects the first beat to be the heaviest.
    double Force(Event now)
    {
        double weight = now.Beat % score.Beats < 0.01 ? 1.06 : now.Beat % 1 < 0.01 ? 1 : 0.92;
        // Twelfths let notes of nearly equal force share a sound; the least, 0.05, becomes 1/12
        // and not 0.
        return Math.Round(Math.Clamp(now.Force * weight * (1 + 0.05 * chance.Normal()), 0.05, 1) * 12) / 12;
    }

    /// One of three takes of each note: the first one is twice as frequent.
    Signal Single(Event now, double force)
    {
        double seconds = score.Time(now.Beat + now.Length) - score.Time(now.Beat);
        int take = Math.Max(0, (int)(chance.Next() * 4) - 1);
        // Length counts in fiftieths of a second: 0.50 and 0.51 both give 25 and share the sound
        // rendered first.
        var key = (now.Pitch, force, (int)(seconds * 50), take);
        if (known.TryGetValue(key, out var sound)) return sound;
        return known[key] = patch.Play(new(Hertz(now.Pitch), force, seconds, new((uint)(now.Pitch * 97 + take * 7 + 1))));
    }

    /// Notes that touch are one breath: the pitch slides, and the tongue dips the sound for an instant at each.
    (Signal Sound, double[] Breath, int Last) Phrase(int first, double force)
    {
        int last = first;
        while (last + 1 < events.Count && Math.Abs(events[last + 1].Beat - events[last].Beat - events[last].Length) < 0.01) last++;
        double start = score.Time(events[first].Beat), seconds = score.Time(events[last].Beat + events[last].Length) - start;
        double[] pitch = new double[Signal.Samples(seconds + 0.6)], breath = new double[pitch.Length];
        // Pitch slides in octaves; after slur seconds e^-3, about 5 % of the interval, is left.
        double at = Math.Log2(Hertz(events[first].Pitch)), air = 1, slide = 1 - Math.Exp(-3 / (slur * Signal.Rate)), quick = 1 - Math.Exp(-1 / (0.014 * Signal.Rate));
        for (int k = first, i = 0; k <= last; k++)
        {
            // Relative to the first note, because Play scales the whole phrase by that one's
            // force.
            double target = Math.Log2(Hertz(events[k].Pitch)), strength = Math.Pow(events[k].Force / events[first].Force, 1.4);
            int tongue = k == first ? 0 : i + Signal.Samples(0.018);
            for (int end = k == last ? pitch.Length : Signal.Samples(score.Time(events[k + 1].Beat) - start); i < end; i++)
            {
                if (Math.Abs(target - at) > 1e-7) at += (target - at) * slide;
                pitch[i] = Math.Pow(2, at);
                breath[i] = air += ((i < tongue ? 0.45 : 1) * strength - air) * quick;
            }
        }
        var note = new Note(pitch[0], force, seconds, new((uint)(first * 131 + 7))) { Path = pitch };
        return (patch.Play(note), breath, last);
    }

    void Add(Signal sum, Signal sound, int from, int cut, double force, double[]? breath)
    {
        const int fade = 900;
        // Equal power: the squares add up to the same at any pan from -1 to 1; beyond that the
        // root fails.
        double left = force * Math.Sqrt(1 - pan), right = force * Math.Sqrt(1 + pan);
        for (int i = 0, end = Math.Min(Math.Min(sound.Length, sum.Length - from), cut + fade); i < end; i++)
        {
            // Past the cut the gain falls in a line: 450 samples on, it is half.
            double gain = (i < cut ? 1 : 1 - (i - cut) / (double)fade) * (breath == null ? 1 : breath[Math.Min(i, breath.Length - 1)]);
            sum.Left[from + i] += sound.Left[i] * gain * left;
            sum.Right[from + i] += sound.Right[i] * gain * right;
        }
    }

    static double Hertz(int pitch) => 440 * Math.Pow(2, (pitch - 69) / 12.0);
}
