using Dev;
using ZP.Game.Battle.Logic.BoardMap;

namespace WindowTests;

/// What only the real maps and templates can break.
public sealed class RunTests
{
    /// A bed is taller than its tile.
    [Fact]
    public void A_tap_on_the_headboard_finds_the_bed()
    {
        using var simulation = new Simulation();
        using var turn = simulation.App.Use();
        using var trial = new Trial(simulation);
        var at = trial.Bed.Object.WorldPosition;
        var heard = trial.Battle.Object.All<BattleObjectTouchTrigger>().Where(one => one.Contains(new(at.X, at.Y + 0.8f)));
        Assert.Same(trial.Bed, Assert.Single(heard).owner);
    }

    /// Every night of the table: some wards are redrawn first, and all of them have monsters who find a sleeper behind a plain door.
    [Fact]
    public void Who_only_sleeps_loses_every_night()
    {
        using var simulation = new Simulation();
        Assert.All(Enumerable.Range(1, simulation.LastNight), night => Assert.False(simulation.Fight(night, 1, "idle").Victory));
        Assert.Empty(simulation.Errors);
    }

    /// In seconds after the night's name has left the ward. Whichever beds his roommates draw, they are far away and shuffle.
    [Fact]
    public void Who_looks_around_first_still_gets_the_bed_that_the_lights_lead_to()
    {
        const float looks = 8;
        using var simulation = new Simulation();
        var lost = from night in Enumerable.Range(1, simulation.LastNight)
                   from seed in Enumerable.Range(1, 8)
                   where BedRace.Watch(simulation, night, seed, looks) is { IsWon: false }
                   select $"night {night}, seed {seed}";
        Assert.Empty(lost);
    }

    /// Whoever just takes the shortest way meets somebody. Whoever looks where they are, gets to bed.
    [Fact]
    public void The_run_is_lost_blindly_and_won_with_open_eyes()
    {
        using var simulation = new Simulation();
        foreach (int seed in Enumerable.Range(1, 3))
        {
            Assert.False(simulation.Fight(11, seed, "idle").Victory);
            Assert.True(simulation.Fight(11, seed, "good") is { Victory: true, Seconds: > 20 });
        }
        Assert.Empty(simulation.Errors);
    }

    /// What the preview of that night promises: the way around the water, and then the short one.
    [Fact]
    public void Once_the_heating_fails_monsters_walk_over_the_water()
    {
        using var simulation = new Simulation();
        var ways = new SortedDictionary<int, int>();
        simulation.Fight(19, 1, "careful", battle =>
        {
            int second = (int)battle.GetFloatPassedTime();
            if (second is 160 or 170) ways.TryAdd(second, battle.battleMap!.GetShortPath(new(2, 2), new(5, 18), E_NODE_STATE.MOVEABLE_GROUND)!.pathNodes.Count);
        });
        Assert.True(ways[160] > 2 * ways[170], $"{ways[160]} tiles before, {ways[170]} after");
        Assert.Empty(simulation.Errors);
    }
}
