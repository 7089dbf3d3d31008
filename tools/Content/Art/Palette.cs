using System.Text.RegularExpressions;

namespace Content;

/// The colours of the game: ramps of line, shade, mid and light.
public sealed partial class Palette
{
    readonly Dictionary<string, string[]> ramps = [];

    /// Lines of a name and one or four colours: "mint #1F5A66 #4FA99E #8ADCC0 #D2FBDD".
    public Palette(string file)
    {
        int line = 0;
        foreach (string text in File.ReadLines(file))
        {
            line++;
            string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith("//")) continue;
            string[] ramp = words.Skip(1).TakeWhile(word => HexColour().IsMatch(word)).ToArray();
            if (ramp.Length is not (1 or 4)) throw new FaultException(file, line, $"'{words[0]}' needs one colour or four");
            ramps[words[0]] = ramp;
        }
    }

    /// Its four colours, for shading.
    public string[]? Ramp(string name) => ramps.GetValueOrDefault(name) is { Length: 4 } ramp ? ramp : null;

    /// "mint1" is the second colour of mint, "mint" its mid.
    public string? Find(string token)
    {
        int digit = char.IsAsciiDigit(token[^1]) ? token[^1] - '0' : 2;
        var ramp = ramps.GetValueOrDefault(token.TrimEnd("0123456789".ToCharArray()));
        return ramp == null ? null : ramp.Length == 1 ? ramp[0] : digit < 4 ? ramp[digit] : null;
    }

    [GeneratedRegex("^#[0-9A-Fa-f]{6}$")]
    private static partial Regex HexColour();
}
