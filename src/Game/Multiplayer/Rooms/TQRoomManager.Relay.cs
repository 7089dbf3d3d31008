using Changes = System.Collections.Generic.IReadOnlyDictionary<string, object?>;
using Event = TQAppsFlyerEventName;
using Param = TQAppsFlyerEventParams;

/// What the relay says, and what follows from it.
public sealed partial class TQRoomManager
{
    void IRelayListener.OnConnectedToMaster()
    {
        Relay.JoinLobby();
        if (!outRoom) TQAppsFlyer.Create(Event.tq_rpc_connect).Add(Param.tq_region, Relay.Region).Add(Param.tq_is_success, 1).Add(Param.tq_ex_max_ccu, 0).Add(Param.tq_ex_invalid_region, 0);
    }

    void IRelayListener.OnJoinedLobby()
    {
        if (outRoom) Relay.LeaveLobby();
        else Request();
    }

    void IRelayListener.OnLeftLobby()
    {
        if (outRoom) Relay.Disconnect();
        outRoom = false;
        if (next is not { } wanted || App.Only<TQBattleScene>() != null) return; // he may have lost patience, and play alone
        isFreeRoom = wanted.IsFree;
        Initialization(wanted.Request, wanted.Key);
    }

    void IRelayListener.OnRandomJoinFailed(int code, string message) => CreateRoom(isVisible: true, isFree: false);

    void IRelayListener.OnCreatedRoom() => Uncover();

    void IRelayListener.OnCreateRoomFailed(int code, string message)
    {
        PopupManager.Instance.OpenApiFail($"{code}\n{message}\n");
        Dispose();
        Uncover();
    }

    void IRelayListener.OnJoinRoomFailed(int code, string message)
    {
        GiveUp();
        Uncover();
        ToastMessageManager.Instance.ToastMessage(ToastMessageType.WARNING, (code switch
        {
            RelayRefusal.Full => "MULTI_PLAYER_FULL_ROOM_COMMENT",
            RelayRefusal.Closed => "MULTI_INACCESSIBLE_ROOM_COMMENT",
            _ => "MULTI_WRONG_KEY_NUMBER_COMMENT"
        }).GetML());
    }

    /// In a night it is said over the night's result, where the game may have said by itself that the network is gone.
    void IRelayListener.OnConnectionFail(RelayCause cause)
    {
        if (reqType == MultiPlayRoomReq.START_GAME) TellAfterResult(cause);
        else Tell(cause);
        next = null;
        Uncover();
        TQAppsFlyer.Create(Event.tq_rpc_fail).Add(Param.tq_region, Relay.Region).Add(Param.tq_ex_cause, cause).Add(Param.tq_ex_cause_value, (int)cause);
    }

    static void Tell(RelayCause cause) => PopupManager.Instance.OpenConfirm("MULTI_RELAY_ERROR_TITLE".GetML(), (cause switch
    {
        RelayCause.TimeOut => "MULTI_RELAY_ERROR_COMMENT02",
        RelayCause.TicketExpired => "MULTI_RELAY_ERROR_COMMENT03",
        RelayCause.InvalidRegion or RelayCause.InvalidAuthentication => "MULTI_RELAY_ERROR_COMMENT01",
        _ => "MULTI_RELAY_ERROR_COMMENT04"
    }).GetML());

    /// The result is the next thing that the servers hear of.
    static void TellAfterResult(RelayCause cause)
    {
        var game = TQRootV2.Instance.serverApiManager.game;
        bool isTold = false;
        game.onServerError += Hear;
        game.onRequestDone += End;

        void Hear(string api, TQHttpError error) => isTold = true;

        void End()
        {
            game.onServerError -= Hear;
            game.onRequestDone -= End;
            if (!isTold) Tell(cause);
        }
    }

    void IRelayListener.OnJoinedRoom()
    {
        (RoomId, CampaignToken) = (Relay.GetRoomProperty(RoomProperty.Id, ""), Relay.GetRoomProperty(RoomProperty.Token, ""));
        (CampaignSeed, RoomName) = (Relay.GetRoomProperty(RoomProperty.Seed, 1), Relay.RoomName);
        isFreeRoom = Relay.GetRoomProperty(RoomProperty.IsFree, false); // he may have asked for the other kind since
        if (reqType is MultiPlayRoomReq.PRIVATE or MultiPlayRoomReq.CREATE or MultiPlayRoomReq.CREATE_FREE) App.LoadScene(RoomScene);
        else PopupManager.Instance.OpenPopup<PopupMultiPlayMatch>();
        Uncover();
    }

