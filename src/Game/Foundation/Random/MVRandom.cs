using ZP.Game.Common;

namespace Morvale.Utils;

/// The same numbers with a seed that is remembered, so that they can start again.
public sealed class MVRandom(int seed)
{
    readonly int seed = seed;
    SubtractiveRandom rand = new(seed);

    /// From 0 to 1; the largest draws round up to exactly 1.
    public float GetRand() => rand.NextMax(int.MaxValue) * (1f / (1u << 31));

    public float GetRandRange(float min, float max) => (max - min) * GetRand() + min;

    public int GetRandRange(int min, int max) => rand.NextRange(min, max);

    public void Reset() => rand = new(seed);
}
