using TQ.Purchase;

/// A button that shows only its price.
public sealed class UICostButton : UICostButtonBase
{
    public void Draw(ITQProduct product, bool appendLimitCountLabel = true) => DrawProduct(product, appendLimitCountLabel);

    public void Draw(TQCostType costType, long amount, Func<string, string>? labelFunction = null) => _Draw(costType, -1, amount, labelFunction);

    public void Draw(TQCost cost, Func<string, string>? labelFunction = null) => _Draw(cost.type, cost.typeValue, cost.amount, labelFunction);
}

/// One that also says what it does.
public sealed class UICostButtonV2 : UICostButtonBase
{
    public Text txtTitle;

    /// Units by which an icon moves price and title aside.
    public int iconWidthOffset = 5;

    public SceneObject costContainer;

    public void Draw(string label, ITQProduct product, bool appendLimitCountLabel = true)
    {
        txtTitle.Value = label;
        DrawProduct(product, appendLimitCountLabel);
    }

    public void Draw(string label, TQCostType costType, long amount, Func<string, string>? labelFunction = null)
    {
        txtTitle.Value = label;
        _Draw(costType, -1, amount, labelFunction);
    }

    public void Draw(string label, TQCost cost, Func<string, string>? labelFunction = null)
    {
        txtTitle.Value = label;
        _Draw(cost.type, cost.typeValue, cost.amount, labelFunction);
    }

    public override void _Draw(TQCostType costType, int costTypeValue, long amount, Func<string, string>? labelFunction)
    {
        base._Draw(costType, costTypeValue, amount, labelFunction);
        var box = costContainer.Box!;
        box.Pad = box.Pad with { Left = box.Pad.Right + (costIcon.Object.Active ? iconWidthOffset : 0) };
    }
}
