namespace Dev;

/// How somebody plays a whole night: what he buys, in which order. Steps: 0 the next bed, 1 the next door, 2 and 3 its add-ons, a tower's id
/// to build one, less than 0 to upgrade the weakest of that kind. After the last step he goes on from Loop. He mends his door when it is
/// worse than DoorAt, and builds no turret on the tiles next to it that he keeps off.
sealed record Habit(string Name, int[] Steps, int Loop, float DoorAt = 0.4f, int KeepsOff = 0)
{
    public const int Bed = 0, Door = 1, Bell = 2, Hinges = 3, Trap = 1700;

    const int Syringe = 1200, PillMachine = 1300, GoldDrip = 1400, ValuablesBox = 1600;
    const int Mirror = 1509, Cooler = 1512, FuseBox = 1516;
    const int Toolbox = 1501, Flask = 1502, Apron = 1503, HandGel = 1505, GlassEye = 1506, BloodSample = 1507, Skull = 1510, Bandage = 1511;
    const int Centrifuge = 1513, PillPress = 1514, RefusalForm = 1515, Microscope = 1517, NightLight = 101, Tonic = 1910;

    /// Turrets that a card brings: card and tower.
    static readonly (int Card, int Tower)[] special = [(9, 1800), (10, 1810), (18, 1820)];

    /// What somebody with these cards thinks of: turrets at once, gold first, few and strong, many tricks, a good door. The first is what everybody tries first.
    public static Habit[] Of(IReadOnlyCollection<int> cards)
    {
        int[] own = [.. special.Where(pair => cards.Contains(pair.Card)).Select(pair => pair.Tower)], better = [.. own.Select(tower => -tower)];
        int[] pills = own.Length > 0 ? [PillMachine] : [];
        int[] lamp = cards.Contains(11) ? [NightLight] : [], lens = cards.Contains(17) ? [Microscope] : [], tonic = cards.Contains(19) ? [Tonic] : [], more = cards.Contains(23) ? [] : [-PillMachine];
        return
        [
            Make("turrets", 5, [Syringe, 0, 0, Syringe, 0, .. pills, .. own, Syringe, -Syringe, 0, Syringe, -Syringe, .. better]),
            Make("gold", 10, [0, 0, Syringe, 0, 0, GoldDrip, ValuablesBox, 0, PillMachine, GoldDrip, Centrifuge, -GoldDrip, 0, Syringe, -Syringe, .. own, -Syringe, .. better, Syringe, 0]),
            Make("few", 8, [Syringe, 0, 0, Syringe, 0, PillMachine, Syringe, .. own, 0, .. lamp, -Syringe, -Syringe, .. more, PillPress, .. lens, -Syringe, 0, .. better, -Syringe, .. tonic]),
            Make("tricks", 12, [Syringe, 0, 0, Syringe, 0, Syringe, PillMachine, .. own, Bandage, GlassEye, Skull, BloodSample, -Syringe, 0, Syringe, -Syringe, .. better]),
            Make("door", 12, [Syringe, 0, 0, Syringe, 0, PillMachine, .. own, Apron, HandGel, Toolbox, RefusalForm, Trap, -Syringe, 0, Syringe, -Syringe, .. better, 1]) with { DoorAt = 0.6f }
        ];
    }

    /// What shows whether a preview tells the truth, and careers don't try: no turret at all, but a bed, a door and whatever helps the door;
    /// and gold first, then turrets far from the door that reach far.
    public static Habit[] Proofs(IReadOnlyCollection<int> cards)
    {
        var gold = Array.Find(Of(cards), static habit => habit.Name == "gold")!;
        return
        [
            Make("unarmed", 16, [0, 0, Door, 0, 0, PillMachine, Toolbox, Apron, GoldDrip, 0, Cooler, HandGel, Mirror, Trap, 0, FuseBox, 0, Door, Mirror, -GoldDrip, -Trap]) with { DoorAt = 0.6f },
            gold with { Name = "back", Steps = [.. gold.Steps[..gold.Loop], GlassEye, .. gold.Steps[gold.Loop..]], Loop = gold.Loop + 1, KeepsOff = 3 }
        ];
    }

    /// The same without a tower, or with it once the first turrets stand.
    public Habit Change(int tower, bool has)
    {
        int at = Array.IndexOf(Steps, tower);
        if (has) return at >= 0 ? this : this with { Steps = [.. Steps, tower] };
        return at < 0 ? this : this with { Steps = [.. Steps.Where(step => step != tower)], Loop = at < Loop ? Loop - 1 : Loop };
    }

    static Habit Make(string name, int loop, int[] steps) => new(name, steps, Math.Min(loop, steps.Length - 1));
}
