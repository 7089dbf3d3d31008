/// The way into rooms, through them and out again. Members agree over the room's properties, which its master writes.
public sealed partial class TQRoomManager : Component, IRelayListener
{
    const string LobbyScene = "TQMainScene", RoomScene = "TQMultiPlayLobby", BattleScene = "TQMultiplayCampaign";
    const int UsualStall = 60;

    public string appId_Dev = "", appId_Qa = "", appId_Review = "", appId_Production = "";

    /// Every side of a battle plays by itself.
    public bool useMultiAI;

    public MultiPlayRoomReq reqType { get; private set; }

    /// The key of a private room; in any room its name.
    public string RoomName { get; private set; } = "";
    public string RoomId { get; private set; } = "";
    public string CampaignToken { get; private set; } = "";
    public int CampaignSeed { get; private set; } = 1;

    /// Before a room is made: the ward that it will have.
    public MultiPlayCampaignData? selectedCampaignData;

    /// For practice.
    public bool isFreeRoom;

    public MultiPlayRecord? multiPlayRecord { get; private set; }

    /// Members whose battle scene has loaded.
    public int loadCount => loaded.Count;

    /// The ward itself was made.
    public bool doInstantiate;

    /// After how many frames without news the master counts as stuck.
    public int DelayMasterTimeLinkCount { get; private set; } = UsualStall;

    public int RndSpawnCallCount;
    public int StartPlayerCountSnapShot { get; private set; }
    public string StartCharIds { get; private set; } = "";
    public int RoomTypeSnapShot { get; private set; }
    public int DisconnectUserCount { get; private set; }

    public Action<RelayPlayer>? OnConnectPlayerEvent, OnSwitchMasterPlayerEvent, OnPlayerPropertyChangeEvent;
    public Action<RelayPlayer?>? OnDisconnectPlayerEvent;
    public Action<float>? OnRoomPropertyChangeEvent;
    public Action<int>? OnKillCountChangeEvent, OnChangeScenarioIdEvent;
    public Action? LeftRoomEvent;

    readonly HashSet<int> loaded = [];

    /// On the way out: the lobby is only passed through.
    bool outRoom;

    /// Asked for on the way out of the last room: it comes after that.
    (MultiPlayRoomReq Request, string Key, bool IsFree)? next;

    /// Counts the tries to get into a room. An answer to an earlier one comes too late.
    int attempt;

    public static TQRoomManager? Instance => App.Current.Only<TQRoomManager>();

    public RelayClient Relay { get; private set; } = null!;

    static TQConstManager Constants => TQRootV2.Instance.constManager;

    protected override void Created()
    {
        Relay = Object.Own<RelayClient>() ?? Object.Add<RelayClient>();
        Relay.Listener = this;
        Relay.Accepts = IsShared;
    }

    /// RoomKey: for private rooms.
    public void Initialization(MultiPlayRoomReq request, string roomKey = "")
    {
        Cover();
        next = Relay.IsConnected && (Relay.IsInRoom || outRoom) ? (request, roomKey, isFreeRoom) : null;
        // Of two doors that he pressed, the last one counts: neither the first room nor a late answer may hold him.
        if (next != null)
        {
            ExitRoom();
            return;
        }
        if (reqType != MultiPlayRoomReq.NONE) Relay.Disconnect();
        int stall = Constants.GetInt("MULTIPLAY_RELAY_MASTER_REQ_MAX_COUNT", 0);
        DelayMasterTimeLinkCount = stall > 0 ? stall : UsualStall;
        (doInstantiate, outRoom) = (false, false);
        attempt++;
        loaded.Clear();
        TQRootV2.Instance.serverApiManager.game.connectingServer = false;
        multiPlayRecord = new();
        Relay.Raised -= OnEvent;
        Relay.Raised += OnEvent;
        (Relay.SendRate, Relay.SerializationRate) = (15, 15);
        (RoomName, reqType) = (roomKey, request);
        if (!Relay.IsConnected) Connect();
        else if (!Relay.IsInLobby) Relay.JoinLobby();
        else Request();
    }

    /// For the master.
    public void StartGame()
    {
        if (!Relay.IsInRoom || !Relay.IsRoomOpen || !Relay.IsMaster) return;
        Relay.IsRoomOpen = false;
        Cover();
        Relay.Raise(RoomEventCode.EVENT_START_GAME);
    }

    /// What was asked for here is not wanted any more.
    public void ExitRoom()
    {
        attempt++;
        Relay.LeaveRoom();
    }

    static void Cover() => TQLoadingLayer.Instance.Show(TQLoadingLayer.ClipType.RELAY_NETWORK, 0, 5);

    /// However often he has asked. On the way to the next room it stays.
    void Uncover()
    {
        if (next == null) TQLoadingLayer.Instance.Hide(TQLoadingLayer.ClipType.RELAY_NETWORK, true);
    }

