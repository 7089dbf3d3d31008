using Morvale.Templates;

/// Shows one tooltip at a time, in the frame after it was asked for.
public sealed class TQTooltipManager : MonoSingleton<TQTooltipManager>
{
    public enum Style { PLAIN = 0, SKILL_CARD = 1 }

    /// Which panel serves a style.
    [Saved]
    public sealed class StyleItem
    {
        public Style style;
        public TQTooltip clip;
    }

    public TQTipLayer tooltipLayer;
    public StyleItem[] styles;

    readonly Dictionary<Style, StyleItem> dicStyles = [];
    TQTooltip? currentTooltip;
    Step? showing;

    /// Puts it beside its target, and the size of the layer for which that was done.
    Action? place;
    Vector2 room;

    protected override void OnAwake()
    {
        tooltipLayer.Init();
        foreach (var item in styles)
        {
            tooltipLayer.AddChild(item.clip.Object, !item.clip.fixedPosition);
            dicStyles.Add(item.style, item);
            item.clip.Hide();
        }
        Hide();
    }

    public void Initialization() { }

    /// In a window of another size the target stands elsewhere.
    protected override void LateFrame()
    {
        if (place == null || tooltipLayer.Object.Box!.Size is var now && now == room) return;
        room = now;
        place();
    }

    public void Show(SceneObject eventTarget, string title, string message, float hideDelaySec, bool verticalBaseTop) =>
        Show(new TQTooltipPlain.Option { eventTarget = eventTarget, title = title, message = message, hideDelaySec = hideDelaySec }, verticalBaseTop);

    public void Show(TQTooltipOption option, bool verticalBaseTop)
    {
        Hide();
        showing = Run(ActiveTooltip(option, verticalBaseTop));
    }

    public void Hide()
    {
        showing?.Stop();
        showing = null;
        currentTooltip?.Hide();
        (currentTooltip, place) = (null, null);
    }

    /// True when there was one.
    public bool OnBackKey()
    {
        bool wasShown = currentTooltip != null;
        Hide();
        return wasShown;
    }

    Steps ActiveTooltip(TQTooltipOption option, bool verticalBaseTop)
    {
        yield return Wait.Frame;
        var tip = currentTooltip = dicStyles[option.style].clip;
        tip.Show(option);
        tip.Object.Index = tip.Object.Parent!.Children.Count - 1;
        room = default;
        if (!tip.fixedPosition) place = () =>
        {
            if (option.eventTarget.Exists) tooltipLayer.UpdateChildPosition(tip.Object, option.eventTarget, verticalBaseTop);
        };
        if (option.hideDelaySec <= 0) yield break;
        yield return Wait.RealSeconds(option.hideDelaySec);
        Hide();
    }
}
