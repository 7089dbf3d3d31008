using System.Text.RegularExpressions;

namespace Content.Sounds;

/// Reads one player's bars. A bar is cut into as many equal steps as it has words, and [a b] cuts a step again. c#5 is a
/// note, a4+c5 two; 1 3 5 7 8 9 are tones of the chord of the moment, ' an octave up and , one down; * is the whole chord, by
/// the shortest way from the last; ^ is a half step beside the next bass; x is a drum; - goes on, . rests; ! is louder, ? softer.
sealed partial class PartReader(Score score, Patch player)
{
    readonly int low = (int)player.Number("low", 48), high = (int)player.Number("high", 72);
    readonly List<int> held = [];
    int[] chord = [];
    int bass, last;

    /// Where in the file it reads, for messages.
    public int Line { get; set; }

    public void Read(string text, double at, double length, double force)
    {
        var words = Word().Matches(text);
        double step = length / words.Count;
        foreach (Match match in words)
        {
            string word = match.Value;
            if (word[0] == '[') Read(word[1..^1], at, step, force);
            else if (word == "-")
                foreach (int k in held) score.Events[k] = score.Events[k] with { Length = at + step - score.Events[k].Beat };
            else
            {
                held.Clear();
                if (word != ".") Play(word, at, step, force);
            }
            at += step;
        }
    }

    void Play(string word, double at, double step, double force)
    {
        force += 0.2 * word.Count(c => c == '!') - 0.22 * word.Count(c => c == '?');
        foreach (int pitch in Pitches(word.Trim('!', '?'), at))
        {
            held.Add(score.Events.Count);
            score.Events.Add(new(player.Name, at, step, pitch, Math.Clamp(force, 0.05, 1), Line));
            last = pitch;
        }
    }

    int[] Pitches(string word, double beat)
    {
        var now = score.ChordAt(beat);
        if (word == "x") return [60];
        if (word == "*") return chord = Lead(now);
        if (word == "^")
        {
            int next = Above(score.NextChord(beat).Bass);
            return [next + (last > next ? 1 : -1)];
        }
        if (char.IsDigit(word[0])) return [Tone(word, now)];
        return [.. word.Split('+').Select(note => NoteName().IsMatch(note) ? Chord.PitchClass(note[..^1]) + 12 * (note[^1] - '0' + 1)
            : throw new FaultyTextException(Line, $"expected a note such as c#5 instead of '{note}'"))];
    }

    int Tone(string word, Chord now)
    {
        int Colour(int k, int otherwise) => now.Tones.Length > k ? now.Tones[k] : otherwise;
        int pitch = word[0] switch
        {
            '1' => Above(now.Bass),
            '3' => Above(now.Root) + now.Tones[1],
            '5' => Above(now.Root) + now.Tones[2],
            '7' => Above(now.Root) + Colour(3, 12),
            '8' => Above(now.Root) + 12,
            '9' => Above(now.Root) + Colour(4, 14),
            _ => throw new FaultyTextException(Line, $"expected 1 3 5 7 8 or 9 instead of '{word}'")
        };
        pitch += 12 * (word.Count(c => c == '\'') - word.Count(c => c == ','));
        return pitch < low ? pitch + 12 : pitch > high ? pitch - 12 : pitch;
    }

    int Above(int pitchClass) => low + (pitchClass - low + 120) % 12;

    /// Of all positions in the player's range, the one whose voices move least, and whose top does not march with the bass.
    int[] Lead(Chord now)
    {
        int[] classes = now.Colours(), best = [];
        double least = double.MaxValue;
        for (int bottom = low; bottom <= high; bottom++)
        {
            int[] voices = [.. classes.Select(one => bottom + (one - bottom + 120) % 12).Order()];
            if (voices[0] != bottom || voices[^1] > high) continue;
            double cost = 0.15 * Math.Abs(voices.Average() - (low + high) / 2.0);
            if (chord.Length > 0)
            {
                cost += voices.Sum(pitch => chord.Min(old => Math.Abs(pitch - old))) + chord.Sum(old => voices.Min(pitch => Math.Abs(pitch - old)));
                int apart = (chord[^1] - bass + 120) % 12;
                if (apart is 0 or 7 && chord[^1] != voices[^1] && (voices[^1] - now.Bass + 120) % 12 == apart) cost += 14;
            }
            if (cost < least) (best, least) = (voices, cost);
        }
        bass = now.Bass;
        return best;
    }

    [GeneratedRegex(@"\[(?:[^\[\]]|\[[^\]]*\])*\]|\S+")]
    private static partial Regex Word();

    [GeneratedRegex(@"^[a-g][b#]?\d$")]
    private static partial Regex NoteName();
}
