using ZP.Game.Common;

/// An amount of something, only to look at.
public sealed class UICostView : Component
{
    /// Amounts above it are shortened.
    const long Longest = 99999;

    public UICostIcon icon;
    public Text txtAmount;

    public void Draw(TQCost cost)
    {
        icon.Draw(cost);
        txtAmount.align = cost.type == TQCostType.Free ? TextAlign.center : TextAlign.right;
        txtAmount.Value = cost.type switch
        {
            TQCostType.Free => "COM_FREE".GetML(),
            TQCostType.Ad => "AD",
            _ => cost.amount.GetKMBTString(Longest)
        };
    }
}
