/*
 * Carries one MULTIPLAY_RANK row: a rank of a MULTIPLAY stage with its two rewards.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("MULTIPLAY_RANK")]
public sealed class MultiplayRankJsonData
{
    [Refers("MULTIPLAY")] public int multiPlayId;
    public int rank, teamScore;
    [Refers("REWARD")] public int firstRewardId, rewardId;
}
