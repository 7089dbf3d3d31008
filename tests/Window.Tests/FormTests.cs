using System.Collections.Concurrent;
using Dev;

namespace WindowTests;

/// F11, or a window that somebody pulls: whatever is opened in one form and seen in the other looks as if it had been opened there.
public sealed class FormTests
{
    static readonly (int, int) upright = (720, 1280), wide = (1280, 720);

    [Fact]
    public void EverythingGoesWithTheWindowIntoItsOtherForm()
    {
        Assert.NotEqual("", Repository.Content);
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach([(upright, wide), (wide, upright)], way =>
        {
            using var twins = new Twins(way.Item1, way.Item2);
            foreach (string fault in FormsCommand.Compare(twins, FormsCommand.Standing)) faults.Add($"{way.Item1} to {way.Item2}, {fault}");
        });
        Assert.True(faults.IsEmpty, string.Join('\n', faults));
    }
}
