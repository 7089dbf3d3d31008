using System.Globalization;

namespace Engine;

/// Red, green, blue and alpha from 0 to 1, not premultiplied.
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// "FFB730" or "FFB73080".
    public static Colour FromHex(string hex)
    {
        uint value = uint.Parse(hex.AsSpan().TrimStart('#'), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        if (hex.TrimStart('#').Length == 6) value = value << 8 | 255;
        return new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    public Colour Fade(float alpha) => this with { A = A * alpha };

    public static Colour Mix(Colour from, Colour to, float part) => new(
        from.R + (to.R - from.R) * part, from.G + (to.G - from.G) * part,
        from.B + (to.B - from.B) * part, from.A + (to.A - from.A) * part);

    /// Colour by colour: how a tint within a tint looks.
    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// Premultiplied, as vertices carry it.
    public uint Pack() => Byte(R * A) | Byte(G * A) << 8 | Byte(B * A) << 16 | Byte(A) << 24;

    /// Adds light instead of covering.
    public uint PackGlow() => Pack() & 0xFFFFFF;

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
