/*
 * Answers whether a pass is active now; one the player lacks counts as inactive, because null
 * fails the pattern.
 */
namespace TQ.Player;

public sealed class TQPlayerPassInfos : TQPlayerSystem<TQPlayerPassInfo, EntityPassInfo, PassType>
{
    /// Gets what advertisements give without watching them.
    public bool hasSkipAdPass => IsActivated(PassType.SkipAd);

    public bool hasMultiPass => IsActivated(PassType.MultiPass);

    public bool IsActivated(PassType passType) => Get(passType) is { IsActivated: true };
}
