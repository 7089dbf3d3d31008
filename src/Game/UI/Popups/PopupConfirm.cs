using ZP.Game.Common;

/// A question with one or two answers, and on demand a box that must be ticked before yes.
public sealed class PopupConfirm : PopupItem
{
    public Text txtTitle, txtContent;
    public SceneObject checkContainer;
    public Toggle checkToggle;
    public Button btnCancel, btnConfirm;

    Text _btnCancelLabel = null!, _btnConfirmLabel = null!;
    Action? _onConfirm, _onCancel;

    public override void Init()
    {
        _btnCancelLabel = btnCancel.Object.Find<Text>(inactiveToo: true)!;
        _btnConfirmLabel = btnConfirm.Object.Find<Text>(inactiveToo: true)!;
    }

    public override void Dispose() => (_onConfirm, _onCancel) = (null, null);

    public void Show(string title, string content, Action? onConfirm, Action? onCancel, bool useCheck)
    {
        (txtTitle.Value, txtContent.Value) = (title, content);
        (_onConfirm, _onCancel) = (onConfirm, onCancel);
        checkContainer.Active = useCheck;
        btnCancel.Object.Active = onCancel != null;
        _btnCancelLabel.Value = "COM_NO".GetML();
        _btnConfirmLabel.Value = (onCancel != null ? "COM_YES" : "COM37").GetML();
    }

    public void OnConfirm()
    {
        if (!IsUnticked(checkContainer, checkToggle)) Answer(_onConfirm);
    }

    public override void OnCancel() => Answer(_onCancel);

    /// The back key or a touch beside it means no, where no can be said.
    public override void OnClose() => Answer(_onCancel ?? _onConfirm);

    /// Once: what follows may close all popups, this one too.
    void Answer(Action? answer)
    {
        Dispose();
        answer?.Invoke();
        base.OnClose();
    }

    /// Says so where the box must be ticked first.
    internal static bool IsUnticked(SceneObject checkContainer, Toggle checkToggle)
    {
        if (!checkContainer.Active || checkToggle.On) return false;
        ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "COM188".GetML());
        return true;
    }
}
