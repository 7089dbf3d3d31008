using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Shared;

/// What players may call themselves. Both sides ask: others read the name, and it stands in texts with markup.
public static partial class Nickname
{
    /// In UTF-16 units.
    public const int MaxLength = 12;

    /// Why a name without spaces around it can't be had: the key of the text that says so, and what must go. None when it can.
    public static (string Key, string Part)? FaultOf(string name, Func<string, string?> findForbidden)
    {
        if (name == "") return ("NICKNAME_REQUIRE_INPUT", "");
        if (name.Length > MaxLength) return ("NICKNAME_COND_1", "");
        if (Space().IsMatch(name) || name.EnumerateRunes().Any(IsUnseen)) return ("NICKNAME_COND_2", "");
        if (Sign().Match(name) is { Success: true } sign) return ("NICKNAME_COND_3", sign.Value);
        if (Pictograph().Match(name) is { Success: true } pictograph) return ("NICKNAME_COND_3", pictograph.Value);
        return findForbidden(name) is { } word ? ("NICKNAME_COND_4", word) : null;
    }

    /// Of a list with tabs and lines between its words. Spaces within a piece belong to the word. Not those that stand in every name: some editors
    /// put a mark before all that nobody sees.
    public static string[] ForbiddenWords(string list) => [.. list.Split(['\t', '\n', '\r']).Where(static word => !string.IsNullOrWhiteSpace(word) && !IsIn("", word))];

    /// The first of them that the text contains, whatever its case.
    public static string? FindForbidden(string[] words, string text) => Array.Find(words, word => IsIn(text, word));

    static bool IsIn(string text, string word) => text.Contains(word, StringComparison.InvariantCultureIgnoreCase);

    /// Two names that look the same are no two names. Half a character counts as none.
    static bool IsUnseen(Rune sign) => sign == Rune.ReplacementChar || Fillers.Contains(sign.ToString()) || sign.Value is >= 0xFE00 and <= 0xFE0F or >= 0xE0100 and <= 0xE01EF ||
        Rune.GetUnicodeCategory(sign) is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
            or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;

    /// Letters and marks that leave no trace.
    const string Fillers = "\u034F\u115F\u1160\u17B4\u17B5\u180B\u180C\u180D\u180F\u2800\u3164\uFFA0";

    [GeneratedRegex(@"\s")]
    private static partial Regex Space();

    [GeneratedRegex("""[{}\[\]/?.,;:|()*~!^\-_+<>#$%&='@`\\"]""")]
    private static partial Regex Sign();

    [GeneratedRegex(@"[\u2700-\u27BF]|[\uE000-\uF8FF]|\uD83C[\uDC00-\uDFFF]|\uD83D[\uDC00-\uDFFF]|[\u2011-\u26FF]|\uD83E[\uDD10-\uDDFF]")]
    private static partial Regex Pictograph();
}
