/// The formulas of every fight, in single precision and in this order: battles must end alike on every machine.
public sealed partial class BuffHolder
{
    /// Weight of defence.
    public const float dmgFactor = 1;

    public static long GetFinalDamage(long dmg, float def)
    {
        float atk = dmg;
        return (long)(atk / (dmgFactor * def + atk) * atk);
    }

    /// The chance to hit. Not a number where both are 0: then nobody avoids.
    public static float GetAccrancy(float acc, float avd) => acc / (acc + avd) * acc;

    public static float GetFinalCriRate(float crirate, float registCrirate) => crirate / (crirate + registCrirate) * crirate;
}
