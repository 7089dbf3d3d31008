using System.Text;
using System.Text.RegularExpressions;

/// Looks messages up by their ids in the pack of one language, and dresses them: markup first, then parameters.
public abstract partial class TQLanguageManager : Component
{
    /// Between the parts of a text that has several.
    public const string div = "{D}";

    readonly StringBuilder replaceString = new();
    TQLanguageType _currentLang;
    TQLanguageManagerPatternMap? patternMap;
    bool isInitialized;
    Step? loading;

    /// After a new pack is in force.
    public event Action? OnChangeLanguage;

    /// What the pack's loader was last given.
    public TQLanguageType currentLang { get; set; }

    /// Of the pack that is there or on its way; AUTO before the first.
    public TQLanguageType CurrentLang => _currentLang;

    /// A pack is in force.
    public bool Initialized => isInitialized;

    /// Takes the place of a load that still runs, whose onComplete is then never called.
    public void Load(TQLanguageType language, Action? onComplete)
    {
        loading?.Stop();
        if (language == TQLanguageType.AUTO) language = TQLanguageTypeUtil.GetDefaultLang();
        var step = Run(SetCurrentLangPack(language, onComplete));
        if (step.Running) loading = step;
    }

    /// An id without a message stands for itself, with its parameters in brackets.
    public string GetMessage(string messageID, params string[]? parameters)
    {
        if (!isInitialized) return messageID;
        string? template = GetMessageTemplate(messageID);
        if (!string.IsNullOrEmpty(template) && template != messageID) return ReplaceMessage(template, parameters);
        return parameters is { Length: > 0 } ? $"{messageID}[{string.Join(',', parameters)}]" : messageID;
    }

    /// Markup within parameters stays as it is. A parameter that is missing leaves nothing.
    public string ReplaceMessage(string message, params string[]? parameters)
    {
        if (!message.Contains('{')) return message;
        replaceString.Clear().Append(message);
        foreach (var (code, replacement) in (patternMap ??= new()).staticPatternMap) replaceString.Replace(code, replacement);
        string text = replaceString.ToString();
        if (parameters is not { Length: > 0 }) return text;
        try { return paramPattern.Replace(text, match => Parameter(match.Groups[1].ValueSpan, parameters)); }
        catch (Exception error) when (error is OverflowException or ArgumentNullException) { return text; }
    }

    public static string[] Division(string? text) => string.IsNullOrEmpty(text) ? [] : text.Split(div);

    /// Fills the pack.
    protected abstract Steps LoadLangPackProcess(TQLanguageType language);

    /// The pack's text, or else the id.
    protected abstract string? GetMessageTemplate(string messageID);

    public virtual void Clear() => isInitialized = false;

    /// A pack that was cleared for a load which was then stopped must come back, also when its own language is asked for.
    Steps SetCurrentLangPack(TQLanguageType language, Action? onComplete)
    {
        if (language != _currentLang || !isInitialized)
        {
            Clear();
            _currentLang = language;
            yield return Wait.For(LoadLangPackProcess(language));
            isInitialized = true;
            OnChangeLanguage?.Invoke();
        }
        loading = null;
        onComplete?.Invoke();
    }

    static string Parameter(ReadOnlySpan<char> number, string[] parameters)
    {
        int index = int.Parse(number);
        if (index >= parameters.Length) return "";
        ArgumentNullException.ThrowIfNull(parameters[index]);
        return parameters[index];
    }

    [GeneratedRegex(@"\{P:([0-9]+)\}")]
    private static partial Regex paramPattern { get; }
}
