using ZP.Game.Common;

/// Asks the player for his name and password.
public sealed class PopupSignIn : PopupItem
{
    public TextField fieldName, fieldPassword;

    Action<string, string>? _onConfirm;
    Action? _onCancel;

    /// A touch beside it would throw away what he has written.
    public override bool isCloseableFromOutSideClick => false;

    public override void Dispose() => (_onConfirm, _onCancel) = (null, null);

    public void Show(Action<string, string> onConfirm, Action onCancel) => (_onConfirm, _onCancel) = (onConfirm, onCancel);

    public void OnConfirm()
    {
        string name = fieldName.Text.Trim(), password = fieldPassword.Text;
        if (name == "" || password == "")
        {
            (name == "" ? fieldName : fieldPassword).Focus();
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "SIGN_IN_REQUIRE_INPUT".GetML());
            return;
        }
        _onConfirm?.Invoke(name, password);
        base.OnClose();
    }

    public override void OnClose()
    {
        _onCancel?.Invoke();
        base.OnClose();
    }
}
