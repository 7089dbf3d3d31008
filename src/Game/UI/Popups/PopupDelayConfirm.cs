using ZP.Game.Common;

/// A question whose yes must wait a while: for what cannot be taken back.
public sealed class PopupDelayConfirm : PopupItem
{
    public Text txtTitle, txtMessage;
    public SceneObject checkContainer;
    public Toggle checkToggle;
    public Button btnConfirm;

    Text btnConfirmLabel = null!;
    Action? _onConfirm;

    /// Seconds of real time.
    double _openedTime;
    float _delaySec = 5;

    int shown;

    public override void Init() => btnConfirmLabel = btnConfirm.Object.Find<Text>(inactiveToo: true)!;

    public void Show(string title, string message, Action? onConfirm, bool useCheck, float delaySec)
    {
        (txtTitle.Value, txtMessage.Value) = (title, message);
        _onConfirm = onConfirm;
        checkContainer.Active = useCheck;
        btnConfirm.On = false;
        (_openedTime, _delaySec, shown) = (App.Clock.Real, delaySec, int.MaxValue);
    }

    protected override void Frame()
    {
        int left = Math.Max(0, (int)Math.Floor(_delaySec - (App.Clock.Real - _openedTime)));
        if (left == shown) return;
        shown = left;
        btnConfirm.On = left == 0;
        btnConfirmLabel.Value = left == 0 ? "COM_YES".GetML() : "COM88".GetML($"{left}");
    }

    public void OnConfirm()
    {
        if (PopupConfirm.IsUnticked(checkContainer, checkToggle)) return;
        _onConfirm?.Invoke();
        OnClose();
    }

    /// No way out but the button says yes.
    public override void OnClose()
    {
        _onConfirm = null;
        base.OnClose();
    }
}
