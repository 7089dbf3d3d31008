/// Opens a tooltip where a file says which.
public sealed class TQTooltipEventTrigger : Component
{
    public Event onTooltip = new();

    protected override void Clicked(Touch touch) => onTooltip.Raise();
}
