using System.Runtime.InteropServices;

namespace Dev;

/// Fights many nights with ever other cards, and counts which skills, cards, events and towers took part. What never did is
/// either wrong in the tables or in the rules.
static class Coverage
{
    /// Cards in a deck: odd, so that each comes to both kinds of players. And the level at which they can do most.
    const int Deck = 7, CardLevel = 5;

    /// Gold and energy of every second night, whose player buys whatever comes to mind.
    const long Plenty = 100_000;

    public static int Run(int[] stages, int seed, int runs)
    {
        using var simulation = new Simulation();
        var counts = new Dictionary<string, int>();
        var cards = simulation.Cards(CardLevel);
        int first = 0;
        foreach (int stage in stages)
            for (int run = 0; run < runs; run++)
            {
                simulation.Deck = [.. Enumerable.Range(first, Deck).Select(i => cards[i % cards.Count])];
                first += Deck;
                bool isRich = run % 2 != 0;
                simulation.Fight(stage, seed + run, isRich ? "random" : "good", battle => Watch(battle, counts, isRich));
            }
        Print("monsters' skills", "monster", counts, Names<SkillType>());
        Print("patients' skills", "patient", counts, Names<InGameSkillType>());
        Print("moments of cards", "moment", counts, Names<SpecialSkillTrigger>());
        Print("effects of cards", "effect", counts, Names<SpecialSkillTriggerTarget>());
        Print("special towers", "tower", counts, Names<SpecialTowerType>());
        Print("events", "event", counts, typeof(TQBattleEvent).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TQBattleEvent))).Select(type => type.Name));
        foreach (string error in simulation.Errors.Select(error => error.Split('\n')[0]).Distinct().Take(20)) Console.Error.WriteLine(error);
        return simulation.Errors.Count == 0 ? 0 : 1;
    }

    /// Uses every skill and fixes every add-on as soon as it can, and reads what happened since.
    static void Watch(Battle battle, Dictionary<string, int> counts, bool isRich)
    {
        var log = battle.Record.Log ??= [];
        foreach (string line in log)
        {
            string[] words = line.Split(' ');
            switch (words[0])
            {
                case "monster" or "patient": Count($"{words[0]} {words[1]}"); break;
                case "card":
                    Count($"moment {words[1]}");
                    Count($"effect {words[2]}");
                    break;
                default: Count($"event {words[1]}"); break;
            }
        }
        log.Clear();
        if (battle.battleProcess != BattleProcess.MainProcess || battle.MainPlayer is not { linkedBedObject: not null } side) return;
        foreach (var kind in side.towerManager.specialTowerDic.Keys) counts.TryAdd($"tower {kind}", 1);
        foreach (var skill in side.playerSkillHolder!.InGameSkills)
            if (skill.RemainTimeSec() == 0) battle.UsePlayerSkill(side.playerID, skill.SkillData);
        foreach (var door in side.linkedDoorObject)
            foreach (var type in new[] { ADDON_TYPE.EM_BELL, ADDON_TYPE.REVIVE })
                if (door.addonSystem?.IsActivatedAddon(type) == ADDON_STATE.DEACTIVATE) battle.ActiveAddon(door.GetObjectID(), type);
        if (isRich) side.OverrideResources(Plenty, Plenty);

        void Count(string what) => CollectionsMarshal.GetValueRefOrAddDefault(counts, what, out _)++;
    }

    static IEnumerable<string> Names<T>() where T : struct, Enum => Enum.GetNames<T>().Where(name => name is not ("None" or "NONE" or "Max_ActionSkill"));

    static void Print(string title, string kind, Dictionary<string, int> counts, IEnumerable<string> names)
    {
        var all = names.Select(name => (Name: name, Count: counts.GetValueOrDefault($"{kind} {name}"))).ToList();
        Console.WriteLine($"{title}: {string.Join(", ", all.Where(one => one.Count > 0).Select(one => $"{one.Name} {one.Count}"))}");
        if (all.Exists(one => one.Count == 0)) Console.WriteLine($"  never: {string.Join(", ", all.Where(one => one.Count == 0).Select(one => one.Name))}");
    }
}
