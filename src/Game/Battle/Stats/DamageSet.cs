/// One attack on one target.
public struct DamageSet
{
    /// Objects by their ids: -1 for none. The owner is a side.
    public int attackerId, attackerOwnerId, targetId;

    /// After defence, before a critical hit adds to it.
    public long basicDamage;

    /// The chance, and the part that is added.
    public float criticalRate, criticalDamage;

    /// Of the attacker alone.
    public float accurancy;

    /// The target's side still takes off what its buffs defend.
    public bool adjustDef;

    public bool avoidDmg;

    public DamageSet(int senderId, int recieverId, int senderOwner, long dmg, float acc, float criRate, float criDmg, bool avoid, bool useDef)
    {
        (attackerId, targetId, attackerOwnerId) = (senderId, recieverId, senderOwner);
        basicDamage = dmg;
        criticalRate = criRate;
        criticalDamage = criDmg;
        accurancy = acc;
        (adjustDef, avoidDmg) = (useDef, avoid);
    }

    public void FixDamage(long dmg) => basicDamage = dmg;

    /// The same attack on another target.
    public static DamageSet Clone(DamageSet damageSet, int targetId) => damageSet with { targetId = targetId };

    /// Draws once.
    public readonly bool isCritical(RandomGenerator randomGenerator) => criticalRate > randomGenerator.GetRandomPercentage();
}

/// What comes with a damage.
[Flags]
public enum DamageOption { None = 0, Critical = 1, Avoid = 2, InstantKill = 4, AdjustDef = 8, IgnoreKillCount = 16 }
