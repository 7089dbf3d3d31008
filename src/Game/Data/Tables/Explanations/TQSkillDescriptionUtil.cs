/*
 * Fills explanation texts with numbers from the card level, buff, active skill, special skill and
 * server buff tables. Explain lets CreateSkillCardExplain search the localized text for places,
 * and each place goes to Value, which finds a row through the ISource and multiplies one of its
 * stats by a factor. The places come back as a dictionary keyed by their whole text, which Explain
 * then replaces one by one. With a second source the search runs for that one too. No result is
 * kept here: OrbData and EmblemData store their finished texts themselves.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Match = System.Text.RegularExpressions.Match;

/// Explanations whose texts name the numbers that they show, such as "{H:1|2}+{BUFF:0|buffAtk|100}%{/H:}": the first buff's
/// attack times 100. The numbers come from the tables.
public static partial class TQSkillDescriptionUtil
{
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
                // In the example above the class, groups 2 and 3 are the headers 1 and 2, groups 4
                // and 7 the + and the %, group 5 is BUFF and group 6 is 0|buffAtk|100. A place
                // without a value is not added, so Explain leaves it in the text as written.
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
        // A number counts as default without a second source, when that source lacks the very same
        // place, or when both values are equal. Only a differing value gets the accent header.
        foreach (var (place, info) in CreateSkillCardExplain(source))
            text = text.Replace(place, info.GetValueString(others?.GetValueOrDefault(place) is not { } other || other.value == info.value));
        return text;
    }

    public static string[] ExplainLines(ISource source, ISource? from = null) => TQLanguageManager.Division(Explain(source, from));

    /// None where the row is missing or nobody knows the kind.
    static float? Value(ISource source, string kind, string[] parameters)
    {
        switch (kind)
        {
            case "SKILL_CARD_LEVEL":
                return Factor(parameters[1]) * Row(SkillCardLevelDataManager.Instance, source.GetSkillCardId(), source.GetSkillCardLevel())?.GetStatValue(parameters[0]);
            case "BUFF" or "ACTIVE_SKILL" or "SPECIAL_SKILL" or "BUFF_SERVER":
                // Three parameters here, but only stat and factor for SKILL_CARD_LEVEL.
                // ACTIVE_SKILL needs its index written too, although its single id is taken at 0.
                var (index, stat, factor) = (Raw.Int(parameters[0]), parameters[1], Factor(parameters[2]));
                // A factor times null is null, so a missing row gives no value instead of 0.
                return factor * kind switch
                {
                    "BUFF" => Row(BuffDataManager.Instance, source.GetBuffIds(), index)?.GetStatValue(stat),
                    "ACTIVE_SKILL" => Row(ActiveSkillDataManager.Instance, [source.GetActiveSkillId()!], 0)?.GetStatValue(stat),
                    "SPECIAL_SKILL" => Row(SpecialSkillDataManager.Instance, source.GetSpecialBuffIds(), index)?.GetStatValue(stat),
                    _ => Row(BuffServerDataManager.Instance, source.GetServerBuffId(), index)?.GetStatValue(stat)
                };
            default: return null;
        }
    }

    /// <summary>
    /// A null array makes the comparison false, so a source without such ids ends here, as does an
    /// index past the end.
    /// </summary>
    static E? Row<T, J, E, K>(AbstractDataManager<T, J, E, K> table, K[]? ids, int index)
        where T : AbstractDataManager<T, J, E, K>, new() where E : class, IAbstractData<J, K>, new() where K : notnull =>
        index < ids?.Length && table.ContainsObject(ids[index]) ? table.FindObject(ids[index]) : null;

    static E? Row<T, J, E>(AbstractSubDataManager<T, J, E, int, int> table, int id, int sub)
        where T : AbstractSubDataManager<T, J, E, int, int>, new() where E : class, IAbstractSubData<J, int, int>, new() =>
        table.ContainsObject(id, sub) ? table.FindObject(id, sub) : null;

    /// <summary>
    /// The invariant culture keeps the device's language from changing how table numbers are read.
    /// </summary>
    static float Factor(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"(\{H:([0-9]+)\|([0-9]+)\})?([^\{]*)\{([A-Z_]*):([0-9a-zA-Z|#]*)\}([^\{]*)\{/H:\}")]
    private static partial Regex dynamicSkillCardExplainPattern { get; }
}