    /// The master makes the ward, once, and its monsters and bullets; each member his own patient.
    bool IsShared(RelayThing thing)
    {
        if (!thing.IsRooms) return MultiPlayBattleHandler.Instance?.IsPatientOf(thing) == true;
        if (thing.From != Relay.Master) return false;
        if (thing.Path == ResourceUtils.SharedMonster) return MultiPlayBattleHandler.Instance?.IsMonster(thing.Data) == true;
        if (thing.Path == RelayBulletObjectPool.sampleName) return doInstantiate;
        return !doInstantiate && reqType == MultiPlayRoomReq.START_GAME && thing.Path == $"Prefabs/Campaign/{selectedCampaignData?.mapFileName}";
    }

    void Connect()
    {
        var root = TQRootV2.Instance;
        string region = root.player.relayServerLoc switch { SERVER_LOCATION.ASIA => "asia", SERVER_LOCATION.US => "us", _ => "" };
        string application = root.settings.currentServerStage switch
        {
            TQServerStage.PRODUCTION => appId_Production, TQServerStage.REVIEW => appId_Review, TQServerStage.QA => appId_Qa, _ => appId_Dev
        };
        if (region == "") PopupManager.Instance.OpenApiFail("RELAY LOCATION UNKNOWN");
        else Relay.Connect(new Uri(root.serverApiManager.game._session.Host + "relay"), TQHttpRequest.Cookies, application, region, root.settings.GetMultiLobbyId());
    }

    void Request()
    {
        switch (reqType)
        {
            case MultiPlayRoomReq.PUBLIC:
                SetRelayPlayerCustomProperty();
                Relay.JoinRandomRoom();
                break;
            case MultiPlayRoomReq.PRIVATE:
                SetRelayPlayerCustomProperty();
                Relay.JoinRoom(RoomName);
                break;
            case MultiPlayRoomReq.CREATE or MultiPlayRoomReq.CREATE_FREE:
                SetRelayPlayerCustomProperty();
                CreateRoom(isVisible: false, reqType == MultiPlayRoomReq.CREATE_FREE);
                break;
        }
    }

    /// What the others see of the player, and play with.
    void SetRelayPlayerCustomProperty()
    {
        var player = TQRootV2.Instance.player;
        var account = IBattleAccount.Current;
        var (cards, levels) = player.skillCardDeckPresets.CurrentPreset.GetSkillCardStrings();
        Relay.LocalPlayer.Name = player.nickname;
        Relay.SetPlayerProperties(Relay.LocalPlayer, new()
        {
            [MemberProperty.PublicId] = player.publicId, [MemberProperty.Character] = player.characters.SelectedCharacter?.characterId ?? -1,
            [MemberProperty.Level] = player.characters.SelectedCharacter?.level ?? 1, [MemberProperty.Kills] = 0, [MemberProperty.Badge] = account.EmblemId,
            [MemberProperty.Cards] = cards, [MemberProperty.CardLevels] = levels,
            [nameof(BuffType.HP)] = account.GetPassiveStat(BuffType.HP), [nameof(BuffType.ATK)] = account.GetPassiveStat(BuffType.ATK),
            [nameof(BuffType.ATKSPD)] = account.GetPassiveStat(BuffType.ATKSPD)
        });
    }

    void CreateRoom(bool isVisible, bool isFree)
    {
        int own = attempt;
        TQRootV2.Instance.serverApiManager.game.CreateMultiPlayRoom(isVisible ? 1 : 2, isFree, reply =>
        {
            if (IsWanted()) MakeRoomProperty(reply.body.roomData!, isVisible, isFree);
        }, _ => Fail(), _ => Fail());

        // Meanwhile the connection may be gone, or the player has asked again.
        bool IsWanted() => own == attempt && Relay.IsInLobby;

        void Fail()
        {
            if (IsWanted()) GiveUp();
        }
    }

    void MakeRoomProperty(TQ.ServerApis.Responses.Game.ResponseCreateRoom.RoomData room, bool isVisible, bool isFree) =>
        Relay.CreateRoom(room.publicId + (isFree ? "F" : ""), (byte)Constants.GetInt("MULTIPLAY_PARTICIPATE_MAX_USER_COUNT", 0), isVisible, new()
        {
            [RoomProperty.Id] = room.id, [RoomProperty.Seed] = room.seed, [RoomProperty.Ward] = selectedCampaignData!.id, [RoomProperty.Token] = room.token,
            [RoomProperty.Waits] = Constants.GetFloat("MULTIPLAY_AUTO_MATCHING_LIMIT_SEC", 0), [RoomProperty.Kills] = 0, [RoomProperty.IsFree] = isFree
        });

    void GiveUp()
    {
        Relay.LeaveLobby();
        Dispose();
    }

    void Dispose()
    {
        Relay.LocalPlayer.Dispose();
        Relay.Raised -= OnEvent;
        reqType = MultiPlayRoomReq.NONE;
        attempt++;
        RndSpawnCallCount = StartPlayerCountSnapShot = DisconnectUserCount = 0;
        (RoomId, multiPlayRecord, isFreeRoom) = ("", null, false);
    }
}
