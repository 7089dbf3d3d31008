using System.Collections.Concurrent;
using System.Numerics;

namespace Content.Sounds;

/// Fast Fourier transform, in place. Lengths are powers of two.
static class Fourier
{
    static readonly ConcurrentDictionary<int, Complex[]> turns = [];

    public static void Transform(Complex[] x)
    {
        int length = x.Length;
        var turn = turns.GetOrAdd(length, static n => [.. Enumerable.Range(0, n / 2).Select(i => Complex.FromPolarCoordinates(1, -2 * Math.PI * i / n))]);
        for (int i = 1, j = 0; i < length; i++)
        {
            int bit = length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (x[i], x[j]) = (x[j], x[i]);
        }
        for (int size = 2; size <= length; size <<= 1)
            for (int from = 0, half = size / 2, step = length / size; from < length; from += size)
                for (int k = 0; k < half; k++)
                {
                    Complex a = x[from + k], b = x[from + k + half] * turn[k * step];
                    (x[from + k], x[from + k + half]) = (a + b, a - b);
                }
    }

    public static void Invert(Complex[] x)
    {
        Transform(x);
        Array.Reverse(x, 1, x.Length - 1);
        for (int i = 0; i < x.Length; i++) x[i] /= x.Length;
    }
}
