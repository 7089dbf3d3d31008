namespace Engine;

/// Random numbers for looks only: rules draw from generators of their own, so nothing that is drawn can change a battle.
public struct Chance(int seed)
{
    uint state = Mix((uint)seed);

    /// From 0 up to, but without, 1.
    public float Next()
    {
        state += 0x9E3779B9;
        return Part(Mix(state));
    }

    public float Between(float from, float to) => from + (to - from) * Next();

    /// Always the same for the same two numbers.
    public static float At(int seed, int index) => Part(Mix((uint)index * 0x85EBCA6B ^ Mix((uint)seed)));

    static float Part(uint bits) => (bits >> 8) * (1f / (1 << 24));

    static uint Mix(uint x)
    {
        x = (x ^ x >> 16) * 0x7FEB352D;
        x = (x ^ x >> 15) * 0x846CA68B;
        return x ^ x >> 16;
    }
}
