using ZP.Game.Common;

/// Asks whether to take something in a battle, for nothing or for an advertisement.
public sealed class PopupBattleAdViewConfirm : PopupItem
{
    public Text txtTitle, txtContent;
    public SceneObject btnFree, btnCost;

    bool isFree;
    Action<bool>? onConfirm;
    Action? onCancel;

    public override bool isCloseableFromOutSideClick => false;

    public override bool isUnexpected => true;

    public override void Dispose() => (onConfirm, onCancel) = (null, null);

    /// OnConfirm hears whether it was free. The label function may rewrite what the button says.
    public void Show(bool isFree, string title, string content, Action<bool>? onConfirm, Action? onCancel, Func<string, string>? label)
    {
        (this.isFree, this.onConfirm, this.onCancel) = (isFree, onConfirm, onCancel);
        (txtTitle.Value, txtContent.Value) = (title, content);
        (btnFree.Active, btnCost.Active) = (isFree, !isFree);
        string said = (isFree ? "COM35" : "VIEW_AD").GetML();
        (isFree ? btnFree : btnCost).Find<Text>()!.Value = label?.Invoke(said) ?? said;
    }

    public void OnConfirm()
    {
        onConfirm?.Invoke(isFree);
        OnClose();
    }

    public override void OnCancel()
    {
        onCancel?.Invoke();
        OnClose();
    }
}
