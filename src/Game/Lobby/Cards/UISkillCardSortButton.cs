using Mode = UIPlayerSkillCardDataSorter.Mode;

/// Tells how the collection lies, and asks for the next way.
public sealed class UISkillCardSortButton : Component
{
    public Mode mode = Mode.BASIC;
    public TQLanguageText txtLabel;
    public Event<Mode> onClick = new();

    protected override void Created() => txtLabel.SetCode($"SORT_CARDS_{(mode is >= Mode.TIER_DOWN and <= Mode.LV_UP ? (int)mode : 1)}");

    public void OnClick() => onClick.Raise(mode);
}
