/// Buffs and states.
public partial class Battle
{
    public virtual void AddBuffByBuffTower(int buffId, int towerObjectId, int playerId, SpecialTowerType specialTowerType)
    {
        var row = BuffDataManager.Instance.FindObject(buffId);
        if (GetPlayer(playerId) is not { } side || IsHeld(side, row)) return;
        var buff = TowerBuff.MakeTowerBuff(row);
        if (FindObject(towerObjectId) is { } tower && side.GetHardCodingBuffSkill(tower.templateID).value is > 0 and var more)
        {
            if (specialTowerType == SpecialTowerType.EyeModel) buff.AddBuffValue(BuffType.ATKRANGE, more);
            if (specialTowerType is SpecialTowerType.BloodSample or SpecialTowerType.Computer) buff.AddBuffValue(BuffType.ATKSPD, more);
        }
        Give(side, row, buff, towerObjectId);
    }

    public virtual void AddBuffEvent(int buffId, int bufferObjectId, int playerId)
    {
        var row = BuffDataManager.Instance.FindObject(buffId);
        if (GetPlayer(playerId) is { } side && !IsHeld(side, row)) Give(side, row, TowerBuff.MakeTowerBuff(row), bufferObjectId);
    }

    public virtual void AddBuffByBuffTowerToTargetTower(int buffId, int towerObjectId, int targetTowerObjectId, SpecialTowerType specialTowerType)
    {
        if (FindObject(targetTowerObjectId) is not { } target) return;
        var row = BuffDataManager.Instance.FindObject(buffId);
        BattleEventManager.ImmediateExcuteEvent(new AddTowerBuffEvent(this, For(row, targetTowerObjectId), target.ownedPlayerID, towerObjectId, row.isParcent));
    }

    /// What the box gave before goes.
    public virtual void ChangeBuffBoxItem(int towerObjectId, int buffBoxItemId, int playerId, int costGold, int costEnergy)
    {
        if (GetPlayer(playerId) is not { } side) return;
        var item = BuffBoxItemDataManager.Instance.FindObject(buffBoxItemId);
        side.UpdateGold(-costGold);
        side.UpdateEnergy(-costEnergy);
        side.towerManager.towerBuffHolder.RemoveBuff(towerObjectId);
        foreach (int buffId in item.buffIds) AddBuffEvent(buffId, towerObjectId, playerId);
        (FindObject(towerObjectId) as TowerObject)?.BuffBoxSelected(buffBoxItemId);
    }

    public virtual void AddAbnormalState(AbnormalState state, int senderId, int targetId, int tickCount, bool overlap, float value, bool immediate) =>
        Send(new AddAbnormalEvent(this, state, tickCount, value, overlap, senderId, targetId), immediate);

    public virtual void AddAbnormalStates(AbnormalState state, int senderId, List<BattleObject> targets, int tickCount, bool overlap, float value, bool immediate)
    {
        foreach (var target in targets) AddAbnormalState(state, senderId, target.GetObjectID(), tickCount, overlap, value, immediate);
    }

    /// A room's master tells the others. Here the state has ended by itself.
    public virtual void RemoveAbnormalState(AbnormalState state, int ownerId) { }

    /// Row -1 with a bonus: that alone. Bonus type MAX: none.
    public virtual void AddBuffToUnit(int buffId, int senderId, int unitObjectId, BuffType bonusType, float bonusValue, bool immediate)
    {
        if (FindObject(unitObjectId) is not { } unit) return;
        if (buffId == -1)
        {
            var single = TowerBuff.MakeSingleBuff(bonusType, Math.Abs(bonusValue));
            (single.isDebuff, single.buffTargetId) = (bonusValue < 0, unitObjectId);
            Send(new AddUnitBuffEvent(this, single, unit.ownedPlayerID, senderId, true), immediate);
            return;
        }
        var row = BuffDataManager.Instance.FindObject(buffId);
        var buff = TowerBuff.MakeTowerBuff(row);
        buff.buffTargetId = unitObjectId;
        if (bonusType != BuffType.MAX) buff.AddBuffValue(bonusType, bonusValue);
        Send(new AddUnitBuffEvent(this, buff, unit.ownedPlayerID, senderId, row.isParcent), immediate);
        if (row.gameEffectType == GameEffectType.NONE) return;
        var effect = Show(row.gameEffectType, unit.Object.WorldPosition + unit.hitLocation, row.buffTime);
        effect?.SetLinkObject(this, unitObjectId);
        effect?.Object.MoveUnder(unit.Object, keepWorldPlace: true);
    }

    public virtual void AddBuffToTower(int buffId, int senderId, int towerObjectId, GameEffectType effectType)
    {
        if (FindObject(towerObjectId) is not TowerObject tower) return;
        var row = BuffDataManager.Instance.FindObject(buffId);
        GetPlayer(tower.ownedPlayerID)!.towerManager.AddBuff(towerObjectId, For(row, towerObjectId), true);
        if (effectType != GameEffectType.NONE) Show(effectType, tower.Object.WorldPosition + tower.hitLocation, row.buffTime);
    }

    public virtual void RemoveDebuffFromUnit(int senderId, int playerId) => BattleEventManager.AddEvent(new RemoveUnitBuffEvent(this, senderId, playerId));

    static bool IsHeld(BattlePlayer side, BuffData row) => !row.duplicate && side.towerManager.towerBuffHolder.HasBuff(row.id);

    static TowerBuff For(BuffData row, int towerObjectId)
    {
        var buff = TowerBuff.MakeTowerBuff(row);
        buff.buffTargetObjectId = towerObjectId;
        return buff;
    }

    /// To the side's towers. Those whom it reaches show it.
    void Give(BattlePlayer side, BuffData row, TowerBuff buff, int bufferObjectId)
    {
        BattleEventManager.ImmediateExcuteEvent(new AddTowerBuffEvent(this, buff, side.playerID, bufferObjectId, row.isParcent));
        if (row.gameEffectType == GameEffectType.NONE) return;
        foreach (var (id, tower) in side.towerManager.battleObjects)
            if ((tower.towerTemplate.towerType & ~row.buffTarget) == 0 && (buff.buffTargetObjectId == -1 || buff.buffTargetObjectId == id))
                Show(row.gameEffectType, WorldOf(tower.Location), row.buffTime)?.SetLinkObject(this, id);
    }

    /// 0 seconds: as long as the effect takes by itself.
    static EffectSelfDestruct? Show(GameEffectType effectType, Vector3 place, float seconds) =>
        seconds > 0 ? BattleEffectManager.Instance?.ShowEffect(effectType, place, seconds) : BattleEffectManager.Instance?.ShowEffect(effectType, place);
}
