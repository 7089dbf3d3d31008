namespace ZP.Game.Common;

/// A subtractive generator with 55 lagged values. Battles replay from their seed on every client, so each number that it
/// gives, and how many steps a draw takes, is a part of the game's rules.
sealed class SubtractiveRandom
{
    const int MBIG = int.MaxValue;
    const int MSEED = 161803398;

    /// Index 0 is never used.
    readonly int[] seedArray = new int[56];
    int inext, inextp = 21;

    internal SubtractiveRandom(int seed)
    {
        int subtraction = seed == int.MinValue ? int.MaxValue : Math.Abs(seed);
        int mj = MSEED - subtraction, mk = 1;
        seedArray[55] = mj;
        for (int i = 1; i < 55; i++)
        {
            int ii = 21 * i % 55;
            seedArray[ii] = mk;
            mk = mj - mk;
            if (mk < 0) mk += MBIG;
            mj = seedArray[ii];
        }
        for (int round = 0; round < 4; round++)
            for (int i = 1; i < 56; i++)
            {
                seedArray[i] -= seedArray[1 + (i + 30) % 55];
                if (seedArray[i] < 0) seedArray[i] += MBIG;
            }
    }

    /// From 0 to 2147483646.
    internal int Next()
    {
        if (++inext >= 56) inext = 1;
        if (++inextp >= 56) inextp = 1;
        int r = seedArray[inext] - seedArray[inextp];
        if (r == MBIG) r--;
        if (r < 0) r += MBIG;
        return seedArray[inext] = r;
    }

    /// From 0 to max - 1; 0 when max is 0.
    internal int NextMax(int max)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(max);
        return (int)(Sample() * max);
    }

    /// From min to max - 1. A range beyond 32 bits takes two steps.
    internal int NextRange(int min, int max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
        long range = (long)max - min;
        return range <= int.MaxValue ? (int)(Sample() * range) + min : (int)((long)(LargeSample() * range) + min);
    }

    double Sample() => Next() * (1.0 / MBIG);

    double LargeSample()
    {
        int r = Next();
        if (Next() % 2 == 0) r = -r;
        return (r + (double)(MBIG - 1)) / (2 * (uint)MBIG - 1);
    }
}
