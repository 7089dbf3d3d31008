using System.Globalization;

namespace Engine;

/// The colours that art and interface share: a name and a number from 0, the line colour, to 3, the light one.
public sealed class Palette
{
    readonly Dictionary<string, Colour> colours = new() { ["white"] = Colour.White, ["black"] = Colour.Black, ["clear"] = Colour.Clear };

    /// Of the built content. Without it only white, black, clear and hexadecimal colours are known.
    public static Palette Load(string content)
    {
        string file = Path.Combine(content, "art", "palette.txt");
        return Read(content != "" && File.Exists(file) ? File.ReadLines(file) : []);
    }

    /// Lines of a name and one to four colours; // begins a comment.
    public static Palette Read(IEnumerable<string> lines)
    {
        var palette = new Palette();
        foreach (string line in lines)
        {
            int comment = line.IndexOf("//", StringComparison.Ordinal);
            var words = (comment < 0 ? line : line[..comment]).Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            for (int i = 1; i < words.Length; i++)
                palette.colours[words.Length == 2 ? words[0] : words[0] + (i - 1)] = Colour.FromHex(words[i]);
        }
        return palette;
    }

    /// "amber2", "night1/60" for 60 %, "#FFB730".
    public bool TryFind(string text, out Colour colour)
    {
        int slash = text.IndexOf('/');
        float percent = 100;
        colour = default;
        if (slash >= 0 && !float.TryParse(text.AsSpan(slash + 1), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out percent)) return false;
        string name = slash < 0 ? text : text[..slash];
        if (name.StartsWith('#'))
        {
            if (name.Length is not (7 or 9) || !uint.TryParse(name.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out _)) return false;
            colour = Colour.FromHex(name);
        }
        else if (!colours.TryGetValue(name, out colour)) return false;
        colour = colour.Fade(percent / 100);
        return true;
    }
}
