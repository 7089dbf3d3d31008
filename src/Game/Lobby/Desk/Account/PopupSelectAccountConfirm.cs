using ZP.Game.Common;

/// Deletes the account at once, after a while to think.
public sealed class PopupSelectAccountConfirm : PopupItem
{
    /// Seconds.
    const int Lock = 5;

    public Button btnConfirm;
    public Text btnConfirmLabel;

    /// Seconds of real time.
    double openedTime;
    int shown;

    public void Show()
    {
        btnConfirm.On = false;
        (openedTime, shown) = (App.Clock.Real, int.MaxValue);
    }

    protected override void Frame()
    {
        int left = Math.Max(0, Lock - (int)Math.Floor(App.Clock.Real - openedTime));
        if (left == shown) return;
        shown = left;
        btnConfirm.On = left == 0;
        btnConfirmLabel.Value = left == 0 ? "COM_YES".GetML() : "COM88".GetML($"{left}");
    }

    public void OnConfirm()
    {
        DeskNotices.DisableAccount();
        OnClose();
    }
}
