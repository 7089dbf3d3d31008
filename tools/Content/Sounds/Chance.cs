namespace Content.Sounds;

/// Random numbers that are the same in every build and on every machine.
sealed class Chance(uint seed)
{
    uint state = seed * 2654435761u ^ 0x9E3779B9u;

    /// From 0 up to 1.
    public double Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / 4294967296.0;
    }

    /// From -1 to 1.
    public double Both() => Next() * 2 - 1;

    /// Around 0, mostly within -1 to 1.
    public double Normal() => (Next() + Next() + Next() + Next() - 2) * 1.73;
}
