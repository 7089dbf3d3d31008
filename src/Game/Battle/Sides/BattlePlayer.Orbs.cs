/// What a side collected before it went to bed.
public partial class BattlePlayer
{
    public virtual int GetMaxOrbSlotCount() => MaxOrbCosts;

    public virtual List<OrbData> GetOrbList() => obtainedOrbs.ConvertAll(orb => orb.orbData!);

    public bool CanObtainOrb(int cost) => ObtainOrbCosts + cost <= MaxOrbCosts;

    public void ObtainOrbCost(int cost) => ObtainOrbCosts += cost;

    /// One that does not fit stays where it is.
    public void AddObtainOrb(OrbObject orb)
    {
        int cost = orb.orbData!.orbCost;
        if (!CanObtainOrb(cost)) return;
        obtainedOrbs.Add(orb);
        ObtainOrbCost(cost);
    }

    public void SetOrbEffects()
    {
        if (obtainedOrbs.Count == 0) return;
        throw Todo.Battle(nameof(SetOrbEffects));
    }
}
