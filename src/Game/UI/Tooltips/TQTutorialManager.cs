using Morvale.Templates;

/// The hand that leads new players through the lobby, with its words beside it.
public sealed class TQTutorialManager : MonoSingleton<TQTutorialManager>
{
    public TQTipLayer tipLayer;
    public UITutorialCursor cursor;
    public UITutorialCursorTip tip;

    protected override void OnAwake()
    {
        tipLayer.Init();
        cursor.Hide();
        tipLayer.AddChild(tip.Object, requireCorrectTransform: true);
        tip.Hide();
    }

    public void OnShowCursor(string? message)
    {
        if (string.IsNullOrEmpty(message))
        {
            tip.Hide();
            return;
        }
        tip.Show(message);
        tipLayer.UpdateChildPosition(tip.Object, cursor.tipPositionTarget, verticalBaseTop: cursor.LeadsUp);
    }

    public void OnHideCursor() => tip.Hide();
}
