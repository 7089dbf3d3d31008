using ZP.Game.Common;

/// A question whose yes costs something, and what the player gets back.
public sealed class PopupPayCost : PopupItem
{
    public Text txtTitle, txtContent;
    public UICostButton costButton;
    public SceneObject refundContainer, refundViewContainer;
    public UICostView refundViewSample;

    Action? _onConfirm, _onCancel;

    public override void Dispose() => (_onConfirm, _onCancel) = (null, null);

    public PopupPayCost Show(string title, string content, TQCost cost, Action? onConfirm, Action? onCancel = null)
    {
        (txtTitle.Value, txtContent.Value) = (title, content);
        (_onConfirm, _onCancel) = (onConfirm, onCancel);
        costButton.Draw(cost);
        refundContainer.Active = refundViewSample.Object.Active = false;
        return this;
    }

    /// One row more of what comes back. Nothing is no row.
    public PopupPayCost AddRefundInfo(TQCost cost)
    {
        if (cost.amount <= 0) return this;
        refundContainer.Active = true;
        var row = refundViewSample.Object.Clone(refundViewContainer);
        row.Active = true;
        row.Get<UICostView>().Draw(cost);
        return this;
    }

    /// The button has seen to it that the player can pay. One that is off only clicks.
    public void OnConfirm(bool isActive)
    {
        if (isActive) Answer(_onConfirm);
    }

    public override void OnClose() => Answer(_onCancel);

    /// Once: what follows may close all popups, this one too.
    void Answer(Action? answer)
    {
        Dispose();
        answer?.Invoke();
        base.OnClose();
    }
}
