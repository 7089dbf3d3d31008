/// How far something is, from 0 to 1.
public sealed class UIProgressBar : Component
{
    public enum FillStyle { FILL_AMOUNT = 0, STRETCH_SIZE = 1 }

    public SceneObject? barParent;
    public Picture? bar;
    public Text? txtLabel;
    public FillStyle fillStyle;

    public float progress
    {
        get;
        set
        {
            // Stored before the check for a bar, so the value can be read back without one.
            field = Math.Clamp(value, 0, 1);
            if (bar == null) return;
            // Stretching narrows the bar by the missing share: 0.25 in a room 200 wide gives -150.
            if (fillStyle == FillStyle.FILL_AMOUNT || barParent?.Box is not { } room) bar.Amount = field;
            else bar.Object.Box!.SizeDelta = new(-(1 - field) * room.Size.X, bar.Object.Box.SizeDelta.Y);
        }
    }

    public string text { set => txtLabel?.Value = value; }
}
