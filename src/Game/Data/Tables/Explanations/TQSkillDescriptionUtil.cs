using System.Globalization;
using System.Text.RegularExpressions;
using Match = System.Text.RegularExpressions.Match;

/// Explanations whose texts name the numbers that they show, such as "{H:1|2}+{BUFF:0|buffAtk|100}%{/H:}": the first buff's
/// attack times 100. The numbers come from the tables.
public static partial class TQSkillDescriptionUtil
{
    /// Between the lines of a text.
    const string Divider = "{D}";

    /// Whose explanation it is. Ids below 1 are none.
    public interface ISource
    {
        string GetMessageId();
        int GetSkillCardId();
        int GetSkillCardLevel();
        int GetServerBuffId();
        int[]? GetBuffIds();
        string? GetActiveSkillId();
        int[]? GetSpecialBuffIds();
    }

    /// What stands in the place of each number. A fault ends the search: what was found before counts.
    public static Dictionary<string, ExplainInfo> CreateSkillCardExplain(ISource source)
    {
        var values = new Dictionary<string, ExplainInfo>();
        try
        {
            foreach (Match match in dynamicSkillCardExplainPattern.Matches(source.GetMessageId().GetML()))
            {
                string Part(int group) => match.Groups[group].Value;
                if (Value(source, Part(5), Part(6).Split('|')) is { } value)
                    values.Add(match.Value, new(Part(2), Part(3), Part(4), value, Part(7)));
            }
        }
        catch (Exception error) { Log.Warning($"The explanation {source.GetMessageId()} has a fault: {error.Message}"); }
        return values;
    }

    /// The text with its numbers. Those that another source has otherwise stand out.
    public static string Explain(ISource source, ISource? from = null)
    {
        string text = source.GetMessageId().GetML();
        var others = from == null ? null : CreateSkillCardExplain(from);
        foreach (var (place, info) in CreateSkillCardExplain(source))
            text = text.Replace(place, info.GetValueString(others?.GetValueOrDefault(place) is not { } other || other.value == info.value));
        return text;
    }

    public static string[] ExplainLines(ISource source, ISource? from = null) => Explain(source, from) is { Length: > 0 } text ? text.Split(Divider) : [];

    /// None where the row is missing or nobody knows the kind.
    static float? Value(ISource source, string kind, string[] parameters)
    {
        switch (kind)
        {
            case "BUFF":
                var (buff, factor) = (Row(source.GetBuffIds(), parameters[0]), Factor(parameters[2]));
                return buff is { } id && BuffDataManager.Instance.ContainsObject(id)
                    ? factor * BuffDataManager.Instance.FindObject(id).GetStatValue(parameters[1]) : null;
            case "BUFF_SERVER":
                var (server, slot, times) = (source.GetServerBuffId(), Raw.Int(parameters[0]), Factor(parameters[2]));
                return server > 0 && BuffServerDataManager.Instance.ContainsObject(server, slot)
                    ? times * BuffServerDataManager.Instance.FindObject(server, slot).GetStatValue(parameters[1]) : null;
            default: return null;
        }
    }

    static int? Row(int[]? ids, string index) => Raw.Int(index) is var i && i < ids?.Length ? ids[i] : null;

    static float Factor(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"(\{H:([0-9]+)\|([0-9]+)\})?([^\{]*)\{([A-Z_]*):([0-9a-zA-Z|#]*)\}([^\{]*)\{/H:\}")]
    private static partial Regex dynamicSkillCardExplainPattern { get; }
}
