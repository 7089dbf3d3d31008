using ZP.Game.Common;

/// A title and nothing to read.
public sealed class PopupEmpty : PopupItem
{
    public Text txtTitle;

    Action? _onConfirm;

    public override void Init() { }

    public override void Dispose() => _onConfirm = null;

    public void Show(Action? onConfirm) => _onConfirm = onConfirm;

    public void OnConfirm()
    {
        SoundManager.Instance?.PlayClickSound_Confirm();
        _onConfirm?.Invoke();
        OnClose();
    }

    public void OnCancel()
    {
        SoundManager.Instance?.PlayClickSound_Close();
        OnClose();
    }
}
