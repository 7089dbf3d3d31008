using Event = TQAppsFlyerEventName;
using Param = TQAppsFlyerEventParams;

/// The frame, and what the battle is doing. Only the master's clock moves by itself.
public sealed partial class MultiplayBattle
{
    /// Tiles that the lamp over the end reaches.
    const float EndLight = 5;

    /// Seconds before the end from which on a defeat shows its scratches.
    const float Scratches = 0.8f;

    public override void OnUpdate(float time)
    {
        if (Direct(time)) return;
        if (battleProcess == BattleProcess.Pause)
        {
            // They look for a clock that moves again.
            if (!IsMaster) UpdateSides(0);
            return;
        }
        if (BattleEffectManager.Instance is { } effects) uiTilemap.Colour = Colour.White.Fade(effects.GetUiTileAlpha());
        updateTimer.OnUpdate(time);
        if (IsEndGame) return;
        if (GetMyPlayer()?.mainPlayerObject != null) AutoSaveBattleResult(time, SnapshotInterval); // before that the night has not begun for him, and he has his Slipper back
        if (battleProcess < BattleProcess.ReadyProcess) return;
        bool leads = IsMaster;
        if (leads && !MoveClock(time)) return;
        BattleEventManager.OnUpdate(time);
        UpdateSides(time);
        try
        {
            if (leads)
            {
                Enemy!.SpawnNextUnit(passedTime);
                orbManager.OnUpdate(time);
            }
            bulletManager.OnUpdate(time);
        }
        catch (Exception error) { Survive(this, error); }
    }

    /// What the master decides, all do. The others only pause by themselves.
    public override void SetProcess(BattleProcess process)
    {
        if (IsMaster)
        {
            if ((process, battleProcess) is (BattleProcess.VictoryDirecting, BattleProcess.Victory) or (BattleProcess.DefeatDirecting, BattleProcess.Defeat) || process == battleProcess) return;
            Handler.SetBattleProcessRPC(process);
        }
        else if (process == BattleProcess.Pause || battleProcess == BattleProcess.Pause) (beforePauseProcess, battleProcess) = (battleProcess, process);
    }

    public void SetProcessMulti(BattleProcess process)
    {
        if (process == BattleProcess.Pause && battleProcess != BattleProcess.Pause)
        {
            BattleEventManager.pause = true;
            SetHoldInput(true);
            (beforePauseProcess, battleProcess) = (battleProcess, process);
            return;
        }
        if (process != BattleProcess.Pause) BattleEventManager.pause = false;
        SetHoldInput(BattleEventManager.pause);
        battleProcess = process;
        switch (process)
        {
            case BattleProcess.DefeatDirecting or BattleProcess.VictoryDirecting: BeginDirecting(); break;
            case BattleProcess.Defeat: End(PopupBattleResultParam.ResultType.FAIL); break;
            case BattleProcess.Victory: End(PopupBattleResultParam.ResultType.WIN_KILL); break;
            case BattleProcess.MainProcess: orbManager.DeactivateAll(); break;
        }
    }

    public override void SaveBattleResult(PopupBattleResultParam.ResultType resultType)
    {
        if (Room.multiPlayRecord is not { } record) return;
        bool win = resultType.IsWin(), won = battleProcess == BattleProcess.Victory;
        int boss = !win && lastBossObject is { } last ? last.templateID : GetBossCharacterId();
        record.victoryType = (int)(won ? MultiPlayRecord.Victory.VICTORY : MultiPlayRecord.Victory.DEFEAT);
        Keep(new PopupBattleResultParamMultiplay(resultType, MainPlayerCharacterID, boss, GetRewardId(win),
            (int)(won ? CampaignResult.Victory : CampaignResult.Defeat), Room.RoomId, Room.CampaignToken, GetPlayedTime(), record.MakeJsonObject())
        {
            IsShelterLost = IsRun && Enemy?.goalCount >= Neutral?.NeutralTotalHP, IsCaught = GetMyPlayer() is { OwnedTiles: not null, mainPlayerObject: { } own } && !own.IsAlive()
        });
    }

    /// Whoever is beaten, or alone, need not stay until the morning.
    public bool CanLeave => battleProcess is BattleProcess.Pause or >= BattleProcess.ReadyProcess && GetMyPlayer()?.mainPlayerObject is { } character &&
        (Room.Relay.Players.Count == 1 || !character.IsAlive());

