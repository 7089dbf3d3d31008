using ExplainStyle = SkillCardLevelData.ExplainStyle;

/// What a card does at one of its levels, and what the next one changes.
public static partial class TQUIUtils
{
    /// Under the card's name, unless there is another title.
    public static UISectionViewData CreateLevelSpecContentData(SkillCardLevelData info, ExplainStyle explainStyle, string? title = null) =>
        new(title ?? NameOf(info), info.GetExplain(explainStyle));

    public static UISectionViewData CreateLevelSpecContentCompareData(SkillCardLevelData to, SkillCardLevelData from, ExplainStyle explainStyle, string? title = null) =>
        new(title ?? NameOf(to), to.GetCompareExplain(from, explainStyle));

    /// The boosts from which a battle gives one. None for a card without them.
    public static UISectionViewData? CreateBuffBoxSpecContentData(SkillCardLevelData current) =>
        current.GetBuffBoxData() is { locTitle.Length: > 0 } box ? new(box.locTitle.GetML(), current.GetBuffBoxItemDatas()?.Select(item => item.GetBuffExplain())) : null;

    /// One that the higher level lacks is left out.
    public static UISectionViewData? CreateBuffBoxSpecContentCompareData(SkillCardLevelData to, SkillCardLevelData from) =>
        from.GetBuffBoxData() is { locTitle.Length: > 0 } box
            ? new(box.locTitle.GetML(), (from.GetBuffBoxItemDatas() ?? []).Zip(to.GetBuffBoxItemDatas() ?? [], (old, next) => next.GetCompareExplain(old)).SelectMany(lines => lines)) : null;

    static string NameOf(SkillCardLevelData info) => SkillCardDataManager.Instance.FindObject(info.id).locName.GetML();
}
