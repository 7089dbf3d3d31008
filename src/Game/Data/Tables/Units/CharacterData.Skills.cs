/// What a monster can do, and what a patient costs.
public sealed partial class CharacterData
{
    List<EnemyActiveSkillData>? activeSkillDatas;
    string _enemySkillExplain = "";

    /// None for patients that are not for sale.
    public ProductCostData? ProductCostInfo => acquireType == CHARACTER_ACQUIRE_TYPE.PRODUCT_COST ? ProductCostDataManager.Instance.FindObject(acquireVar1) : null;

    /// Skills without a row are left out.
    public List<EnemyActiveSkillData> GetActiveSkillDatas()
    {
        if (activeSkillDatas != null) return activeSkillDatas;
        var table = EnemyActiveSkillDataManager.Instance;
        return activeSkillDatas = [.. activeSkillIds.Where(table.ContainsObject).Select(table.FindObject)];
    }

    /// The first call decides about the colour.
    public string GetEnemySkillExplain(bool withColor)
    {
        if (_enemySkillExplain != "") return _enemySkillExplain;
        var (start, end) = withColor ? ("{H12}".GetReplaceML(), "{/H}".GetReplaceML()) : ("", "");
        var skills = GetActiveSkillDatas().Where(skill => !Raw.IsNone(skill.locSkillName))
            .Select(skill => $"{start}{skill.locSkillName.GetML()}{end}\n{skill.locSkillExp.GetML()}");
        return _enemySkillExplain = string.Join('\n', skills);
    }
}
