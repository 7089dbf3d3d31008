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
        App.Clock.StartSteps(); // however long it stood still
        SetProcess(beforePauseProcess != BattleProcess.Pause ? beforePauseProcess
            : passedTime >= 0 ? BattleProcess.MainProcess : BattleProcess.ReadyProcess);
        beforePauseProcess = BattleProcess.None;
    }

    /// The battle is over and only shows how it ended. A last scene that fails is cut short.
    protected bool Direct(float time)
    {
        if (battleProcess is not (BattleProcess.DefeatDirecting or BattleProcess.VictoryDirecting)) return false;
        bool isWon = battleProcess == BattleProcess.VictoryDirecting;
        // Whoever closes the game while the sun rises has won all the same. A room's battle is saved when all have left it.
        if (isWon && directingPassedTime == 0 && Seat.Record != null) Try(() => SaveBattleResult(PopupBattleResultParam.ResultType.WIN_KILL));
        try
        {
            uiTilemap.Object.Active = false;
            if (isWon) VictoryDirecting(time);
            else DefeatDirecting(time);
        }
        catch (Exception error)
        {
            Survive(this, error);
            if (isWon) Report(error);
            SetProcess(isWon ? BattleProcess.Victory : BattleProcess.Defeat);
        }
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

    static void Report(Exception error) => Try(() => TQAppsFlyer.Create(TQAppsFlyerEventName.tq_rpc_fail).Add(TQAppsFlyerEventParams.tq_region, "CAMPAIGN")
        .Add(TQAppsFlyerEventParams.tq_ex_cause, error.Message).Add(TQAppsFlyerEventParams.tq_ex_cause_value, error.HResult));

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
        directingPassedTime = 0;
        Try(() => BaseBattleHandler.Instance?.BlockInput());
        Try(RemoveAllBulletObject);
        Try(() => App.Only<PopupManager>()?.CloseAllPopup());
        foreach (var unit in Enemy!.unitManager.battleObjects.Values) Try(() => unit.GetAnimationController()?.OnEnding());
    }

    /// The result is saved and the battle left, whatever else fails.
    void End(PopupBattleResultParam.ResultType result)
    {
        if (result == PopupBattleResultParam.ResultType.FAIL) Try(CloseShutter);
        Try(() => SoundManager.Instance?.StopAmbient());
        Try(() => App.Only<PopupManager>()?.CloseAllPopup());
        Leave(result);
    }

    void CloseShutter()
    {
        if ((directingFocusNode?.coordinate ?? MainPlayer?.linkedBedObject?.Location) is { } focus)
            SoundManager.Instance?.PlayBattleSFX(InGameSFX.GAME_END_DIRECTING_SHUTTER, WorldOf(focus));
    }
}
