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

    /// Once the side is in bed. Orbs with the same card make it stronger.
    public void SetOrbEffects()
    {
        var cards = new List<(int Id, int Level)>();
        var rows = GetOrbList();
        foreach (var row in rows)
        {
            int known = cards.FindIndex(card => card.Id == row.skillCardId);
            if (known >= 0) cards[known] = (row.skillCardId, cards[known].Level + 1);
            else if (row.skillCardId != -1) cards.Add((row.skillCardId, 1));
        }
        foreach (var row in rows)
            foreach (int buff in row.buffIds) linkedBattle!.AddBuffByBuffTower(buff, -1, playerID, SpecialTowerType.None);
        foreach (var (id, level) in cards) cardSystem?.InsertCard(this, id, level);
    }
}
