/// What the player has of something. A touch leads to where there is more, or tells what it is.
public sealed class UICurrency : Component
{
    public TQCostType costType = TQCostType.Cash;

    /// Which thing of the inventory.
    public int costTypeValue = -1;

    public UICostIcon costIcon;
    public Text txt;

    /// Seen where a touch leads somewhere.
    public SceneObject iconRedirect;

    /// Where the file says so, a touch does this instead of opening the shop.
    public Event onClick = new();

    /// What was written last of what the player has. None: its owner writes the text.
    long? synced;

    public string text
    {
        get => txt.Value;
        set => (txt.Value, synced) = (value, null);
    }

    long Amount => TQRootV2.Instance.player.GetCost(costType, costTypeValue);

    protected override void Created() => Draw();

    /// Rewards land here after the screen was drawn.
    protected override void Frame()
    {
        if (synced is { } shown && shown != Amount) SyncCostValue();
    }

    public void Draw()
    {
        costIcon.Draw(costType, costTypeValue);
        iconRedirect.Active = TQRootV2.Instance.player.newbieLevel > 1 && (onClick.BoundCount > 0 || HasShop());
    }

    public void DrawWithCostInfo(TQCostType costType, int costTypeValue)
    {
        (this.costType, this.costTypeValue) = (costType, costTypeValue);
        Draw();
    }

    public void SyncCostValue()
    {
        long amount = Amount;
        text = $"{amount}";
        synced = amount;
    }

    protected override void Clicked(Touch touch)
    {
        if (!iconRedirect.Active) TQUIUtils.ShowCostTooltip(Object, costType, costTypeValue);
        else if (onClick.BoundCount > 0) onClick.Raise();
        else TQUIUtils.RedirectShop(costType, costTypeValue, showNotEnoughMessage: false);
    }

    bool HasShop()
    {
        try { return TQUIUtils.HasRedirectLink(costType, costTypeValue); }
        catch (Exception error)
        {
            Log.Warning($"Nobody knows whether {this} can lead to a shop: {error.Message}");
            return false;
        }
    }
}
