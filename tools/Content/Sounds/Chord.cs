using System.Text.RegularExpressions;

namespace Content.Sounds;

/// A chord by its usual name: Dm, Bb7, F#m7b5, C/E.
sealed partial class Chord
{
    /// Half steps above the root: third and fifth, then the colours.
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["dim"] = [0, 3, 6], ["aug"] = [0, 4, 8], ["sus4"] = [0, 5, 7], ["sus2"] = [0, 2, 7],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["mmaj7"] = [0, 3, 7, 11], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10], ["7sus4"] = [0, 5, 7, 10], ["7#5"] = [0, 4, 8, 10],
        ["add9"] = [0, 4, 7, 14], ["madd9"] = [0, 3, 7, 14], ["9"] = [0, 4, 7, 10, 14], ["m9"] = [0, 3, 7, 10, 14], ["7b9"] = [0, 4, 7, 10, 13],
        ["69"] = [0, 4, 7, 9, 14]
    };

    public string Name { get; }

    /// 0 is C, 11 is B.
    public int Root { get; }
    public int Bass { get; }
    public int[] Tones { get; }

    public Chord(string name, int line)
    {
        var match = Shape().Match(name);
        if (!match.Success || !kinds.TryGetValue(match.Groups[2].Value, out int[]? tones))
            throw new FaultyTextException(line, $"expected a chord such as Dm, A7 or C/E instead of '{name}'");
        (Name, Tones, Root) = (name, tones, PitchClass(match.Groups[1].Value));
        Bass = match.Groups[3].Success ? PitchClass(match.Groups[3].Value) : Root;
    }

    public bool Has(int pitch) => (Bass - pitch) % 12 == 0 || Tones.Any(tone => (Root + tone - pitch) % 12 == 0);

    /// What others play above the bass: it has the root already, and the fifth may go.
    public int[] Colours()
    {
        var heard = Tones.Length > 4 ? Tones.Skip(1) : Tones.Length > 3 ? Tones.Where(tone => tone != 7) : Tones;
        return [.. heard.Select(tone => (Root + tone) % 12).Distinct()];
    }

    /// "Eb" or "f#" as 0 to 11.
    public static int PitchClass(string note) => ("c d ef g a b".IndexOf(char.ToLowerInvariant(note[0])) + 12 + (note.Length < 2 ? 0 : note[1] == '#' ? 1 : -1)) % 12;

    [GeneratedRegex("^([A-G][b#]?)([^/]*)(?:/([A-G][b#]?))?$")]
    private static partial Regex Shape();
}