    /// For this member alone the night is lost.
    public void Leave()
    {
        if (CanLeave) SetProcessMulti(BattleProcess.Defeat);
    }

    /// The room's end brings the player back.
    public override void ExitBattle() => Room.ExitRoom();

    /// On a map where monsters run, the camera looks at where the last one got through.
    public override void TimeoutVictorySetup()
    {
        if (!IsRun) base.TimeoutVictorySetup();
        else if (directingPassedTime >= directingDefeatTime) SetProcess(BattleProcess.Victory);
        else if (directingPassedTime == 0) LookAtGoal();
    }

    public override void DefeatDirecting(float time)
    {
        if (!IsRun)
        {
            base.DefeatDirecting(time);
            return;
        }
        if (directingPassedTime >= directingDefeatTime)
        {
            SetProcess(BattleProcess.Defeat);
            return;
        }
        if (directingPassedTime == 0) LookAtGoal();
        if (directingPassedTime >= directingDefeatTime - Scratches) BaseBattleHandler.Instance?.ShowPlayerDieEffect();
        directingPassedTime += time;
    }

    void IRelayStreamed.OnRelaySerializeView(RelayStream stream, RelayMessageInfo info)
    {
        if (stream.IsWriting) stream.SendNext(passedTime);
        else passedTime = stream.ReceiveNext<float>();
    }

    /// False when the night is over.
    bool MoveClock(float time)
    {
        if (passedTime < 0 && passedTime + time >= 0) SetProcess(BattleProcess.MainProcess);
        passedTime += time;
        if (passedTime < GetMaxTime() || GetAlivePlayerMainObjects().Count == 0) return true;
        SetProcess(BattleProcess.VictoryDirecting);
        return false;
    }

    void UpdateSides(float time)
    {
        foreach (var side in Players.Values)
            try { side.OnUpdate(time); }
            catch (Exception error) { Survive(side, error); }
    }

    void BeginDirecting()
    {
        directingPassedTime = 0;
        RemoveAllBulletObject();
        foreach (var unit in Enemy!.unitManager.battleObjects.Values) unit.GetAnimationController()?.OnEnding();
        App.Only<PopupManager>()?.CloseAllPopup();
    }

    /// The result is saved and the room left, whatever else fails.
    void End(PopupBattleResultParam.ResultType result)
    {
        Try(() => SoundManager.Instance?.StopAmbient());
        if (result != PopupBattleResultParam.ResultType.FAIL && IsMaster) Try(ReportVictory);
        foreach (var side in Members)
        {
            Room.multiPlayRecord?.RecordEarnResources(side.playerID, side.earnGold, side.earnEnergy);
            Room.multiPlayRecord?.RecordSpend(side.playerID, side.usedGold, side.usedEnergy);
        }
        Try(() => App.Only<PopupManager>()?.CloseAllPopup());
        Leave(result);
    }

    void ReportVictory() => TQAppsFlyer.Create(Event.tq_multiplay_end).Add(Param.tq_room_id, Room.RoomId).Add(Param.tq_char_ids, Room.StartCharIds)
        .Add(Param.tq_multiplay_type, Room.RoomTypeSnapShot == 2 ? 1 : 0).Add(Param.tq_multiplay_ally_count, Room.StartPlayerCountSnapShot)
        .Add(Param.tq_multiplay_ally_live_count, Room.multiPlayRecord?.GetAliveUnitCount()).Add(Param.tq_multiplay_ally_exit_count, Room.DisconnectUserCount)
        .Add(Param.tq_battle_duration, GetPassedTime()).Add(Param.tq_battle_kill_boss, Room.multiPlayRecord?.bossKillCount);

    void LookAtGoal()
    {
        directingLight?.Radius = EndLight;
        var goal = Handler.runModeDirectingLoc ?? (rootDatas.Count > 0 ? rootDatas.Values.First()[^1].coordinate : GetMyPlayer()?.linkedBedObject?.Location);
        if (goal is { } place)
        {
            directingLight?.Object.WorldPosition = WorldOf(place);
            CameraMoveToTile(place);
        }
        foreach (var unit in Enemy!.unitManager.battleObjects.Values) unit.unitAI?.GameEndDirectingSetup();
    }
}
