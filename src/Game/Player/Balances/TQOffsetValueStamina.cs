using Morvale.Net;

namespace TQ.Player;

/// Grows by a point each period, up to the cap, from the time on at which the server told it.
public sealed class TQOffsetValueStamina : TQOffsetValue
{
    /// Milliseconds since 1970, UTC.
    public long lastRecordedStaminaTime { get; private set; }

    /// What lies above the cap stays, and does not grow.
    public override long owned => baseValue >= Cap ? baseValue : Math.Min(Cap, baseValue + Grown);

    /// Seconds until the next point. -1: none is to come.
    public double remainChargeSec => current >= Cap || Period <= 0 ? -1 : Period - Elapsed % Period;

    static int Cap => TQPlayerStamina.STAMINA_CHARGE_MAX_AMT;

    /// Seconds for one point.
    static double Period => TQPlayerStamina.STAMINA_CHARGE_PER_MIN * 60.0;

    /// Seconds.
    double Elapsed => (MVServerTimeManager.Instance.ServerTimeMilliseconds - lastRecordedStaminaTime) / 1000;

    int Grown => Period > 0 ? (int)(Elapsed / Period) : 0;

    public void Set(long value, long lastRecordedStaminaTime) => (baseValue, this.lastRecordedStaminaTime) = (value, lastRecordedStaminaTime);

    public override void Set(long value) => throw new NotSupportedException("A stamina grows from a time on: set it with the time at which it was recorded.");
}
