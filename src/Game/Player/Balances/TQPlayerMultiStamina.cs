/*
 * Holds two balances, given and bought, that count as one total. Set ties them to a player and
 * passes the record to Update, which replaces both and signals a change of cost.
 */
namespace TQ.Player;

/// What the shared wards cost: some of it is given every day, some was bought.
public sealed class TQPlayerMultiStamina
{
    TQPlayer? owner;

    public TQOffsetValue FreeStamina { get; } = new();
    public TQOffsetValue PricedStamina { get; } = new();

    public long freeStamina => FreeStamina.current;
    public long pricedStamina => PricedStamina.current;
    public long stamina => freeStamina + pricedStamina;

    /// How much of it a day gives.
    public int freeStaminaMax
    {
        get
        {
            var constants = TQRootV2.Instance.constManager;
            int most = constants.GetInt("MULTI_STAMINA_CHARGE_MAX_AMT", 0);
            // Without an owner, as before the first record, the extra is left out.
            return owner?.passInfos.hasMultiPass == true ? most + constants.GetInt("MULTIPASS_MULTI_STAMINA_CHARGE_EXTRA", 0) : most;
        }
    }

    public void Set(TQPlayer owner, EntityMultiStamina? record)
    {
        if (record == null) return;
        this.owner = owner;
        Update(record);
    }

    public void Update(EntityMultiStamina? record)
    {
        if (record == null) return;
        long before = stamina;
        FreeStamina.Set(record.freeStamina);
        PricedStamina.Set(record.pricedStamina);
        // Only the sum counts: going from 5 free and 0 priced to 3 and 2 signals nothing.
        if (stamina != before) owner?.TriggerChangedCost(TQCostType.MultiStamina);
    }
}
