namespace ZP.Game.Common;

/// The random numbers of battles and data rows. Two generators of one seed give the same numbers for the same calls.
public sealed class RandomGenerator : IDisposable
{
    /// Floats are drawn in steps of a ten-thousandth.
    const float Scale = 10000;

    /// Between two neighbours of a drawn percentage.
    public const float Percent = 0.01f;

    SubtractiveRandom? random;

    /// For looks only: nobody can repeat it.
    public RandomGenerator() : this(System.Random.Shared.Next()) { }

    public RandomGenerator(int seed) => random = new(seed);

    SubtractiveRandom Source => random ?? throw new ObjectDisposedException(nameof(RandomGenerator));

    public void Dispose() => random = null;

    /// One of 0.00, 0.01 … 0.99.
    public float GetRandomPercentage() => Source.NextMax(100) / 100f;

    public int GetRandom() => Source.Next();

    /// From 0 to max - 1.
    public int GetRandom(int max) => Source.NextMax(max);

    /// From min to max - 1, or min when they are equal.
    public int GetRandom(int min, int max) => Source.NextRange(min, max);

    /// At least min and below max, with four decimals.
    public float GetRandom(float min, float max) => Source.NextRange(Bound(min), Bound(max)) / Scale;

    /// A bound that leaves the range of a float counts as the lowest number: replays rely on it.
    static int Bound(float bound)
    {
        float scaled = bound * Scale;
        return float.IsPositiveInfinity(scaled) ? int.MinValue : (int)scaled;
    }
}
