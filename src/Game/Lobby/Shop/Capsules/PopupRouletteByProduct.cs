/// The lucky wheel's machine: one product, a few turns a day.
public sealed class PopupRouletteByProduct : RoulettePopup
{
    protected override PopupCapsuleMachine.Style CurrentStyle => PopupCapsuleMachine.Style.NORMAL;

    public void Show(bool markingViewedPopup)
    {
        if (markingViewedPopup) Root.player.MainSceneEvent.isViewedRoulettePopup = true;
        DrawIdle(Root.player.ShopProducts.GetProduct(PaymentType.Cost, Root.constManager.GetInt("ROULETTE_PRODUCT_COST_ID", 0)));
    }

    protected override void Redraw()
    {
        Show(markingViewedPopup: false);
        if (soldOut.Active) ShowGhost();
    }
}
