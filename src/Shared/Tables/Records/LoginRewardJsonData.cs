/*
 * Carries one LOGIN_REWARD row, whose two rewards both lie in REWARD.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("LOGIN_REWARD")]
public sealed class LoginRewardJsonData
{
    public int tableType, step;
    [Refers("REWARD")] public int rewardId, adRewardId;
}
