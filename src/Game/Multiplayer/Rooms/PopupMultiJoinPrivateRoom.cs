using ZP.Game.Common;

/// Takes the key of a friend's room.
public sealed class PopupMultiJoinPrivateRoom : PopupItem
{
    /// Ends the names of rooms for practice.
    const string PracticeMark = "F";

    public TextField txtNext;
    public Text txtServerName;

    /// What he asked for; meanwhile he may have come out of a room of the other kind.
    bool isFree;

    public override void Init()
    {
        isFree = TQRoomManager.Instance!.isFreeRoom;
        txtServerName.Value = TQRootV2.Instance.player.GetDisplayServerDesc();
    }

    public void OnConfirm()
    {
        if (txtNext.Text.Length < txtNext.Limit)
        {
            Alert("MULTI_WRONG_KEY_NUMBER_COMMENT".GetML());
            return;
        }
        var room = TQRoomManager.Instance!;
        room.isFreeRoom = isFree;
        room.Initialization(MultiPlayRoomReq.PRIVATE, txtNext.Text.ToUpperInvariant() + (isFree ? PracticeMark : ""));
        OnClose();
    }

    public void Alert(string message) => ToastMessageManager.Instance.ToastMessage(ToastMessageType.WARNING, message);
}
