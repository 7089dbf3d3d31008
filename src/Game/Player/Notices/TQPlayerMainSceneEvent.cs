using TQ.ServerApis.Responses.Game;

namespace TQ.Player;

/// What the lobby does or shows when the player comes back to it.
public sealed class TQPlayerMainSceneEvent
{
    /// The lobby opens for the first time since the player signed in.
    public bool isFirstMainScene = true;

    /// Shown since the player signed in.
    public bool isViewedLoginPopup, isViewedRoulettePopup, isViewedBoxPass, isVisitedFirstMultiplay;

    /// Something there waits for the player.
    public bool requiredVisitCharacterList, requiredVisitCardInventory, requiredVisitMenuLab;
    public bool requiredVisitMainShop, requiredEventShop, requiredTodaySpecialShop;

    /// When the player left the lobby: server time, in milliseconds since 1970. -1: not yet.
    public long outMillisecondsFromMainScene = -1;

    /// The player comes from a room, and wants to go back to where rooms are.
    public bool enterMultiplay;

    /// An advertisement was watched for the rewards that wait.
    public bool isShowedBattleRewardedAd;

    readonly Queue<RewardedBodyBase> rewardedReponseList = [];

    /// Of answers that the player's account knows already.
    readonly List<EntityItemActionResult> unshownItems = [];
    PopupBattleResultParam? _battleResultParam;

    /// How the last battle went, until the server has it. It outlives the application.
    public PopupBattleResultParam? battleResultParam
    {
        get => _battleResultParam ??= TQPlayerLocalSavedDataSetBattleResultParam.GetInstance().ResultParam;
        set
        {
            _battleResultParam = value;
            value?.SetOnlineData();
            TQPlayerLocalSavedDataSetBattleResultParam.GetInstance().Update(value);
        }
    }

    /// Rewards that came while the player was elsewhere.
    public bool HasRewardedResponses => rewardedReponseList.Count > 0 || unshownItems.Count > 0;

    /// The shop is not news to somebody who just signed in, but its offers are.
    public void Set(TQPlayer owner, bool isDayChanged)
    {
        foreach (var product in owner.shopProducts.GetProducts().Values) SetRequiredShopStatus(product);
        requiredVisitMainShop = false;
    }

    public void SetRequiredShopStatus(TQPlayerShopProduct product)
    {
        requiredVisitMainShop |= product.isMainShopProduct;
        requiredEventShop |= product.IsFlashSaleProduct;
        requiredTodaySpecialShop |= product.isRotation;
        isViewedBoxPass &= !product.isBoxPassProduct; // nobody has seen that one there
    }

    public void AddRewardedResponses(RewardedBodyBase body) => rewardedReponseList.Enqueue(body);

    /// Before anything that the server says later: what is older must not undo it.
    public void TakeRewarded(TQPlayer owner)
    {
        while (rewardedReponseList.TryDequeue(out var body))
        {
            body.Update(owner);
            owner.HoldBack(body.itemDetails);
            unshownItems.AddRange(body.itemDetails ?? []);
        }
    }

    /// Gives the player what waits, oldest first, and tells what it was: it is to be shown at once. Merge: as one amount of each item.
    public List<EntityItemActionResult> ApplyRewarded(TQPlayer owner, bool merge)
    {
        TakeRewarded(owner);
        List<EntityItemActionResult> items = [.. unshownItems];
        unshownItems.Clear();
        owner.HandOver(items);
        return merge ? TQDataUtils.Merge(items, long.MaxValue) : items;
    }

    /// A new day began: everything is to be seen once more. What a battle left stays.
    public void ResetByReconnect()
    {
        isViewedLoginPopup = isViewedRoulettePopup = isViewedBoxPass = isVisitedFirstMultiplay = false;
        requiredVisitCharacterList = requiredVisitCardInventory = requiredVisitMenuLab = false;
        requiredVisitMainShop = requiredEventShop = requiredTodaySpecialShop = false;
        isFirstMainScene = true;
        outMillisecondsFromMainScene = -1;
    }
}
