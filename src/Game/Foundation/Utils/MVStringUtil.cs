using System.Text.RegularExpressions;

namespace Morvale.Utils;

public static partial class MVStringUtil
{
    public const string emailPattern = @"^[0-9a-zA-Z]([-_\.]?[0-9a-zA-Z])*@[0-9a-zA-Z]([-_\.]?[0-9a-zA-Z])*\.[a-zA-Z]{2,3}$";
    public const string specialChars = @"([{}\[\]()/\\?.,;:|*~`!^\-_+<>@#$%&='""])";

    /// A pictograph, with the invisible signs that vary it or join it to the next one.
    const string emoji = @"(?:(?:[\u2300-\u23FF\u2600-\u27BF\u2B00-\u2BFF]|[\uD83C-\uD83E][\uDC00-\uDFFF]|\uDB40[\uDC20-\uDC7F])[\uFE0F\u20E3\u200D]*)+";

    public static bool CheckingSpecialText(string text) => Special().IsMatch(text);

    /// All of the text: the pattern alone would let a line break at the end pass.
    public static bool IsEmailFormat(string? text) => text != null && Email().Match(text) is { Success: true } found && found.Length == text.Length;

    /// Without characters beyond the basic plane, and without signs such as + or €, unless they are wanted.
    public static string FilterEmojiNSymbol(string text, bool useSurrogate, bool useSymbol) =>
        string.Concat(text.Where(one => (useSurrogate || !char.IsSurrogate(one)) && (useSymbol || !char.IsSymbol(one))));

    public static string DeleteEmoji(string text) => Emoji().Replace(text, "");

    public static string Left(string text, int length) => text.Length <= length ? text : text[..length];

    public static string Right(string text, int length) => text.Length <= length ? text : text[^length..];

    [GeneratedRegex(specialChars)]
    private static partial Regex Special();

    [GeneratedRegex(emailPattern)]
    private static partial Regex Email();

    [GeneratedRegex(emoji)]
    private static partial Regex Emoji();
}
