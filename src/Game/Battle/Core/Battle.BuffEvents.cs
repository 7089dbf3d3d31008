/// Buffs and states.
public partial class Battle
{
    public virtual void AddBuffByBuffTower(int buffId, int towerObjectId, int playerId, SpecialTowerType specialTowerType) => throw Todo.Battle(nameof(AddBuffByBuffTower));

    public virtual void AddBuffEvent(int buffId, int bufferObjectId, int playerId) => throw Todo.Battle(nameof(AddBuffEvent));

    public virtual void AddBuffByBuffTowerToTargetTower(int buffId, int towerObjectId, int targetTowerObjectId, SpecialTowerType specialTowerType) =>
        throw Todo.Battle(nameof(AddBuffByBuffTowerToTargetTower));

    public virtual void ChangeBuffBoxItem(int towerObjectId, int buffBoxItemId, int playerId, int costGold, int costEnergy) => throw Todo.Battle(nameof(ChangeBuffBoxItem));

    public virtual void AddAbnormalState(AbnormalState state, int senderId, int targetId, int tickCount, bool overlap, float value, bool immediate) =>
        Send(new AddAbnormalEvent(this, state, tickCount, value, overlap, senderId, targetId), immediate);

    public virtual void AddAbnormalStates(AbnormalState state, int senderId, List<BattleObject> targets, int tickCount, bool overlap, float value, bool immediate)
    {
        foreach (var target in targets) AddAbnormalState(state, senderId, target.GetObjectID(), tickCount, overlap, value, immediate);
    }

    /// A room's master tells the others. Here the state has ended by itself.
    public virtual void RemoveAbnormalState(AbnormalState state, int ownerId) { }

    /// Row -1 with a bonus: that alone. Bonus type MAX: none.
    public virtual void AddBuffToUnit(int buffId, int senderId, int unitObjectId, BuffType bonusType, float bonusValue, bool immediate) => throw Todo.Battle(nameof(AddBuffToUnit));

    public virtual void AddBuffToTower(int buffId, int senderId, int towerObjectId, GameEffectType effectType) => throw Todo.Battle(nameof(AddBuffToTower));

    public virtual void RemoveDebuffFromUnit(int senderId, int playerId) => BattleEventManager.AddEvent(new RemoveUnitBuffEvent(this, senderId, playerId));
}
