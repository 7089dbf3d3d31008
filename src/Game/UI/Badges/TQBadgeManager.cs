/*
 * Ties each badge type to a rule that reads the player's account and says whether the marker
 * shows. InitBadges registers the rules, the short ones as lambdas and the longer ones as named
 * methods, and Register wraps each of them with the check for a player. In many rules an empty
 * value asks about a whole collection, while a set id or key asks about one item of it.
 */
using Morvale.Badge;

/// Knows what each kind of marker asks the player's account. Without a player nothing is marked.
public sealed partial class TQBadgeManager : MVBadgeManager<TQBadgeStyle, TQBadgeType>
{
    protected override void InitBadges()
    {
        Register(TQBadgeType.MAIL_NEW, static (player, _) => player.Mails is { isTriggerdGetAll: true } or { hasNewItem: true });
        Register(TQBadgeType.MISSION_REWARDABLE, IsMissionRewardable);
        Register(TQBadgeType.ANNOUNCEMENT, static (player, _) => player.Announcements.hasNewItem);
        // With 1 the marker stays until the ad reward is received; with another value it also goes
        // once the login popup was viewed.
        Register(TQBadgeType.LOGIN_EXT_REWARD, static (player, value) => player.LoginInfo.loginInfo is { isAdRewardReceived: false }
            && (value.IntValue == 1 || !player.MainSceneEvent.isViewedLoginPopup));
        Register(TQBadgeType.NEW_CHARACTER, static (player, value) =>
            value.IntValue <= 0 ? player.Characters.hasNewItem : player.Characters.Get(value.IntValue) is { isNew: true });
        // 0 asks about all characters, but only while a visit to the list is still due. A positive
        // id ignores that flag, and a negative one marks nothing.
        Register(TQBadgeType.CHARACTER_LEVEL_UP, static (player, value) => value.IntValue == 0
            ? player.MainSceneEvent.requiredVisitCharacterList && player.Characters.HasLevelUpAble()
            : value.IntValue > 0 && player.Characters.Get(value.IntValue)?.ValidLevelUp(player) == true);
        Register(TQBadgeType.CARD_LEVEL_UP, static (player, value) => value.IntValue == 0
            ? player.MainSceneEvent.requiredVisitCardInventory && player.SkillCards.HasLevelUpAble()
            : value.IntValue > 0 && player.SkillCards.Get(value.IntValue)?.ValidLevelUp() == true);
        // One item needs both numbers: Inventory as the cost type and a positive id. Another
        // positive cost type marks nothing.
        Register(TQBadgeType.NEW_INVEN_ITEM, static (player, value) => value.IntValue <= 0 ? player.Inventory.newItemCount > 0
            : value is { IntValue: (int)TQCostType.Inventory, IntValue2: > 0 } && player.Inventory.Get(value.IntValue2) is { isNew: true });
        Register(TQBadgeType.NEW_SHOP_PRODUCT, static (player, value) => value.StringValue is not { Length: > 0 } key
            ? player.MainSceneEvent.requiredVisitMainShop : player.ShopProducts.GetProduct(key) is { isNew: true });
        Register(TQBadgeType.NEW_CARD, static (player, value) => value.IntValue == 0 ? player.SkillCards.hasNewItem
            : value.IntValue > 0 && player.SkillCards.Get(value.IntValue) is { isNew: true });
        Register(TQBadgeType.GETTABLE_CARD_BOX, HasCardBox);
        Register(TQBadgeType.NEW_EVENT_PRODUCT, static (player, _) => player.MainSceneEvent.requiredEventShop);
        Register(TQBadgeType.NEW_TODAY_SPECIAL_PRODUCT, static (player, _) => player.MainSceneEvent.requiredTodaySpecialShop);
        Register(TQBadgeType.PLAYER_PASSIVE_LEVEL_UP, HasStatToImprove);
        Register(TQBadgeType.NFT_GOODS_REWARDABLE, static (player, value) => player.Wallet.IsAvailableWalletSystem
            && (value.StringValue is not { Length: > 0 } id ? player.Wallet.HasRewardable : player.Wallet.Find(id, value.IntValue) is { isRewadable: true }));
        Register(TQBadgeType.GAMEVENT_MISSION_REWARDABLE, IsEventRewardable);
        // Both ranking badges share one rule and differ in the flag and counter they read. With
        // receivedTeamRankReward at 2, a view for class 3 is marked once currentTeamRank is at
        // least 3; views for 2 and 4 are not.
        Register(TQBadgeType.MULTIPLAY_RANKING_REWARDABLE, static (player, value) =>
            IsRankRewardable(player, value, static one => one.isRewardable, static one => one.receivedTeamRankReward));
        Register(TQBadgeType.MULTIPLAY_RANKING_FIRST_REWARDABLE, static (player, value) =>
            IsRankRewardable(player, value, static one => one.isFirstRewardable, static one => one.receivedTeamRankFirstReward));
        Register(TQBadgeType.NEW_EMBLEM, static (player, value) =>
            value.IntValue <= 0 ? player.Emblems.hasNewItem : player.Emblems.Find(value.IntValue) is { isNew: true });
    }

    /// <summary>
    /// The player is looked up at each evaluation, so a rule does not hold on to an old account. A
    /// view without options gets an empty value, which spares the rules a null check.
    /// </summary>
    void Register(TQBadgeType type, Func<TQPlayer, MVBadgeViewOptionValue, bool> rule) => RegisterBadge(type, 0, value =>
        App.Only<TQRootV2>()?.player is { isNull: false } player && rule(player, value ?? new()));
}
