namespace Servers;

/// What players buy with what they have in the game.
public sealed partial class GameServer
{
    void AddShop()
    {
        AddFlag<ResponseCampaignPaidFlag>(Turn.ProductAd, turn => turn.CheckAdsOfDay(Turn.ProductAd));
        Add(Turn.ProductAd + "/cost", Purchase);
        Add("shop/rotation/reset", DrawNewOffers);
    }

    ResponsePurchaseCost Purchase(Turn turn)
    {
        int id = turn.Int("productId"), slot = turn.Int("costSlot");
        if (Tables.Find<ProductCostJsonData>(one => one.id == id) is not { } row || slot != 1) throw new Refused(Refused.Invalid);
        var product = turn.Buyable(row);
        turn.Pay(row.costId);
        turn.Grant(row.rewardId);
        if (product.limitCount is { } limit) limit.currentCount++;
        turn.Count("PURCHASE");
        return new() { body = turn.Rewarded(new ResponsePurchaseCost.Body { shopProduct = product }) };
    }

    /// Each time for more.
    ResponseRotationProductReset DrawNewOffers(Turn turn)
    {
        var rotation = turn.Player.rotation;
        if (rotation.currentCount >= rotation.limitCount || !turn.AreOffersOpen) throw new Refused(Refused.Invalid);
        turn.Pay(Rules.NewOfferCosts[rotation.currentCount]);
        rotation.currentCount++;
        var changed = turn.DrawOffers();
        return new() { body = turn.Rewarded(new ResponseRotationProductReset.Body { rotationResetCount = rotation, shopProducts = changed }) };
    }
}
