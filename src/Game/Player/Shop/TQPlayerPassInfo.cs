using Morvale.Net;

namespace TQ.Player;

/// Gives its owner something for a while, or for good.
public sealed class TQPlayerPassInfo : TQPlayerSystemItem<EntityPassInfo, PassType>
{
    public long endTime => _original.endTime;

    public bool IsActivated => _original.hasTimeLimit ? _original.startTime <= Now && Now <= endTime : _original.startTime > 0;

    static double Now => MVServerTimeManager.Instance.ServerTimeMilliseconds;

    /// 0: it gives nothing now.
    public double GetRemainTimeMilliseconds() => !IsActivated ? 0 : _original.hasTimeLimit ? endTime - Now : double.MaxValue;
}
