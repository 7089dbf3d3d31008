/// The part of a room's battle that speaks with the others. It comes with the ward, on every machine.
public sealed partial class MultiPlayBattleHandler : BaseBattleHandler, IRelayMade
{
    /// How light it stays when the monsters come.
    public float lightEndIntensity = 0.1f;

    /// By battle ids: the characters, and where each member's part of the hidden places begins.
    readonly Dictionary<int, MultiPlayUnitObject> multiPlayerUnitObjects = [];
    readonly Dictionary<int, int> invisibleIndexes = [];

    /// Members whose ward stands, by their numbers.
    readonly HashSet<int> mapLoadDone = [];
    bool loadingStart = true;

    /// Where the last monster got through.
    public MapNodeCoordinate? runModeDirectingLoc { get; private set; }

    RelayView view = null!;

    public new static MultiPlayBattleHandler? Instance => App.Current.Only<MultiPlayBattleHandler>();

    public MultiplayBattle battle => (MultiplayBattle)linkedBattle;

    static TQRoomManager Room => TQRoomManager.Instance!;
    static RelayClient Relay => Room.Relay;
    static MultiPlayRecord? Record => Room.multiPlayRecord;
    static int OwnId => Relay.LocalPlayer.BattleID;

    /// The ward itself begins the battle.
    public override void SetData() { }

    void IRelayMade.OnRelayInstantiate(RelayMessageInfo info)
    {
        view = info.View;
        SetEmojiTimes(TQRootV2.Instance.constManager);
        (Room.OnDisconnectPlayerEvent, Room.OnSwitchMasterPlayerEvent) = (PlayerDisconnect, SwitchMasterClient);
        (Room.OnPlayerPropertyChangeEvent, Room.OnKillCountChangeEvent) = (PlayerPropertyChange, _ => KillCountPropertyChange());
        Room.doInstantiate = true;
        var ward = MultiPlayCampaignDataManager.Instance.FindObject(Relay.GetRoomProperty(RoomProperty.Ward, 0));
        TQCameraManager.Instance.SetMode(TQCameraManager.Mode.BATTLE);
        battle.SetToastEvent(BattleUIManager.ShowToastMessage);
        battle.SetBattle(ward, tileMap2DExporter.GetBoardMapDatas(-1));
        Record?.Initialize();
        SeatMembers(ward);
        battle.Neutral!.UpdateNeutralPlayer();
        IBattleUI.Instance?.Initialization(battle, ward.playType switch
        {
            PlayType.COLLECT => BattleMode.COLLECT,
            PlayType.ENEMY_RUN => BattleMode.ENEMY_RUN_DEFENCE,
            PlayType.ENEMY_RUN_AND_COLLECT => BattleMode.COLLECT | BattleMode.ENEMY_RUN_DEFENCE,
            _ => BattleMode.MULTIPLAY
        });
        BattleEffectManager.Instance?.Initialization();
        UpdateManager.Instance.RegisterAtPostCommonUpdater(this);
        SoundManager.Instance?.PlayBGM(BGMType.Battle_BGM1);
        IBattleUI.Instance?.ShowPreview();
        isInit = true;
        view.Call(MapLoadDone, RelayTarget.Master);
    }

    public override void OnUpdate(float time) => EmojiUpdate(time);

    /// Once everybody's character is there, the night begins.
    protected override void Frame()
    {
        if (!loadingStart || !isInit || !Relay.IsInRoom) return;
        foreach (var player in Relay.Players)
            if (!multiPlayerUnitObjects.ContainsKey(player.BattleID)) return;
        loadingStart = false;
        if (App.Only<TQMultiplayCampaign>() is not { } scene) return;
        scene.LoadingDone();
        scene.SetEndLightIntensity(lightEndIntensity);
        battle.SetAmbientLightEvent(scene.FogOn);
    }

    /// The room was left: whatever fails, the player gets back.
    public override void Dispose(Action? onComplete)
    {
        Room.OnDisconnectPlayerEvent = null;
        Room.OnSwitchMasterPlayerEvent = null;
        Room.OnPlayerPropertyChangeEvent = null;
        Room.OnKillCountChangeEvent = null;
        try { base.Dispose(null); }
        catch (Exception error) { Log.Error("The battle of the room could not be put away", error); }
        finally { onComplete?.Invoke(); }
    }

    public void AddMultiplayUnitObject(MultiPlayUnitObject unit, int playerId) => multiPlayerUnitObjects.TryAdd(playerId, unit);

    public void AddUnitObject(UnitObject unit) => battle.AddObject(unit);

    public MultiPlayUnitObject? GetMultiPlayUnitObject(int playerId) => multiPlayerUnitObjects.GetValueOrDefault(playerId);

    [RelayCall]
    void MapLoadDone()
    {
        if (!Relay.IsMaster) return;
        mapLoadDone.Add(view.Caller.Number);
        CallCharacters();
    }

    public void MakeMultiPlayUnitObject(int playerId, int unitTemplateId, MapNodeCoordinate place) =>
        view.Call(MakeMainUnitObject, Relay.GetRelayPlayer(playerId), playerId, unitTemplateId, place.x, place.y, place.z);

    [RelayCall(FromMaster = true)]
    void MakeMainUnitObject(int playerId, int unitTemplateId, int x, int y, int z)
    {
        // A new master may ask again.
        if (playerId == OwnId && !multiPlayerUnitObjects.ContainsKey(playerId)) ResourceUtils.GetMultiplayUnitObject(battle, playerId, unitTemplateId, new(x, y, z));
    }

    /// Once the ward stands everywhere, each member brings his character.
    void CallCharacters()
    {
        if (!loadingStart || !Relay.Players.All(player => mapLoadDone.Contains(player.Number))) return;
        foreach (var player in Relay.Players.ToArray())
            if (battle.GetStartLocation(player.BattleID) is { } start) MakeMultiPlayUnitObject(player.BattleID, player.Get(MemberProperty.Character, 0), start.coordinate);
    }

    void SeatMembers(MultiPlayCampaignData ward)
    {
        int hidden = 0;
        foreach (var player in Relay.Players.OrderBy(static player => player.BattleID))
        {
            var (id, character) = (player.BattleID, player.Get(MemberProperty.Character, 0));
            var side = new MultiBattlePlayer(battle, id, character, player.Get(MemberProperty.Level, 1), 0, 0, Room.useMultiAI) { MaxOrbCosts = ward.playerOrbSlots };
            battle.AddPlayer(side);
            invisibleIndexes[id] = hidden;
            hidden += side.cardSystem?.invisibleTowerList.Count ?? 0;
            if (player.IsLocal) battle.SetMainCharacter(character);
        }
    }
}
