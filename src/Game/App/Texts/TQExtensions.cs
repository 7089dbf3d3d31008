/// Texts by their keys, and short numbers. None of it fails, whatever is loaded: a key stands for itself.
public static class TQExtensions
{
    /// A factor of 1,000 each. The first is never shown.
    static readonly char[] suffixes = ['\0', 'K', 'M', 'B', 'T', 'Q'];

    static TQLanguageManager? Manager => App.Running?.Only<TQRootV2>()?.languageManager;

    public static string GetML(this string? messageId, params string[]? parameters) =>
        string.IsNullOrEmpty(messageId) ? "" : Manager?.GetMessage(messageId, parameters) ?? messageId;

    /// Of a text that is a message already.
    public static string GetReplaceML(this string? value, params string[]? parameters) =>
        string.IsNullOrEmpty(value) ? "" : Manager?.ReplaceMessage(value, parameters) ?? value;

    public static string GetErrorML(this string str, params string[]? parameters) => ("API_ERR_" + str).GetML(parameters);

    /// Shortened only above the limit: 12345 becomes 12.3K.
    public static string GetKMBTString(this double number, float kmbtLimit)
    {
        int i = 0;
        if (number > kmbtLimit)
            for (; number >= 1000 && i < suffixes.Length - 1; i++) number /= 1000;
        number = Math.Round(number * 100, MidpointRounding.ToEven) / 100;
        return i == 0 ? $"{number:0.#}" : $"{number:0.#}{suffixes[i]}";
    }

    public static string GetKMBTString(this float number, float kmbtLimit) => GetKMBTString((double)number, kmbtLimit);

    public static string GetKMBTString(this long number, long kmbtLimit) => GetKMBTString((double)number, kmbtLimit);

    public static string GetKMBTString(this int number, int kmbtLimit) => GetKMBTString((double)number, kmbtLimit);
}
