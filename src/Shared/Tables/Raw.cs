using System.Globalization;

namespace Shared;

/// How rows read the texts of their raw records. A text that breaks its rule is an exception, and the row fails.
public static class Raw
{
    public static bool IsNone(string text) => text == "N/A";

    public static bool IsNoneOrEmpty(string text) => text is "" or "N/A";

    public static int Int(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    public static bool TryInt(string text, out int value) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    /// "Y", and nothing else.
    public static bool IsYes(string text) => text == "Y";

    /// "True" or "False", however they are written.
    public static bool Bool(string text) => bool.Parse(text);

    /// The same, but any other text is false.
    public static bool IsTrue(string text) => bool.TryParse(text, out bool value) && value;

    /// A member's name or number, or several names between commas, which add up.
    public static T Enum<T>(string text) where T : struct, Enum => System.Enum.Parse<T>(text);

    /// Cut at every "|". Nothing is one empty text.
    public static string[] Texts(string text) => text.Split('|');

    public static int[] Ints(string text) => Array.ConvertAll(Texts(text), Int);

    public static T[] Enums<T>(string text) where T : struct, Enum => Array.ConvertAll(Texts(text), Enum<T>);
}
