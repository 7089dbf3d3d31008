using System.Globalization;
using System.Text;

namespace Morvale.Json;

public static partial class JsonHelper
{
    /// Lines of fields between tabs, the first with the keys, as a JSON array of objects. A line may have fewer fields than there are
    /// keys, never more.
    public static string ParseTabDelimited(string text)
    {
        string[] lines = text.Split('\n'), keys = lines[0].Split('\t', StringSplitOptions.TrimEntries);
        var json = new StringBuilder("[");
        for (int i = 1; i < lines.Length; i++)
        {
            string[] fields = lines[i].Split('\t');
            if (fields.Length > keys.Length) throw new FormatException($"Line {i + 1} has {fields.Length} fields for {keys.Length} keys.");
            json.Append(i > 1 ? ",{" : "{");
            for (int j = 0; j < fields.Length; j++)
            {
                json.Append(j > 0 ? ",\"" : "\"");
                AppendEscaped(json, keys[j]);
                json.Append("\":");
                AppendValue(json, fields[j].Trim());
            }
            json.Append('}');
        }
        return json.Append(']').ToString();
    }

    /// Whole numbers keep all their digits.
    static void AppendValue(StringBuilder json, string field)
    {
        const NumberStyles whole = NumberStyles.Integer | NumberStyles.AllowThousands, any = NumberStyles.Float | NumberStyles.AllowThousands;
        if (long.TryParse(field, whole, CultureInfo.InvariantCulture, out long integer)) json.Append(CultureInfo.InvariantCulture, $"{integer}");
        else if (double.TryParse(field, any, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number)) json.Append(CultureInfo.InvariantCulture, $"{number}");
        else if (bool.TryParse(field, out bool flag)) json.Append(flag ? "true" : "false");
        else
        {
            json.Append('"');
            AppendEscaped(json, field);
            json.Append('"');
        }
    }

    /// An escape that JSON knows stays: whoever wrote the table meant it.
    static void AppendEscaped(StringBuilder json, string text)
    {
        for (int i = 0; i < text.Length; i++)
        {
            char one = text[i];
            if (one == '\\' && IsEscape(text.AsSpan(i + 1))) json.Append(one).Append(text[++i]);
            else if (one is '"' or '\\') json.Append('\\').Append(one);
            else if (char.IsControl(one)) json.Append(CultureInfo.InvariantCulture, $"\\u{(int)one:x4}");
            else json.Append(one);
        }
    }

    static bool IsEscape(ReadOnlySpan<char> after) => after switch
    {
        ['"' or '\\' or '/' or 'b' or 'f' or 'n' or 'r' or 't', ..] => true,
        ['u', var a, var b, var c, var d, ..] => char.IsAsciiHexDigit(a) && char.IsAsciiHexDigit(b) && char.IsAsciiHexDigit(c) && char.IsAsciiHexDigit(d),
        _ => false
    };
}
