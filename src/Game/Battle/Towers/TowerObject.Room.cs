/// How towers go on in a room, whose master decides.
public partial class TowerObject
{
    /// Seconds in which the master's word that a tower is gone has surely come.
    const float LongestWay = 3;

    /// In seconds; 0 while the application runs.
    double pauseTime;

    /// Seconds since it fell here.
    float awaited;

    /// Called in every frame of a room's battle, also for towers that somebody else moves.
    public override void ExtraUpdate(float time)
    {
        animator?.OnUpdate(time);
        if (towerState == TowerState.Destroy && battle?.Seat.Decides == false && (awaited += time) > LongestWay) Renew(1);
        if (upgradeMark == null || battle is not { battleProcess: >= BattleProcess.ReadyProcess } || towerState == TowerState.Destroy) return;
        upgradeMark.Object.Active = battle.GetMyPlayer() is { mainPlayerObject: not null, OwnedTiles: { } tiles } side
            && tiles.ContainsKey(Location) && side.CanUpgradeToNextTower(towerTemplate);
        if (upgradeMark.Object.Active) upgradeMark.OnUpdate(time);
    }

    /// The master's machine takes it away, unless it still stands there: blows and shields may come here in another order.
    public void AwaitRemoval() => (towerState, awaited) = (TowerState.Destroy, 0);

    /// As the master has it.
    public void Renew(long hp)
    {
        (towerState, NowHP) = (TowerState.Complete, hp);
        if (HasHPBar) UpdateHPBar(HPRate);
    }

    /// What earned for its owner meanwhile does so afterwards.
    protected override void Paused(bool paused)
    {
        if (battle?.Seat.Decides != false) return;
        if (paused) pauseTime = App.Clock.Real;
        else if (pauseTime > 0)
        {
            towerAI?.UnFreezeApp((float)(App.Clock.Real - pauseTime));
            pauseTime = 0;
        }
    }

    public void MultiplayUpdate(float time)
    {
        if (towerState != TowerState.Complete || towerAI == null || battle!.battleProcess < BattleProcess.ReadyProcess) return;
        if (multiBattlePlayer != null && multiBattlePlayer.mainPlayerObject?.IsAlive() != true) return;
        if (HasHPBar) hpBar?.OnUpdate(time);
        if (battle.Seat.Decides || (towerTemplate.towerType & ~TOWER_CATEGORY.PERSONAL_UPDATE) == 0) towerAI.OnUpdate(time);
    }
}
