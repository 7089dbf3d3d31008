/// Who has which buffs.
public sealed partial class BuffHolder
{
    public bool HasBuff(int buffTemplateId)
    {
        foreach (var buffs in (BuffDataManager.Instance.FindObject(buffTemplateId).isParcent ? inGameMultiplyBuffs : inGameCombineBuffs).Values)
            if (buffs.Exists(buff => buff.buffId == buffTemplateId)) return true;
        return false;
    }

    /// Rows of what an object gives.
    public List<int> GetInGameBuffs(int bufferObjectId)
    {
        var ids = new List<int>();
        foreach (var given in new[] { inGameMultiplyBuffs, inGameCombineBuffs })
            if (given.TryGetValue(bufferObjectId, out var buffs)) ids.AddRange(buffs.ConvertAll(buff => buff.buffId));
        return ids;
    }

    public float GetInGameMultiplyBuff(int objectId, int buffId, BuffType buffType)
    {
        float sum = 0;
        foreach (var buff in inGameMultiplyBuffs.GetValueOrDefault(objectId) ?? [])
            if (buff.buffId == buffId) sum += buff.GetBuff(buffType);
        return sum;
    }

    /// By who gives them: what reaches a door, or a tower of a kind.
    public Dictionary<int, TowerBuff> GetDoorBuffs(int targetDoorObjectId) => GetTargetBuff(TOWER_CATEGORY.DOOR, targetDoorObjectId);

    public Dictionary<int, TowerBuff> GetTargetBuff(TOWER_CATEGORY targetCategory, int objectId)
    {
        var found = new Dictionary<int, TowerBuff>();
        foreach (var (buffer, buffs) in inGameMultiplyBuffs)
            if (buffs.Find(buff => (targetCategory & ~buff.buffTarget) == 0 && (buff.buffTargetObjectId == -1 || buff.buffTargetObjectId == objectId)) is { } reaches)
                found.Add(buffer, reaches);
        return found;
    }

    /// What the lab did for doors: 1 and more.
    public float GetOutGameDoorBuff(BuffType buffType)
    {
        float sum = 1;
        foreach (var buff in afterProcessingBuffs)
            if ((buff.buffTarget & TOWER_CATEGORY.DOOR) != 0) sum += buff.GetBuff(buffType);
        return sum;
    }
}
