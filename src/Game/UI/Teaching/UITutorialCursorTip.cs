/// What the hand has to say.
public class UITutorialCursorTip : Component
{
    public Text txtLabel;

    /// Units that it may be wide. A longer text takes more lines.
    public float limitSize = 400;

    protected Box Label => txtLabel.Object.Box!;

    /// False when it says that already.
    public virtual bool Show(string text)
    {
        Object.Active = true;
        if (txtLabel.Value == text) return false;
        txtLabel.Value = text;
        Label.MaxWidth = limitSize;
        Object.Box!.RebuildNow();
        return true;
    }

    public void Hide()
    {
        txtLabel.Value = "";
        Object.Active = false;
    }
}

/// On one line that runs through, again and again.
public sealed class UITutorialCursorTipScrolling : UITutorialCursorTip
{
    /// Units beyond the left edge at which it begins anew.
    const float Beyond = 5;

    public SceneObject scrollView;
    public float scrollSpeedPerSec = 20;

    float scrollEnd;

    protected override void Frame()
    {
        var label = txtLabel.Object;
        label.Position.X -= scrollSpeedPerSec * App.Clock.Delta;
        if (label.Position.X < scrollEnd) label.Position.X = scrollView.Box!.Size.X;
    }

    public override bool Show(string text)
    {
        if (!base.Show(text)) return false;
        Label.RebuildNow();
        scrollEnd = -Beyond - Label.Size.X;
        txtLabel.Object.Position.X = scrollView.Box!.Size.X;
        return true;
    }
}
