using Morvale.TQ;

/// The battle of a room. Its ward comes once everybody is here.
public sealed class TQMultiplayCampaign : TQBattleScene
{
    /// Covers the screen until the battle stands.
    public SceneObject? loadingObject;

    /// Seconds until somebody who never comes keeps the others no longer.
    const double Patience = 60;

    double began;

    /// Whether he wants to leave before the night begins.
    PopupConfirm? question;

    static TQRoomManager Room => TQRoomManager.Instance!;

    bool Waits => loadingObject is { Active: true };

    protected override void Started()
    {
        base.Started();
        began = App.Clock.Real;
        TQCameraManager.Instance.SetMode(TQCameraManager.Mode.BATTLE);
        loadingObject?.Active = true;
        PopupManager.Instance.CloseAllPopup();
        Run(Announce());
    }

    /// Behind the cover there is nothing else to leave.
    public override bool OnBackKey()
    {
        if (!Waits) return base.OnBackKey();
        question = PopupManager.Instance.OpenWarning("COM99".GetML(), "ROOM_LEAVE_TEXT".GetML(), Leave);
        return true;
    }

    protected override void Frame()
    {
        if (Waits && App.Clock.Real - began > Patience)
        {
            began = double.MaxValue;
            Room.LeftRoomEvent += static () => ToastMessageManager.Instance.ToastMessage(ToastMessageType.WARNING, "ROOM_NEVER_BEGAN".GetML());
            Leave();
        }
        if (Room.doInstantiate || !Room.Relay.IsInRoom || !Room.Relay.IsMaster || Room.loadCount < Room.Relay.Players.Count) return;
        var ward = MultiPlayCampaignDataManager.Instance.FindObject(Room.Relay.GetRoomProperty(RoomProperty.Ward, 0));
        Room.doInstantiate = true;
        Room.Relay.Make($"Prefabs/Campaign/{ward.mapFileName}", default, isRooms: true);
    }

    public void LoadingDone()
    {
        loadingObject?.Active = false;
        Withdraw();
    }

    protected override void Destroyed() => Withdraw();

    /// The night never began for him: the next time that he goes to the rooms he has back the Slipper that it cost.
    static void Leave()
    {
        TQRootV2.Instance.player.mainSceneEvent.isVisitedFirstMultiplay = false;
        Room.ExitRoom();
    }

    void Withdraw()
    {
        if (question.Exists) question!.OnCancel();
    }

    /// Only when the pictures are there: else the ward's first frame would wait for them.
    Steps Announce()
    {
        if (App.Host.Graphics != null) yield return Wait.For(App.Atlases.Pages.Prepare("common", "ground", "battle", "cast"));
        Room.Relay.Raise(RoomEventCode.EVENT_SCENE_LOADED);
    }
}
