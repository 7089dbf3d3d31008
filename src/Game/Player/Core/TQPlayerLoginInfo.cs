namespace TQ.Player;

/// What players get for coming back every day.
public sealed class TQPlayerLoginInfo
{
    public EntityLoginInfo? loginInfo { get; private set; }

    /// What logins brought, until the player is shown it.
    public List<EntityItemActionResult>? rewardedItems { get; private set; }

    public bool hasReceivedReward => rewardedItems is { Count: > 0 };

    /// Whatever is absent stays as it was. Who signs in again before he has seen his gift gets it all the same.
    public void Set(TQPlayer owner, EntityLoginInfo? loginInfo, List<EntityItemActionResult>? itemDetails)
    {
        this.loginInfo = loginInfo ?? this.loginInfo;
        owner.HoldBack(itemDetails);
        if (itemDetails != null) rewardedItems = [.. rewardedItems ?? [], .. itemDetails];
    }

    /// For whoever shows it at once.
    public List<EntityItemActionResult> HandOver(TQPlayer owner)
    {
        var items = rewardedItems ?? [];
        rewardedItems = null;
        owner.HandOver(items);
        return items;
    }
}
