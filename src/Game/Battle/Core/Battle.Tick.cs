/// The frame, and what a battle is doing. Within a frame: result, clock, due events, sides in their order, monsters that come,
/// bullets, orbs, the end of time.
public partial class Battle
{
    /// Seconds between two snapshots of the result.
    protected const float SnapshotInterval = 2;

    readonly HashSet<(Type, System.Reflection.MethodBase?)> failures = [];

    public override void OnUpdate(float time)
    {
        if (Direct(time) || !Advance(time)) return;
        try
        {
            Enemy!.SpawnNextUnit(passedTime);
            bulletManager.OnUpdate(time);
            orbManager.OnUpdate(time);
        }
        catch (Exception error) { Survive(this, error); }
        if (passedTime >= CampaignData.GetPlayTimeSec()) EndByTime();
        Record.Add(this);
    }

    public virtual void SetProcess(BattleProcess process)
    {
        if (process == battleProcess) return;
        if (battleProcess == BattleProcess.Pause) BattleEventManager.pause = false;
        if (process == BattleProcess.Pause) BattleEventManager.pause = true;
        SetHoldInput(BattleEventManager.pause);
        (beforePauseProcess, battleProcess) = (battleProcess, process);
        if (process < BattleProcess.ReadyProcess) MainPlayer?.mainPlayerObject?.Halt();
        switch (process)
        {
            case BattleProcess.DefeatDirecting or BattleProcess.VictoryDirecting: BeginDirecting(); break;
            case BattleProcess.Defeat: End(PopupBattleResultParam.ResultType.FAIL); break;
            case BattleProcess.Victory: End(PopupBattleResultParam.ResultType.WIN_KILL); break;
            case BattleProcess.MainProcess: orbManager.DeactivateAll(); break;
        }
    }

    public void PauseGame() => SetProcess(BattleProcess.Pause);

    public void ResumeGame()
    {
        if (battleProcess != BattleProcess.Pause) return;
        SetProcess(beforePauseProcess != BattleProcess.Pause ? beforePauseProcess
            : passedTime >= 0 ? BattleProcess.MainProcess : BattleProcess.ReadyProcess);
        beforePauseProcess = BattleProcess.None;
    }

    /// The battle is over and only shows how it ended.
    protected bool Direct(float time)
    {
        if (battleProcess is not (BattleProcess.DefeatDirecting or BattleProcess.VictoryDirecting)) return false;
        uiTilemap.Object.Active = false;
        if (battleProcess == BattleProcess.DefeatDirecting) DefeatDirecting(time);
        else VictoryDirecting(time);
        return true;
    }

    /// Moves clock, events and sides. False while the battle stands still.
    protected bool Advance(float time)
    {
        if (BattleEffectManager.Instance is { } effects) uiTilemap.Colour = Colour.White.Fade(effects.GetUiTileAlpha());
        AutoSaveBattleResult(time, SnapshotInterval);
        if (battleProcess < BattleProcess.ReadyProcess) return false;
        passedTime += time;
        BattleEventManager.OnUpdate(time);
        foreach (var side in Players.Values)
            try { side.OnUpdate(time); }
            catch (Exception error) { Survive(side, error); }
        return true;
    }

    /// Something fails, perhaps in every frame: it is said once, and the night goes on to its end.
    public void Survive(object what, Exception error)
    {
        if (failures.Add((what.GetType(), error.TargetSite))) Log.Error($"{what} failed, and the night goes on", error);
    }

    /// Whoever still sleeps at dawn has won.
    void EndByTime()
    {
        if (MainPlayer!.mainPlayerObject?.IsAlive() == true)
        {
            BattleEventManager.ImmediateExcuteEvent(new GameVictoryEvent(this));
            return;
        }
        if (MainPlayer.linkedBedObject is { } bed) SetDirectionNode(bed.Location);
        BattleEventManager.ImmediateExcuteEvent(new GameDefeatEvent(this));
    }

    void BeginDirecting()
    {
        BaseBattleHandler.Instance?.BlockInput();
        directingPassedTime = 0;
        RemoveAllBulletObject();
        App.Only<PopupManager>()?.CloseAllPopup();
        foreach (var unit in Enemy!.unitManager.battleObjects.Values) unit.GetAnimationController()?.OnEnding();
    }

    /// The result is saved and the battle left, whatever else fails.
    void End(PopupBattleResultParam.ResultType result)
    {
        if (result == PopupBattleResultParam.ResultType.FAIL && (directingFocusNode?.coordinate ?? MainPlayer?.linkedBedObject?.Location) is { } focus)
            SoundManager.Instance?.PlayBattleSFX(InGameSFX.GAME_END_DIRECTING_SHUTTER, WorldOf(focus));
        SoundManager.Instance?.StopAmbient();
        App.Only<PopupManager>()?.CloseAllPopup();
        SaveBattleResult(result);
        ExitBattle();
    }
}
