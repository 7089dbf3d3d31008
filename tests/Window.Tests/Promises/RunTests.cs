using Dev;

namespace WindowTests;

/// The night on which the patient is still up.
public sealed class RunTests
{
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
}
