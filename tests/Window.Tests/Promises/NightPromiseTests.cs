using Dev;

namespace WindowTests;

/// What nights promise, to those who are new and in their previews.
public sealed class NightPromiseTests : IDisposable
{
    readonly Simulation simulation = new();

    public void Dispose() => simulation.Dispose();

    /// Whoever reads what opens buys nothing for most of a minute. Each monster may come to his door first.
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void The_door_of_a_newcomer_outlasts_his_reading(int night) =>
        Assert.All(Enumerable.Range(1, 20), seed => Assert.InRange(simulation.Fight(night, seed, "idle").Seconds, 60, 600));

    /// Against somebody who has a bed, a door and all that helps the door. All with what one has by then.
    [Theory]
    [InlineData(13)]
    [InlineData(15)]
    [InlineData(17)]
    [InlineData(18)]
    [InlineData(21)]
    public void Turrets_win_the_later_nights_and_a_good_door_alone_does_not(int night)
    {
        const int tries = 12;
        (int Id, int Level)[] deck = [(18, 2), (10, 3), (9, 3), (1, 3)];
        (simulation.Deck, simulation.Patient, simulation.Lab) = (simulation.Cards(deck), (1000, 4), (0.08f, 0.08f, 0.035f));
        var (unarmed, armed) = (Won("unarmed"), Math.Max(Won("back"), Won("turrets")));
        Assert.True(armed > unarmed, $"{armed} of {tries} won with turrets, {unarmed} without");

        int Won(string name)
        {
            int[] cards = [.. deck.Select(static card => card.Id)];
            var habit = Array.Find([.. Habit.Of(cards), .. Habit.Proofs(cards)], one => one.Name == name)!;
            return Enumerable.Range(1, tries).Count(seed => simulation.Fight(night, seed, name, plan: new Habitual(habit)).Victory);
        }
    }
}
