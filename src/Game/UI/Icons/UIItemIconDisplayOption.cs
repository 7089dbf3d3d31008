using Morvale.UI;

/// How an item's icon is drawn.
[Saved]
public sealed class UIItemIconDisplayOption
{
    /// HIDE_ONE: only where there is more than one.
    public enum DisplayLabelType { ALL = 0, HIDE_ONE = 1, HIDE = 2 }

    public enum LabelVerticalLayout { TOP = 1, CENTER = 2, BOTTOM = 3 }

    public enum LabelHorizontalLayout { LEFT = 1, CENTER = 2, RIGHT = 3 }

    static readonly UIItemIconDisplayOption standard = new();

    public DisplayLabelType displayLabelType;
    public LabelVerticalLayout labelVerticalLayout = LabelVerticalLayout.BOTTOM;
    public LabelHorizontalLayout labelHorizontalLayout = LabelHorizontalLayout.RIGHT;
    public bool isShowBackground = true, isDimd, isShowItemTag = true;

    /// Shared: not to be changed.
    public static UIItemIconDisplayOption GetDefault() => standard;

    public bool ShowsLabel(long amount) => displayLabelType == DisplayLabelType.ALL || displayLabelType == DisplayLabelType.HIDE_ONE && amount > 1;

    /// Hangs an amount on a side of its icon.
    public void AlignLabel(MVAtlasLabel label, float padding)
    {
        var (v, y) = labelVerticalLayout switch
        {
            LabelVerticalLayout.TOP => (1, -padding),
            LabelVerticalLayout.CENTER => (0.5f, 0),
            LabelVerticalLayout.BOTTOM => (0, padding),
            _ => (0f, 0f)
        };
        var (h, x) = labelHorizontalLayout switch
        {
            LabelHorizontalLayout.LEFT => (0, padding),
            LabelHorizontalLayout.CENTER => (0.5f, 0),
            LabelHorizontalLayout.RIGHT => (1, -padding),
            _ => (0f, 0f)
        };
        if (labelHorizontalLayout != 0) label.SetAlign((MVAtlasLabel.HorizontalAlign)(labelHorizontalLayout - 1));
        label.rectTransform.Anchor(new(h, v), new(h, v));
        label.rectTransform.Pivot = new(h, v);
        label.Object.Position = new(x, y, 0);
    }
}
