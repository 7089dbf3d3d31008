public sealed partial class BuffBoxItemData : TQSkillDescriptionUtil.ISource
{
    string? buffExplain;

    /// <summary>
    /// Composed on the first call and then kept. An item without buffs gives an empty text and
    /// never reaches TQSkillDescriptionUtil.
    /// </summary>
    public string GetBuffExplain() => buffExplain ??= buffIds.Length == 0 ? "" : TQSkillDescriptionUtil.Explain(this);

    /// What differs from the other item stands out.
    public string[] GetCompareExplain(BuffBoxItemData from) => TQSkillDescriptionUtil.ExplainLines(this, from);

    public string GetMessageId() => locName;
    /// <summary>
    /// Here -1, and null further down, mean that an item has no such thing.
    /// </summary>
    public int GetSkillCardId() => -1;
    public int GetSkillCardLevel() => -1;
    public int GetServerBuffId() => -1;
    public int[] GetBuffIds() => buffIds;
    public string? GetActiveSkillId() => null;
    public int[]? GetSpecialBuffIds() => null;
}
