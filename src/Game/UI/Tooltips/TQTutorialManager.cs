using Morvale.Templates;

/// The hand that leads new players through the lobby, with its words beside it.
public sealed class TQTutorialManager : MonoSingleton<TQTutorialManager>
{
    /// Units at the top where stands who the player is, and what he owns.
    const float TopBar = 100;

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
        if (cursor.LeadsUp && tip.Object.Position.Y + tip.Object.Box!.Size.Y > tipLayer.Object.Box!.Size.Y - TopBar)
            tipLayer.PlaceBeside(tip.Object, cursor.tipPositionTarget);
    }

    public void OnHideCursor() => tip.Hide();
}
