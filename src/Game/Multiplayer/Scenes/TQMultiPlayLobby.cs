/// Where the members of a private room wait until its master begins the night.
public sealed class TQMultiPlayLobby : TQScene
{
    /// Letters that friends tell each other. The name of a room for practice has one more.
    const int KeyLength = 9;

    /// Seen in rooms for practice.
    public SceneObject practiceLines, practiceRoomTitle, freeRoomNoticeObj;

    public SceneObject privateRoomTitle;
    public Text roomIdText;
    public List<UIJoinPlayerItem> joinedPlayerUIs = [];

    /// For the master alone.
    public SceneObject masterUI;
    public SceneObject uiObject;
    public UIBattleStartButton masterStartButton;
    public Text txtServerName;
    public UISelectMap selctedMap;

    public string RoomName { get; private set; } = "";

    static TQRoomManager Room => TQRoomManager.Instance!;
    static RelayClient Relay => Room.Relay;

    protected override void Started()
    {
        base.Started();
        bool isPractice = Room.isFreeRoom;
        practiceLines.Active = practiceRoomTitle.Active = freeRoomNoticeObj.Active = isPractice;
        privateRoomTitle.Active = !isPractice;
        foreach (var slot in joinedPlayerUIs) slot.Object.Active = false;
        masterStartButton.Init();
        masterUI.Active = Relay.IsMaster;
        uiObject.Active = true;
        txtServerName.Value = TQRootV2.Instance.player.GetDisplayServerDesc();
        RoomName = isPractice && Relay.RoomName.Length > KeyLength ? Relay.RoomName[..KeyLength] : Relay.RoomName;
        EnterRoom();
        Relay.BackgroundTimeout = TQRootV2.Instance.constManager.GetFloat("MASTER_DISCONNECT_TIME_PRIVATE", 0);
        Room.OnConnectPlayerEvent += OnRelayPlayerConnected;
        Room.OnDisconnectPlayerEvent += OnRelayPlayerDisconnected;
        Room.OnSwitchMasterPlayerEvent += OnMasterClientSwitched;
        selctedMap.Setup();
    }

    protected override void Destroyed()
    {
        if (TQRoomManager.Instance is { } room)
        {
            selctedMap.Dispose();
            room.OnConnectPlayerEvent = room.OnSwitchMasterPlayerEvent = null;
            room.OnDisconnectPlayerEvent = null;
            room.OnChangeScenarioIdEvent = null;
        }
        base.Destroyed();
    }

    /// Whoever is shown already keeps his place.
    public void EnterRoom()
    {
        roomIdText.Value = RoomName;
        foreach (var player in Relay.Players) Seat(player);
    }

    public void OnRelayPlayerConnected(RelayPlayer player)
    {
        Tell(ToastMessageType.INFO, $"Connected {player.Name}");
        Seat(player);
    }

    public void OnRelayPlayerDisconnected(RelayPlayer? player)
    {
        if (player == null) return;
        Tell(ToastMessageType.WARNING, $"Disconnected {player.Name}");
        if (Find(player.Number) is not { } slot) return;
        slot.Clear();
        slot.Object.Active = false;
    }

    public void OnMasterClientSwitched(RelayPlayer master)
    {
        selctedMap.OnMasterClientSwitched();
        masterUI.Active = Relay.IsMaster;
        foreach (var slot in joinedPlayerUIs)
            if (slot.playerId != -1) slot.UpdateMasterClient();
    }

    public void OnClickStartButton() => Room.StartGame();

    public void OnClickExit() => Room.ExitRoom();

    public override bool OnBackKey()
    {
        Room.ExitRoom();
        return true;
    }

    public void CopyClipBoard()
    {
        App.Keys.Clipboard.Text = RoomName;
        Tell(ToastMessageType.INFO, "MULTI_SECRET_ROMM_KEY_COPY".GetML());
    }

    void Seat(RelayPlayer player)
    {
        if (Find(player.Number) != null || Find(-1) is not { } slot) return;
        slot.Object.Active = true;
        slot.Draw(player.Number, player.Name, player.Get(MemberProperty.Character, 0), player.Get(MemberProperty.Level, 1));
    }

    UIJoinPlayerItem? Find(int number) => joinedPlayerUIs.Find(slot => slot.playerId == number);

    static void Tell(ToastMessageType type, string text) => ToastMessageManager.Instance.ToastMessage(type, text);
}
