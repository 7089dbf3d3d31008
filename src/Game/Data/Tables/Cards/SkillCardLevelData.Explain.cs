public sealed partial class SkillCardLevelData : TQSkillDescriptionUtil.ISource
{
    /// DEFAULT: first the tower that the card allows, then what all its levels have in common. ONLY_SPEC: without these.
    public enum ExplainStyle { DEFAULT = 0, ONLY_SPEC = 1 }

    readonly Dictionary<ExplainStyle, string[]> _explains = [];

    /// Its lines.
    public string[] GetExplain(ExplainStyle style) => _explains.TryGetValue(style, out var lines) ? lines : _explains[style] = Explain(style, null);

    /// What differs from the other level stands out.
    public string[] GetCompareExplain(SkillCardLevelData from, ExplainStyle style) => Explain(style, from);

    public string GetMessageId() => locExplain ?? "";
    public int GetSkillCardId() => id;
    public int GetSkillCardLevel() => level;
    public int GetServerBuffId() => serverBuffId;
    public int[]? GetBuffIds() => buffIds;
    public string GetActiveSkillId() => activeSkillId;
    public int[]? GetSpecialBuffIds() => specialBuffIds;

    string[] Explain(ExplainStyle style, SkillCardLevelData? from)
    {
        string[] lines = TQSkillDescriptionUtil.ExplainLines(this, from);
        if (style != ExplainStyle.DEFAULT) return lines;
        if (!string.IsNullOrEmpty(locStaticExplain)) lines = [locStaticExplain.GetML(), .. lines];
        return TowerDataManager.Instance.GetAllObjects().Find(tower => tower.linkedSkillCardId == id) is { } tower
            ? ["SKILL_CARD_DETAIL_INSTALLABLE_TOWER".GetML(tower.locName.GetML()), .. lines] : lines;
    }
}
