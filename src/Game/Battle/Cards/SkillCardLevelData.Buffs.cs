public sealed partial class SkillCardLevelData
{
    /// Gives the side's towers what the card promises.
    public void AdjustBuff(BattlePlayer player)
    {
        foreach (var row in buffDatas) player.towerManager.AddCardBuff(TowerBuff.MakeTowerBuff(row), row.isParcent);
    }
}
