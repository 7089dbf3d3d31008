using Morvale.Utils;
using ZP.Game.Common;

namespace Game.Tests;

public class RandomTests
{
    /// The platform's own seeded generator follows the same algorithm. It may change with a release, so it is only the yardstick.
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(-20240309)]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    public void EveryDrawOfASeedIsFixed(int seed)
    {
        var own = new RandomGenerator(seed);
        var yardstick = new System.Random(seed);
        for (int i = 0; i < 500; i++)
        {
            Assert.Equal(yardstick.Next(), own.GetRandom());
            Assert.Equal(yardstick.Next(i), own.GetRandom(i));
            Assert.Equal(yardstick.Next(-i, 7 * i), own.GetRandom(-i, 7 * i));
            Assert.Equal(yardstick.Next(int.MinValue, int.MaxValue), own.GetRandom(int.MinValue, int.MaxValue));
            Assert.Equal(yardstick.Next(100) / 100f, own.GetRandomPercentage());
            Assert.Equal(yardstick.Next(5000, 15000) / 10000f, own.GetRandom(0.5f, 1.5f));
        }
    }

    [Fact]
    public void FirstDrawsOfSeedOne() =>
        Assert.Equal([534011718, 237820880, 1002897798, 1657007234], Draw(new RandomGenerator(1), 4));

    [Fact]
    public void AnEmptyRangeStillTakesAStep()
    {
        var one = new RandomGenerator(5);
        var other = new RandomGenerator(-5);
        Assert.Equal((5, 0), (one.GetRandom(5, 5), one.GetRandom(0)));
        Draw(other, 2);
        Assert.Equal(Draw(other, 3), Draw(one, 3));
        Assert.Throws<ArgumentOutOfRangeException>(() => one.GetRandom(6, 5));
        Assert.Throws<ArgumentOutOfRangeException>(() => one.GetRandom(-1));
        one.Dispose();
        Assert.Throws<ObjectDisposedException>(() => one.GetRandom());
    }

    [Fact]
    public void ItStartsAgainFromItsSeed()
    {
        var random = new MVRandom(3);
        var first = (random.GetRand(), random.GetRandRange(2f, 4f), random.GetRandRange(1, 9));
        random.Reset();
        Assert.Equal(first, (random.GetRand(), random.GetRandRange(2f, 4f), random.GetRandRange(1, 9)));
        Assert.InRange(first.Item2, 2, 4);
    }

    static int[] Draw(RandomGenerator from, int count) => [.. Enumerable.Range(0, count).Select(_ => from.GetRandom())];
}
