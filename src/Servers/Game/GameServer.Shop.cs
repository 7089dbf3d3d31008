namespace Servers;

/// What players buy with what they have in the game.
public sealed partial class GameServer
{
    void AddShop()
    {
        AddFlag<RequestPurchaseFlag, ResponseCampaignPaidFlag>(Ads.Product, static turn => turn.CheckAdsOfDay(Ads.Product));
        Add<RequestPurchaseCost, ResponsePurchaseCost>(Purchase);
        Add<RequestRotationProductReset, ResponseRotationProductReset>(DrawNewOffers);
    }

    ResponsePurchaseCost Purchase(Turn turn, RequestPurchaseCost asked)
    {
        if (Tables.Find<ProductCostJsonData>(one => one.id == asked.productId) is not { } row || asked.costSlot != 1) throw new Refused(Refused.Invalid);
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
