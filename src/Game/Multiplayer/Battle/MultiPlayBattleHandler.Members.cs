/// Members leave, and the lead passes on.
public sealed partial class MultiPlayBattleHandler
{
    public void PlayerDisconnect(RelayPlayer? leaver)
    {
        if (leaver == null || battle.IsEndGame || !isInit) return;
        Log.Warning($"Disconnect {leaver.Name}");
        int id = leaver.BattleID;
        BattleUIManager.Instance?.DrawPortraitStateDead(id, -1, -1);
        battle.InvokeToastMessage(ToastMessageType.INFO, "BATTLE_NOTI_LEFT".GetML(leaver.Name));
        try
        {
            if (battle.GetMultiBattlePlayer(id) is { } side)
            {
                if (side.mainPlayerObject is { } character) battle.RemoveObjectInList(character.GetObjectID());
                side.SetMainPlayerObject(null);
            }
            // What the player has asked for and paid is answered, if need be by the next master.
            GetMultiPlayUnitObject(OwnId)?.CheckWaitResponse();
            HidePauseReason();
            foreach (var (bulletId, bullet) in battle.bulletManager.battleObjects.ToArray())
                if (battle.FindObject(bullet.Data.damageSet.attackerId)?.ownedPlayerID == id) battle.RemoveBulletObject(bulletId, false);
            if (Relay.IsMaster) LeadOn(id);
        }
        catch (Exception error) { Log.Error($"The place of {leaver.Name} could not be cleared", error); }
    }

    public void SwitchMasterClient(RelayPlayer master)
    {
        if (!isInit) return;
        Log.Warning($"Switch Master {master.Name}");
        if (loadingStart) view.Call(MapLoadDone, RelayTarget.Master);
        battle.GetMultiBattlePlayer(OwnId)?.TrustMaster();
        battle.ResumeGame();
        battle.ClearDeadUnit();
        towerRpcEventCall = false;
        HidePauseReason();
        if (prevCoord != null) ReSendBuildRPC();
        else if (prevObjectId != -1) ResendUpgrade();
    }

    public void PlayerPropertyChange(RelayPlayer player)
    {
        battle.GetMultiBattlePlayer(player.BattleID)?.personalBossKillCount = player.Get(MemberProperty.Kills, 0);
        UpdateKillCount();
    }

    public void KillCountPropertyChange() => BattleUIManager.Instance?.EtcUI.DrawTotalKillCount();

    /// Whether it is what the master asked that member for: his own character, once, on the board.
    public bool IsPatientOf(RelayThing thing) => isInit && thing is { Path: ResourceUtils.SharedPatient, Data: [int template, string place, int id] } && thing.From.IsMyBattleID(id)
        && !multiPlayerUnitObjects.ContainsKey(id) && template == thing.From.Get(MemberProperty.Character, 0) && battle.GetMultiBattlePlayer(id) != null && IsOnBoard(place.Split('|'));

    /// Whether somebody can make a monster of it.
    public bool IsMonster(object?[] data) => isInit && data is [int side, int template, int x, int y, bool] && side == battle.enemyPlayerID
        && CharacterDataManager.Instance.ContainsObject(template) && IsOnBoard(x, y);

    bool IsOnBoard(int x, int y) => battle.battleMap?.GetMapNode<GameMapNode>(new MapNodeCoordinate(x, y)) != null;

    bool IsOnBoard(string[] place) => place.Length == 3 && int.TryParse(place[0], out int x) && int.TryParse(place[1], out int y) && int.TryParse(place[2], out _) && IsOnBoard(x, y);

    void LeadOn(int leaverId)
    {
        CallCharacters();
        foreach (var monster in battle.Enemy!.unitManager.battleObjects.Values.ToArray())
            if (!monster.IsAlive()) battle.RemoveUnitEvent(monster.GetObjectID(), 0);
        if (!loadingStart && battle.GetAlivePlayerMainObjects().TrueForAll(character => character.ownedPlayerID == leaverId)) battle.SetProcess(global::BattleProcess.DefeatDirecting);
    }
}
