/// What a battle shows when it is decided: only this moves then.
public partial class Battle
{
    /// Tiles that the lamp over the defeat reaches.
    const float DefeatLight = 5;

    /// Seconds before its end from which on the defeat shows its scratches.
    const float Scratches = 0.8f;

    public virtual void VictoryDirecting(float time)
    {
        if (Enemy!.CheckAllUnitDie()) AllKillVictory(directingPassedTime);
        else TimeOutVictory(time);
        directingPassedTime += time;
    }

    public virtual void DefeatDirecting(float time)
    {
        if (directingPassedTime >= directingDefeatTime)
        {
            SetProcess(BattleProcess.Defeat);
            return;
        }
        if (directingPassedTime == 0)
        {
            directingLight?.Radius = DefeatLight;
            if ((directingFocusNode?.coordinate ?? GetMyPlayer()?.linkedBedObject?.Location) is { } focus)
            {
                directingLight?.Object.WorldPosition = WorldOf(focus);
                CameraMoveToTile(focus);
            }
        }
        if (directingPassedTime >= directingDefeatTime - Scratches) BaseBattleHandler.Instance?.ShowPlayerDieEffect();
        directingPassedTime += time;
    }

    /// Dawn: whoever is left goes home.
    public virtual void TimeOutVictory(float time)
    {
        if (directingPassedTime == 0) Seat.BeginDawn();
        else if (directingPassedTime >= directingTimeOutTime) SetProcess(BattleProcess.Victory);
        else if (Seat.Decides)
            foreach (var unit in Enemy!.unitManager.battleObjects.Values) unit.ExtraUpdate(time);
    }

    /// The lamps go out, and the camera goes with the monster that is nearest to the player.
    public virtual void TimeoutVictorySetup()
    {
        UnitObject? nearest = null;
        float least = float.MaxValue;
        var own = GetMyPlayer()?.mainPlayerObject;
        foreach (var one in totalObjectList.Values)
            if (one is TowerObject tower) tower.LightOnOff(false);
            else if (one is UnitObject { isEnemy: false } other) other.LightOnOff(false);
            else if (one is UnitObject monster && monster.IsAlive())
            {
                float far = own == null ? 0 : battleMap!.Calculator!.GetDistance(monster.Location, own.Location);
                if (nearest == null || far < least) (nearest, least) = (monster, far);
                monster.unitAI?.GameEndDirectingSetup();
            }
        if (nearest != null) SetPlayerUnitTransform(nearest.Object);
        else directingPassedTime = directingTimeOutTime;
    }

    /// Looks at where the last monster died, and lets it die again.
    public virtual void AllKillVictory(float directingSec)
    {
        if (directingSec == 0)
        {
            callDieAnim = false;
            if (directingFocusNode != null) CameraMoveToTile(directingFocusNode.coordinate);
            else directingPassedTime = directingAllKillTime;
        }
        if (directingSec >= directingAllKillTime) SetProcess(BattleProcess.Victory);
        else if (directingSec > directingAllKillTime * 0.5f && !callDieAnim)
        {
            callDieAnim = true;
            if (!Seat.ShowsAtOnce) return;
            if (lastBossObject.Exists) lastBossObject!.SetAnimationState(UnitState.Die);
            else
                foreach (var unit in Enemy!.unitManager.battleObjects.Values) unit.SetAnimationState(UnitState.Die);
        }
    }

    protected static void ReportFailure(Exception error) => Log.Error("A night went on past a failure", error);
}
