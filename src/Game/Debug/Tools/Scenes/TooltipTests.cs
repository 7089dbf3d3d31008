/*
 * Helps to check tooltips by eye. TQTipLayerDebugger listens to the tip layer and moves its
 * markers to the corners it reports. Separately, a pressed test button finds the
 * TQTooltipManagerTestLayer above it, which builds a text of random length and shows it as that
 * button's tooltip.
 */
using System.Text;

/// Marks the corners beside which the last tooltip was placed.
public sealed class TQTipLayerDebugger : Component
{
    public TQTipLayer? tipLayer;

    /// Lower left, upper left, upper right, lower right.
    public SceneObject[] markers = [];

    protected override void Created()
    {
        foreach (var marker in markers) marker.Active = false;
        // A layer set by the scene's author wins; the manager's is taken only where none is set.
        tipLayer ??= TQTooltipManager.Instance.tooltipLayer;
        tipLayer.onUpdatePoistion += OnUpdatePosition;
    }

    protected override void Destroyed() => tipLayer?.onUpdatePoistion -= OnUpdatePosition;

    void OnUpdatePosition(Vector2[] corners)
    {
        // The corners are carried back through the inverse of this object's place into its own
        // space, then counted from its box's corner.
        Matrix3x2.Invert(Canvas.PlaceOf(Object)!.Value, out var back);
        // Runs over the markers, so corners must hold at least as many entries.
        for (int i = 0; i < markers.Length; i++)
        {
            markers[i].Active = true;
            markers[i].MakeBox().Hang(Vector2.Zero);
            markers[i].Position = new(Vector2.Transform(corners[i], back) - Object.Box!.Corner, 0);
        }
    }
}

/// Gives each of its buttons a tooltip of another length.
public sealed class TQTooltipManagerTestLayer : Component
{
    /// Seconds.
    const float HideDelay = 2;

    /// Pieces of a line.
    const int Line = 4;

    public bool verticalBaseTop;
    public int randomDescMin = 4, randomDescMax = 44;

    protected override void Created()
    {
        var all = Object.All<TQTooltipManagerTestLayerButton>(inactiveToo: true);
        for (int i = 0; i < all.Count; i++) all[i].SetLabel($"Text Button {i}");
    }

    public void Show(TQTooltipManagerTestLayerButton button)
    {
        var message = new StringBuilder();
        // The upper bound is exclusive: 4 and 44 give 4 to 43 pieces.
        for (int i = 0, count = Random.Shared.Next(randomDescMin, randomDescMax); i < count; i++)
        {
            message.Append($"Desc {button.label} {i} | ");
            // Breaks after pieces 0, 4, 8 and so on, so the first line holds one piece and later
            // full lines four.
            if (i % Line == 0) message.Append('\n');
        }
        TQTooltipManager.Instance.Show(button.Object, button.label, message.ToString().TrimEnd(), HideDelay, verticalBaseTop);
    }
}

public sealed class TQTooltipManagerTestLayerButton : Component
{
    public Text txtLabel;

    [NotSaved] public string label = "";

    /// <summary>
    /// label keeps the text for Show, which uses it as title and in each piece.
    /// </summary>
    public void SetLabel(string text) => txtLabel.Value = label = text;

    protected override void Pressed(Touch touch) => Object.FindAbove<TQTooltipManagerTestLayer>()?.Show(this);
}
