namespace Servers;

public sealed partial class Turn
{
    /// Puts what grew since the last time on record, and keeps what is left of the period.
    public void SettleStamina()
    {
        var stamina = player.stamina;
        int most = Tables.Constant("STAMINA_CHARGE_MAX_AMT", 30);
        long period = Tables.Constant("STAMINA_CHARGE_PER_MIN", 5) * 60_000L;
        long grown = period > 0 ? Math.Max(0, Time - stamina.lastRecordedStaminaTime) / period : 0;
        if (stamina.currentStamina < most)
        {
            stamina.currentStamina = (int)Math.Min(most, stamina.currentStamina + grown);
            stamina.lastRecordedStaminaTime += grown * period;
        }
        // A full one does not grow: its time begins when something is taken. Nor is there a time that did not come yet.
        if (stamina.currentStamina >= most || stamina.lastRecordedStaminaTime > Time) stamina.lastRecordedStaminaTime = Time;
    }

    void PayStamina(long amount)
    {
        SettleStamina();
        long left = player.stamina.currentStamina;
        Take(ref left, amount, "STAMINA");
        player.stamina.currentStamina = (int)left;
        Touch(player.stamina);
    }
}
