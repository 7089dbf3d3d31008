using Morvale.TQ;

/// The battle of a room. Its ward comes once everybody is here.
public sealed class TQMultiplayCampaign : TQBattleScene
{
    /// Covers the screen until the battle stands.
    public SceneObject? loadingObject;

    static TQRoomManager Room => TQRoomManager.Instance!;

    protected override void Started()
    {
        base.Started();
        TQCameraManager.Instance.SetMode(TQCameraManager.Mode.BATTLE);
        loadingObject?.Active = true;
        PopupManager.Instance.CloseAllPopup();
        Run(Announce());
    }

    protected override void Frame()
    {
        if (Room.doInstantiate || !Room.Relay.IsInRoom || !Room.Relay.IsMaster || Room.loadCount < Room.Relay.Players.Count) return;
        var ward = MultiPlayCampaignDataManager.Instance.FindObject(Room.Relay.GetRoomProperty(RoomProperty.Ward, 0));
        Room.doInstantiate = true;
        Room.Relay.Make($"Prefabs/Campaign/{ward.mapFileName}", default, isRooms: true);
    }

    public void LoadingDone() => loadingObject?.Active = false;

    /// Only when the pictures are there: else the ward's first frame would wait for them.
    Steps Announce()
    {
        if (App.Host.Graphics != null) yield return Wait.For(App.Atlases.Pages.Prepare("common", "ground", "battle", "cast"));
        Room.Relay.Raise(RoomEventCode.EVENT_SCENE_LOADED);
    }
}
