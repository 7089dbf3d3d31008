/// An ally whom the machine plays.
public sealed class CoOpPlayer : BattlePlayer
{
    public BasePlayerAI? playerAI { get; private set; }

    public CoOpPlayer(Battle battle, int playerId, int aiId, int aiLevel, int aiBuffId, int unitId, long startGold, long startEnergy)
        : base(battle, playerId, unitId, aiLevel, startGold, startEnergy)
    {
        cardSystem = new(unitId, aiLevel);
        var (gold, energy) = cardSystem.GetStartResources();
        UpdateGold(gold);
        UpdateEnergy(energy);
        playerAI = new(this, AIPlayerDataManager.Instance.FindObject(aiId));
        playerSkillHolder = new(this);
        if (aiBuffId <= 0) return;
        var row = BuffDataManager.Instance.FindObject(aiBuffId);
        towerManager.AddBuff(-1, TowerBuff.MakeTowerBuff(row), row.isParcent);
    }

    /// It builds only in its sleep.
    public override void OnUpdate(float time)
    {
        base.OnUpdate(time);
        if (mainPlayerObject?.unitAI?.unitState != UnitState.Sleep) return;
        playerAI?.OnUpdate(time);
        playerSkillHolder?.OnUpdate(time);
    }

    public override void Dispose()
    {
        playerAI?.Dispose();
        playerAI = null;
        base.Dispose();
    }

    public override void DieMainPlayerObject() => playerAI?.GetBedObject()?.DieProfile();
}
