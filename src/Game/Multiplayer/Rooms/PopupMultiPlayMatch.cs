using Morvale.SpriteRenderer;
using ZP.Game.Common;

/// A public room fills up. Its master counts the time down, and when it is over or the room is full, the night begins.
public sealed class PopupMultiPlayMatch : PopupItem
{
    /// Seconds from the last call until the master starts the battle.
    const float StartTime = 3;

    public Text txtServerName, countDown;

    /// One for each seat: the face of who sits there.
    public List<SceneObject> checkObject = [];
    public Picture matchingProgress;
    public UISelectMap selectedMapInfo;

    /// Seconds that are left, as this member knows them.
    float matchTime;

    /// The last whole second that the room was told.
    int originTime;
    bool isStart;

    static TQRoomManager Room => TQRoomManager.Instance!;

    public override bool isCloseableFromOutSideClick => false;

    public override void Init()
    {
        Room.Relay.BackgroundTimeout = TQRootV2.Instance.constManager.GetFloat("MASTER_DISCONNECT_TIME_PUBLIC", 0);
        Room.OnRoomPropertyChangeEvent += RoomPropertyChange;
        Room.OnConnectPlayerEvent += PlayerConnect;
        Room.OnDisconnectPlayerEvent += PlayerDisconnect;
        Room.OnSwitchMasterPlayerEvent += _ => LeadOn();
        Room.LeftRoomEvent += LeftRoomEvent;
        matchingProgress.Amount = 0;
        txtServerName.Value = TQRootV2.Instance.player.GetDisplayServerDesc();
        matchTime = Room.Relay.GetRoomProperty(RoomProperty.Waits, 0f);
        originTime = (int)MathF.Ceiling(matchTime);
        selectedMapInfo.Setup();
        isStart = false;
        UpdateTimeCondition(originTime);
        UpdateUserCondition();
    }

    public override void Dispose()
    {
        App.Tweens.StopAll(matchingProgress);
        selectedMapInfo.Dispose();
        if (TQRoomManager.Instance is not { } room) return;
        room.OnRoomPropertyChangeEvent = null;
        room.OnConnectPlayerEvent = room.OnSwitchMasterPlayerEvent = null;
        room.OnDisconnectPlayerEvent = null;
        room.LeftRoomEvent = null;
    }

    /// What the master writes comes back to him at once.
    protected override void Frame()
    {
        if (isStart || matchTime < 0 || !Room.Relay.IsInRoom || !Room.Relay.IsMaster) return;
        matchTime -= App.Clock.RealDelta; // others wait with him, however slow his machine is
        if (originTime - matchTime < 1) return;
        originTime = (int)MathF.Ceiling(matchTime);
        Room.Relay.SetRoomProperties(new() { [RoomProperty.Waits] = (float)originTime });
    }

    public void RoomPropertyChange(float seconds)
    {
        (matchTime, originTime) = (seconds, (int)MathF.Ceiling(seconds));
        if (seconds <= 0)
        {
            if (Room.Relay.IsMaster) Room.Relay.IsRoomVisible = false;
            if (Room.Relay.Players.Count > 1) ExcuteChangeScene();
            else AskAlone();
        }
        else if (Room.Relay.Players.Count == Room.Relay.MaxPlayers) ExcuteChangeScene();
        else
        {
            isStart = false; // another master, who still counts
            UpdateTimeCondition((int)MathF.Round(seconds));
            float whole = TQRootV2.Instance.constManager.GetFloat("MULTIPLAY_AUTO_MATCHING_LIMIT_SEC", 0);
            App.Tweens.StopAll(matchingProgress);
            App.Tweens.Fill(matchingProgress, Math.Clamp((whole - seconds + 1) / (whole + StartTime), 0, 1), 1).By(Ease.Linear);
        }
    }

    /// Whoever comes at the last moment finds a master who is just asked whether he sleeps alone: he need not answer any more.
    public void PlayerConnect(RelayPlayer player)
    {
        UpdateUserCondition();
        if (matchTime <= 0) ExcuteChangeScene();
        LeadOn();
    }

    public void PlayerDisconnect(RelayPlayer? player)
    {
        if (player == null) LeftRoomEvent();
        else UpdateUserCondition();
    }

    public void LeftRoomEvent()
    {
        Room.OnRoomPropertyChangeEvent = null;
        OnClose();
    }

    public void ExcuteChangeScene()
    {
        if (isStart) return;
        isStart = true;
        countDown.Value = "MATCHING_START".GetML();
        App.Tweens.StopAll(matchingProgress);
        App.Tweens.Fill(matchingProgress, 1, StartTime).By(Ease.Linear).Then(StartBattle);
    }

    public void StartBattle()
    {
        if (Room.Relay.Players.Count > 1) Room.StartGame();
        else AskAlone();
    }

    /// The light is out, and whoever should have begun the night was lost before, or nobody was there for it.
    void LeadOn()
    {
        if (isStart && matchingProgress.Amount == 1 && Room.Relay.IsRoomOpen) StartBattle();
    }

    public override void OnCancel() => ExitRoom();

    public override void OnBackKey() => ExitRoom();

    public void ExitRoom()
    {
        Room.OnRoomPropertyChangeEvent = null;
        OnClose();
    }

    /// Nobody stays in a room that he doesn't see, and holds up the others: at midnight the lobby puts all popups away.
    public override void OnClose()
    {
        if (Room.reqType == MultiPlayRoomReq.PUBLIC) Room.ExitRoom();
        base.OnClose();
    }

    public void UpdateTimeCondition(int seconds) => countDown.Value = "MATCHING_IN_PROGRESS02".GetML($"{seconds}");

    public void UpdateUserCondition()
    {
        var (members, patients) = (Room.Relay.Players, CharacterDataManager.Instance);
        for (int i = 0; i < checkObject.Count; i++)
        {
            checkObject[i].Active = i < members.Count;
            if (i < members.Count && members[i].Get(MemberProperty.Character, 0) is var id && patients.ContainsObject(id))
                checkObject[i].Own<MVSpriteAtlasImageRenderer>()?.SpriteName = patients.FindObject(id).thumbName;
        }
    }

    void AskAlone() => PopupManager.Instance.OpenConfirm("COM31".GetML(), "MATCHING_START_FAIL_COMMENT".GetML(), Room.StartGame, () =>
    {
        if (Room.Relay.Players.Count < 2) ExitRoom(); // else he is not alone any more
    });
}
