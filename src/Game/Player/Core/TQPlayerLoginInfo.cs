namespace TQ.Player;

/// What players get for coming back every day.
public sealed class TQPlayerLoginInfo
{
    public EntityLoginInfo? loginInfo { get; private set; }

    /// What this login brought.
    public List<EntityItemActionResult>? rewardedItems { get; private set; }

    public bool hasReceivedReward => rewardedItems is { Count: > 0 };

    /// Whatever is absent stays as it was.
    public void Set(TQPlayer owner, EntityLoginInfo? loginInfo, List<EntityItemActionResult>? itemDetails)
    {
        this.loginInfo = loginInfo ?? this.loginInfo;
        rewardedItems = itemDetails ?? rewardedItems;
    }
}
