using Morvale.Badge;

/// The longer rules.
public sealed partial class TQBadgeManager
{
    /// Of one mission by its id; else of all, or of those that begin anew in the given period.
    static bool IsMissionRewardable(TQPlayer player, MVBadgeViewOptionValue value)
    {
        if (value.StringValue is { Length: > 0 } id) return MissionDataManager.Instance.ContainsObject(id) && player.Missions.GetMission(id).isRewardable;
        return value.IntValue <= 0 ? player.Missions.HasRewardable() : player.Missions.HasRewardableByResetPeriod((ActionRecordResetPeriod)value.IntValue);
    }

    /// Of one product by its key; else of all those of the box pass, until the player has looked there.
    static bool HasCardBox(TQPlayer player, MVBadgeViewOptionValue value)
    {
        if (value.StringValue is { Length: > 0 } key) return IsLeft(player.ShopProducts.GetProduct(key));
        if (player.MainSceneEvent.isViewedBoxPass) return false;
        foreach (var place in player.ShopProducts.GetBoxPassProducts())
            if (IsLeft(player.ShopProducts.GetProduct(place.paymentType, place.productId))) return true;
        return false;

        static bool IsLeft(TQPlayerShopProduct? product) => product is { isLimitedCount: true, IsBuyAvailible: true, IsInTime: true };
    }

    static bool HasStatToImprove(TQPlayer player, MVBadgeViewOptionValue value)
    {
        if (player.Currency.passiveStatPoint <= 0) return false;
        return value.IntValue <= 0 ? player.MainSceneEvent.requiredVisitMenuLab && player.PassiveStats.HasUpgradableStat(TQCostType.PassiveStatPoint)
            : player.PassiveStats.HasUpgradableStat(value.IntValue, out var costType) && costType == TQCostType.PassiveStatPoint;
    }

    /// A step of one mission of an event; without a step, all missions of that event.
    static bool IsEventRewardable(TQPlayer player, MVBadgeViewOptionValue value)
    {
        if (value is not { StringValue.Length: > 0, StringValue2.Length: > 0 }) return false;
        if (player.GameEvents.Get(value.StringValue)?.missions is not { } missions) return false;
        if (!missions.GetAllItems().TryGetValue(value.StringValue2, out var mission)) return false;
        return value.IntValue <= 0 ? missions.HasRewardableAllRange() : mission.rewardReceivedStep < value.IntValue && value.IntValue <= mission.completedStep;
    }

    /// Of one ward, or of one class there: only the lowest that was not paid yet can be collected.
    static bool IsRankRewardable(TQPlayer player, MVBadgeViewOptionValue value,
        Func<TQPlayerMultiplayRanking, bool> isRewardable, Func<TQPlayerMultiplayRanking, int> received)
    {
        if (value.IntValue <= 0) return player.MultiplayRankings.GetAllItems().Exists(one => isRewardable(one));
        if (player.MultiplayRankings.Get(value.IntValue) is not { } ranking) return false;
        return value.IntValue2 <= 0 ? isRewardable(ranking) : value.IntValue2 == received(ranking) + 1 && ranking.currentTeamRank >= value.IntValue2;
    }
}
