/// What an object can do in a battle. Whoever reads it gets a copy.
public struct Stats
{
    /// Damage of a hit before defence, and the most hit points.
    public long atk, hp;

    /// Attack speed in attacks a second; the range in tiles.
    public float def, mov, atkspd, atkrange;

    /// Chances have 1 as certain. Critical hits add this part of the damage.
    public float crirate, cridmg, registCrirate;

    /// Made in each cycle.
    public float resgold, resenergy;

    public float acc, avd;
}