    void IRelayListener.OnRoomPropertiesChanged(Changes changes)
    {
        if (changes.ContainsKey(Relay.LocalPlayer.PublicID)) StartMultiPlay();
        else if (changes.GetValueOrDefault(RoomProperty.Ward) is int id)
        {
            selectedCampaignData = MultiPlayCampaignDataManager.Instance.FindObject(id);
            OnChangeScenarioIdEvent?.Invoke(id);
        }
        else if (reqType == MultiPlayRoomReq.START_GAME)
        {
            int kills = Relay.GetRoomProperty(RoomProperty.Kills, 0);
            multiPlayRecord!.totalKillCount = kills;
            OnKillCountChangeEvent?.Invoke(kills);
        }
        else if (reqType == MultiPlayRoomReq.PUBLIC) OnRoomPropertyChangeEvent?.Invoke(Relay.GetRoomProperty(RoomProperty.Waits, 0f));
    }

    void IRelayListener.OnPlayerConnected(RelayPlayer player) => OnConnectPlayerEvent?.Invoke(player);

    void IRelayListener.OnPlayerDisconnected(RelayPlayer player)
    {
        loaded.Remove(player.Number);
        if (reqType == MultiPlayRoomReq.START_GAME) DisconnectUserCount++;
        OnDisconnectPlayerEvent?.Invoke(player);
    }

    void IRelayListener.OnMasterClientSwitched(RelayPlayer master)
    {
        // The last one closed the room, and was gone before anybody had a side in the battle.
        if (Relay is { IsMaster: true, IsRoomOpen: false, LocalPlayer.BattleID: -1 }) Relay.Raise(RoomEventCode.EVENT_START_GAME);
        OnSwitchMasterPlayerEvent?.Invoke(master);
    }

    void IRelayListener.OnPlayerPropertiesChanged(RelayPlayer player, Changes changes) => OnPlayerPropertyChangeEvent?.Invoke(player);

    /// However it came about, also by a lost connection.
    void IRelayListener.OnLeftRoom()
    {
        outRoom = true;
        switch (reqType)
        {
            case MultiPlayRoomReq.PUBLIC:
                LeftRoomEvent?.Invoke();
                Dispose();
                Uncover();
                break;
            case MultiPlayRoomReq.START_GAME when MultiPlayBattleHandler.Instance is { } handler: handler.Dispose(ReturnToLobby); break;
            default: ReturnToLobby(); break;
        }
    }

    void ReturnToLobby()
    {
        TQRootV2.Instance.player.mainSceneEvent.enterMultiplay = true;
        App.SceneLoaded += InvokeLeftRoomEvent;
        App.LoadScene(LobbyScene);
        Dispose();
        Uncover();
    }

    void InvokeLeftRoomEvent(Scene scene)
    {
        App.SceneLoaded -= InvokeLeftRoomEvent;
        var told = LeftRoomEvent;
        LeftRoomEvent = null;
        told?.Invoke();
    }

    void OnEvent(RelayPlayer from, int code)
    {
        if (code == RoomEventCode.EVENT_SCENE_LOADED) loaded.Add(from.Number);
        if (code != RoomEventCode.EVENT_START_GAME) return;
        if (Relay.IsMaster) Relay.SetRoomProperties(Relay.Players.Select((player, i) => (player.PublicID, i + 1)).ToDictionary(static one => one.PublicID, static one => (object?)one.Item2));
        else Cover();
        Relay.BackgroundTimeout = Constants.GetFloat("MASTER_DISCONNECT_TIME_INGAME", 0);
    }

    /// The player's side in the battle is given. When the answer comes, he may have left the room or lost the connection.
    void StartMultiPlay()
    {
        int own = attempt;
        // Of the master's numbers the relay must know before the game server asks it.
        Relay.SendPacket();
        TQRootV2.Instance.serverApiManager.game.StartMultiPlay(RoomId, CampaignToken, Relay.LocalPlayer.BattleID, selectedCampaignData!.id, reply =>
        {
            TQRootV2.Instance.player.multiStamina.Update(reply.body.multiStamina);
            if (IsHere()) EnterBattle();
        }, _ => Fail(), _ => Fail());

        bool IsHere() => own == attempt && Relay.IsInRoom && reqType != MultiPlayRoomReq.START_GAME;

        void Fail()
        {
            if (IsHere()) ExitRoom();
        }
    }

    void EnterBattle()
    {
        StartPlayerCountSnapShot = Relay.Players.Count;
        StartCharIds = string.Join('|', Relay.Players.Select(static player => player.Get(MemberProperty.Character, 0)));
        RoomTypeSnapShot = Relay.IsRoomVisible ? 1 : 2;
        if (Relay.IsMaster)
            TQAppsFlyer.Create(Event.tq_multiplay_start).Add(Param.tq_room_id, RoomId).Add(Param.tq_char_ids, StartCharIds)
                .Add(Param.tq_multiplay_type, RoomTypeSnapShot == 1 ? 0 : 1).Add(Param.tq_multiplay_ally_count, StartPlayerCountSnapShot);
        (outRoom, reqType) = (true, MultiPlayRoomReq.START_GAME);
        App.LoadScene(BattleScene);
        Uncover();
    }
}
