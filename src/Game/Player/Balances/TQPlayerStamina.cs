/*
 * Keeps one stamina balance, from the amount and time that the server recorded. Set binds the
 * owner and hands over to Update, which tells the owner when the points differ.
 */
namespace TQ.Player;

/// What nights cost.
public sealed class TQPlayerStamina
{
    TQPlayer? _owner;

    /// It grows up to here by itself.
    public static int STAMINA_CHARGE_MAX_AMT => TQRootV2.Instance.constManager.GetInt("STAMINA_CHARGE_MAX_AMT", 0);

    /// Minutes for one point. Without them nothing grows.
    public static int STAMINA_CHARGE_PER_MIN => TQRootV2.Instance.constManager.GetInt("STAMINA_CHARGE_PER_MIN", 0);

    public TQOffsetValueStamina Stamina { get; } = new();

    public long stamina => Stamina.current;
    public double remainChargeSec => Stamina.remainChargeSec;

    public void Set(TQPlayer owner, EntityStamina? record)
    {
        if (record == null) return;
        // Must come before Update, or the first change would reach nobody.
        _owner = owner;
        Update(record);
    }

    public void Update(EntityStamina? record)
    {
        if (record == null) return;
        long before = stamina;
        // Amount and time belong together, since the points grow from that time on.
        Stamina.Set(record.currentStamina, record.lastRecordedStaminaTime);
        if (stamina != before) _owner?.TriggerChangedCost(TQCostType.Stamina);
    }
}
