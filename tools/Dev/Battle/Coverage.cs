using System.Numerics;
using System.Runtime.InteropServices;

namespace Dev;

/// Fights many nights with ever other cards, and counts which skills, cards, states, events and towers took part. What never
/// did is either wrong in the tables or in the rules.
static class Coverage
{
    /// Battles of each night in which even what is rare happens.
    public const int Enough = 16;

    /// Cards in a deck: odd, so that each comes to all kinds of players. And the level at which they can do most.
    const int Deck = 15, CardLevel = 5;

    /// Gold and energy of one who buys whatever comes to mind.
    const long Plenty = 100_000;

    /// Every second one is rich: who then only sleeps sees what saves doors.
    static readonly string[] players = ["good", "random", "random", "idle"];

    /// What no lone battle has: rooms do, or no card. Two effects do nothing but speak.
    static readonly string[] elsewhere =
    [
        "moment ATTACK_START", "moment UPGRADE", "moment DIE", "effect DEATH_RATTLE", "effect ABNORMAL_DEBUFF", "state Immune", "state Healing", "state Slience",
        "state BanUpgrade", "event RemoveTowerBuffEvent", "event RemoveBulletForcedEvent", "event ActivateUnitSkillEvent", "event OutBedEvent", "event MultiPlaySwapBedEvent", "kind SHELTER"
    ];

    static readonly AbnormalState[] states = [.. Enum.GetValues<AbnormalState>().Where(state => BitOperations.IsPow2((int)state))];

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
                var held = new HashSet<(int, string)>();
                simulation.Fight(stage, seed + run, players[run % players.Length], battle => Watch(battle, counts, held, isRich: run % 2 != 0));
            }
        Print("monsters' skills", "monster", counts, Names<SkillType>());
        Print("patients' skills", "patient", counts, Names<InGameSkillType>());
        Print("moments of cards", "moment", counts, Names<SpecialSkillTrigger>());
        Print("effects of cards", "effect", counts, Names<SpecialSkillTriggerTarget>());
        Print("states", "state", counts, states.Select(state => $"{state}"));
        Print("monsters", "form", counts, CharacterDataManager.Instance.GetAllObjects().Where(row => row.enemyAiType != 0).Select(row => row.name).Distinct());
        Print("manners", "manner", counts, Names<EnemyAIType>());
        Print("kinds of towers", "kind", counts, Enum.GetValues<TOWER_CATEGORY>().Where(kind => BitOperations.IsPow2((int)kind)).Select(kind => $"{kind}"));
        Print("special towers", "tower", counts, Names<SpecialTowerType>());
        Print("events", "event", counts, typeof(TQBattleEvent).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TQBattleEvent))).Select(type => type.Name));
        foreach (string error in simulation.Errors.Select(error => error.Split('\n')[0]).Distinct().Take(20)) Console.Error.WriteLine(error);
        return simulation.Errors.Count == 0 ? 0 : 1;
    }

    /// Uses every skill and fixes every add-on as soon as it can, and reads what happened since.
    static void Watch(Battle battle, Dictionary<string, int> counts, HashSet<(int, string)> held, bool isRich)
    {
        var log = battle.Record.Log ??= [];
        foreach (string line in log)
        {
            string[] words = line.Split(' ');
            switch (words[1])
            {
                case "monster" or "patient": Count($"{words[1]} {words[2]}"); break;
                case "card":
                    Count($"moment {words[2]}");
                    Count($"effect {words[3]}");
                    break;
                default: Count($"event {words[1]}"); break;
            }
        }
        log.Clear();
        foreach (var (id, one) in battle.totalObjectList)
        {
            if (one is TowerObject tower)
            {
                Hold(id, $"kind {tower.towerTemplate.towerType}", true);
                if (tower.SPTowerType != 0) Hold(id, $"tower {tower.SPTowerType}", true);
            }
            else if (one is UnitObject { isEnemy: true } monster)
            {
                Hold(id, $"form {monster.unitTemplate.name}", true);
                Hold(id, $"manner {monster.unitTemplate.enemyAiType}", true);
            }
            foreach (var state in states) Hold(id, $"state {state}", one.abnormalStateHolder?.HasAbnormalState(state) == true);
        }
        if (battle.battleProcess != BattleProcess.MainProcess || battle.MainPlayer is not { linkedBedObject: not null } side) return;
        foreach (var skill in side.playerSkillHolder!.InGameSkills)
            if (skill.RemainTimeSec() == 0) battle.UsePlayerSkill(side.playerID, skill.SkillData);
        foreach (var door in side.linkedDoorObject)
            foreach (var type in new[] { ADDON_TYPE.EM_BELL, ADDON_TYPE.REVIVE })
                if (door.addonSystem?.IsActivatedAddon(type) == ADDON_STATE.DEACTIVATE) battle.ActiveAddon(door.GetObjectID(), type);
        if (isRich) side.OverrideResources(Plenty, Plenty);

        // As often as it begins.
        void Hold(int id, string what, bool holds)
        {
            if (!holds) held.Remove((id, what));
            else if (held.Add((id, what))) Count(what);
        }

        void Count(string what) => CollectionsMarshal.GetValueRefOrAddDefault(counts, what, out _)++;
    }

    static IEnumerable<string> Names<T>() where T : struct, Enum => Enum.GetNames<T>().Where(name => name is not ("None" or "NONE" or "Max_ActionSkill"));

    static void Print(string title, string kind, Dictionary<string, int> counts, IEnumerable<string> names)
    {
        var all = names.Select(name => (Name: name, Count: counts.GetValueOrDefault($"{kind} {name}"))).ToList();
        Console.WriteLine($"{title}: {string.Join(", ", all.Where(one => one.Count > 0).Select(one => $"{one.Name} {one.Count}"))}");
        Missing("never", all.Where(one => one.Count == 0 && !elsewhere.Contains($"{kind} {one.Name}")));
        Missing("not in a lone battle", all.Where(one => one.Count == 0 && elsewhere.Contains($"{kind} {one.Name}")));

        static void Missing(string why, IEnumerable<(string Name, int)> which)
        {
            if (which.Any()) Console.WriteLine($"  {why}: {string.Join(", ", which.Select(one => one.Name))}");
        }
    }
}
