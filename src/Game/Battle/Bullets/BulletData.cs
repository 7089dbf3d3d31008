/// A shot. Copied whole.
public struct BulletData
{
    /// Where it hits; the second for a critical hit.
    public GameEffectType effectType, effectTypeCrit;
    public InGameSFX sfxType;
    public string bulletResourceName;
    public BulletMove bulletMoveType;
    public DamageSet damageSet;

    /// What the tower's card adds. None for ordinary shots.
    public SkillCardLevelData? cardData;

    public Vector3 fireLocation;

    /// The same attack on another target.
    public readonly DamageSet CloneDamageSet(int target) => DamageSet.Clone(damageSet, target);
}

/// What a bullet does when it arrives: hit once, or lie in wait.
public enum BulletAction { Explode = 0, TrapStart = 1, DamageTrap = 2, SlowTrap = 3, TrapEnd = 4 }

/// Follows its target, or flies to where it stood.
public enum BulletTargetting { Unit = 0, Tile = 1 }
