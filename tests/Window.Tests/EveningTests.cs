using System.Runtime.CompilerServices;
using Dev;

namespace WindowTests;

/// One night after the other.
public sealed class EveningTests
{
    const int Nights = 20, Half = Nights / 2;

    [Fact]
    public void Nights_that_are_won_lost_and_left_leave_nothing_behind()
    {
        Assert.NotEqual("", Repository.Root);
        using var evening = new Evening("Night-1", new NoCard());
        var battles = new List<WeakReference>();
        var after = new List<Living>();
        for (int i = 0; i < Nights; i++)
        {
            evening.Person.Mood = (i % Half) switch { 0 => Mood.Plays, 1 or 5 => Mood.Sleeps, _ => Mood.Leaves };
            battles.Add(Play(evening));
            after.Add(evening.App.Living);
            evening.GoOn();
        }
        Assert.Empty(evening.Faults);
        // Once somebody has played twice, all pools are as large as they get.
        Assert.Single(after[Half..].Distinct());
        GC.Collect();
        Assert.InRange(battles.Count(battle => battle.IsAlive), 0, 2); // the last one and the next
    }

    /// On its own: a variable here must not keep the battle.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Play(Evening evening)
    {
        Assert.True(evening.Until(() => evening.App.Only<PopupNightOver>() != null));
        for (int i = 0; i < 300; i++) evening.Frame(); // until its last sounds are over
        return new(evening.Person.Battle);
    }
}
