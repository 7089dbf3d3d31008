using System.Numerics;
using Engine;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// How long somebody who reads slowly has for the bed that the lights on the floor lead to.
sealed class BedRace
{
    static readonly int[] looks = [5, 8, 12];

    readonly int[] free = new int[looks.Length];

    /// Seconds after he saw the ward until somebody else lay in that bed, none where nobody did; and until the last roommate lay in his.
    float? taken;
    float lastAsleep;

    /// He got that bed, though he only went for it after some seconds.
    public bool IsWon { get; private set; }

    /// None where nobody else looks for a bed.
    public static BedRace? Watch(Simulation simulation, int night, int seed, float waits = float.MaxValue)
    {
        using var turn = simulation.App.Use();
        var row = CampaignDataManager.Instance.FindObject(night);
        if (row.allyCount == 0) return null;
        float covered = row.mode == CampaignBasicData.Mode.CAMPAIGN ? Covered() : 0;
        var (race, reader) = (new BedRace(), new Reader(covered + waits));
        simulation.Prepare(night, seed, reader, battle =>
        {
            if (reader.Goal is not { } goal) return;
            float seen = battle.GetFloatPassedTime() + battle.battleReadyTime - covered;
            int owner = battle.FindObject(goal.tileOwner)!.ownedPlayerID;
            race.IsWon = owner == battle.MainPlayerID;
            if (!race.IsWon && owner != battle.neutralPlayerID) race.taken ??= seen;
            int beds = battle.Neutral!.bedTowerNodes.Count(node => battle.FindObject(node.tileOwner)!.ownedPlayerID == battle.neutralPlayerID);
            for (int i = 0; i < looks.Length; i++)
                if (seen <= looks[i]) race.free[i] = beds;
            if (battle.Players.Values.Any(static side => side is CoOpPlayer { linkedBedObject: null })) race.lastAsleep = seen;
        });
        return race;
    }

    /// Of all these nights, over some seeds.
    public static int Run(int[] nights, int seed, int runs)
    {
        using var simulation = new Simulation();
        Console.WriteLine($"Seconds after the ward is seen, and free beds then: the least and the median of {runs} nights");
        Console.WriteLine($"{"night",-7}{"marked bed taken",-20}{string.Concat(looks.Select(static look => $"free at {look}".PadRight(12)))}all asleep");
        foreach (int night in nights)
        {
            var races = Enumerable.Range(seed, runs).Select(one => Watch(simulation, night, one)).OfType<BedRace>().ToArray();
            if (races.Length == 0) continue;
            float[] taken = [.. races.Select(static race => race.taken).OfType<float>().Order()];
            Console.WriteLine($"{night,-7}{(taken.Length == 0 ? "never" : $"{taken[0]:0.0} {taken[taken.Length / 2]:0.0} ({100 * taken.Length / runs}%)"),-20}"
                + string.Concat(looks.Select((_, i) => $"{races.Min(race => race.free[i])} {races.Select(race => race.free[i]).Order().ElementAt(runs / 2)}".PadRight(12)))
                + $"{races.Max(static race => race.lastAsleep):0.0}");
        }
        return simulation.Errors.Count;
    }

    /// For how long the night's name hides the ward.
    static float Covered()
    {
        var card = new SceneObject("card").Add<ClipPlayer>();
        card.Clips = ClipSet.Load("preview");
        card.Play("Intro");
        card.Object.Destroy();
        return card.Length;
    }

    /// Stands where he is for so many seconds, and then follows the lights.
    sealed class Reader(float waits) : Plan
    {
        public GameMapNode? Goal { get; private set; }

        public override Vector2 Steer()
        {
            if (Me.mainPlayerObject is not { IsGone: false } patient) return default;
            Goal ??= Battle.Neutral!.GetNearBedNode(patient.Location);
            return Goal == null || Me.linkedBedObject != null || Battle.GetFloatPassedTime() + Battle.battleReadyTime < waits ? default : Way(Battle, patient, Goal.coordinate);
        }

        protected override void Order() { }
    }
}
