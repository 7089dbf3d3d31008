using ZP.Game.Common;

/// Tells when the servers will rest next, as a line that crawls by.
public sealed class UIMaintenanceView : Component
{
    /// Units behind the left edge at which the line starts again.
    const float Beyond = 5;

    /// The window, and what moves behind it. Both start at the left edge.
    public SceneObject scrollView, scrollTarget;
    public Text txtLabel;
    public float scrollSpeedPerSec = 20;

    float scrollEnd;

    public void Show(TQPlayerMaintenance? maintenance)
    {
        if (maintenance is null or { IsNull: true })
        {
            Hide();
            return;
        }
        string text = "COM206".GetML(DeskNotices.GetLocalTime(maintenance.startDate), DeskNotices.GetLocalTime(maintenance.endDate)).ReplaceLineEndings(" ");
        Object.Active = true;
        if (txtLabel.Value == text) return;
        txtLabel.Value = text;
        Object.Box!.RebuildNow();
        scrollEnd = -Beyond - scrollTarget.Box!.Size.X;
        MoveTo(scrollView.Box!.Size.X);
    }

    public void Hide()
    {
        txtLabel.Value = "";
        Object.Active = false;
    }

    public void OnLink() => PopupManager.Instance.OpenPopup<PopupAnnouncement>().Show();

    protected override void Frame()
    {
        float x = scrollTarget.Position.X;
        MoveTo(x < scrollEnd ? scrollView.Box!.Size.X : x - scrollSpeedPerSec * App.Clock.Delta);
    }

    void MoveTo(float x) => scrollTarget.Position = scrollTarget.Position with { X = x };
}
