public sealed class GameVictoryEvent(Battle owner) : TQBattleEvent(owner, 0)
{
    public override void Excute() => battle.SetProcess(BattleProcess.VictoryDirecting);
}

public sealed class GameDefeatEvent(Battle owner) : TQBattleEvent(owner, 0)
{
    public override void Excute() => battle.SetProcess(BattleProcess.DefeatDirecting);
}
