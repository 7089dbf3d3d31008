using Morvale.Utils;
using TQ.ServerApis.Responses.Game;

/// Buys what the shop sells for things of the game.
public sealed class TQPurchaseManager : Component
{
    TQRootV2 _parent = null!;
    MVLogger _logger = null!;

    public void Init(TQRootV2 root)
    {
        _parent = root;
        _logger = new(nameof(TQPurchaseManager), root.settings.logTypes, root.settings.logOutputTypes);
    }

    /// No platform's store is there, so nobody ever pays with money.
    public void PurchaseInapp(int productId, Action? onComplete, Action? onError)
    {
        _logger.Debug($"PurchaseInapp() productId= {productId}");
        onError?.Invoke();
    }

    /// An advertisement comes first where that is the price, unless a pass spares the player. Closed early, it ends the purchase, and
    /// nobody is called back. SkipGettingEffect: the caller shows what came.
    public void PurchaseCost(int productId, int costSlot, Action<RewardedBodyBase>? onComplete, Action<ResponseGameHeader>? onFail,
        Action<TQHttpError>? onError, bool skipGettingEffect)
    {
        _logger.Debug($"PurchaseCost() productId= {productId}, costSlot= {costSlot}");
        var product = ProductCostDataManager.Instance.FindObject(productId);
        var (cost, scene) = (product.GetCost(), App.Scene);
        if (cost.type != TQCostType.Ad || _parent.player.PassInfos.hasSkipAdPass) Pay(adViewed: 0);
        else
            _parent.serverApiManager.game.ShopPurchaseFlag(_ =>
            {
                if (App.Scene != scene) return; // he is in a night by now, and nothing may cover it
                IRewardAds.Instance.ShowRewardAd(cost.typeValue, () => Pay(adViewed: 1), null, ("tq_ad_type", "product"), ("tq_ad_type_value", $"{product.id}"));
            }, onFail, onError);

        void Pay(int adViewed) => _parent.serverApiManager.game.ShopPurchaseCost(productId, costSlot, reply =>
        {
            if (!skipGettingEffect) IRewardGettingLayer.Instance.Show(product.rewardId, reply.body.itemDetails, null, useTreatment: true);
            onComplete?.Invoke(reply.body);
            IAttribution.Instance.Report("tq_purchase_cost", ("tq_product_id", $"{product.id}"), ("tq_cost_type", $"{cost.type}"),
                ("tq_cost_type_value", $"{cost.typeValue}"), ("tq_cost_value", $"{cost.amount}"), ("tq_ad_viewed", $"{adViewed}"));
            _parent.player.OnPurchasedProduct(product);
        }, onFail, onError);
    }
}
