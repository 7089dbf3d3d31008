using ZP.Game.Common;

/// A title and nothing to read.
public sealed class PopupEmpty : PopupItem
{
    public Text txtTitle;

    Action? _onConfirm;

    public override void Dispose() => _onConfirm = null;

    public void Show(Action? onConfirm) => _onConfirm = onConfirm;

    public void OnConfirm()
    {
        _onConfirm?.Invoke();
        OnClose();
    }
}
