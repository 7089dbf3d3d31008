using System.Globalization;

namespace Engine;

public enum LengthKind : byte { Content, Units, Part, Share }

/// One side of a box: units, a part of the room, a share of what is left, or as much as the content needs.
public readonly record struct Length(LengthKind Kind, float Value)
{
    public static readonly Length Content = new(LengthKind.Content, 0);

    /// 1 is all of the room.
    public static Length Part(float part) => new(LengthKind.Part, part);

    /// What the others leave is shared by weight.
    public static Length Share(float weight = 1) => new(LengthKind.Share, weight);

    public static implicit operator Length(float units) => new(LengthKind.Units, units);

    internal float Weight => Kind == LengthKind.Share ? Value : 0;

    /// The length where it does not depend on the content, else -1. A part of an endless room is none.
    internal float Of(float room) => Kind switch
    {
        LengthKind.Units => Value,
        LengthKind.Part when room < Layout.Endless / 2 => Value * room,
        _ => -1
    };

    /// "120", "50%", "*", "2*"; nothing means the content.
    public static bool TryParse(ReadOnlySpan<char> text, out Length length)
    {
        length = Content;
        if (text.IsEmpty) return true;
        if (text is "*") { length = Share(); return true; }
        char last = text[^1];
        if (!TryNumber(last is '*' or '%' ? text[..^1] : text, out float value)) return false;
        length = last switch { '*' => Share(value), '%' => Part(value / 100), _ => value };
        return true;
    }

    internal static bool TryNumber(ReadOnlySpan<char> text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);
}

/// Room between a box and its content, in units. Negative ones let the content stick out.
public readonly record struct Padding(float Top, float Right, float Bottom, float Left)
{
    internal float Wide => Left + Right;
    internal float High => Top + Bottom;

    /// One for all sides, two for upright and sideways, or four: top, right, bottom, left.
    public static bool TryParse(string text, out Padding padding)
    {
        padding = default;
        Span<Range> parts = stackalloc Range[5];
        Span<float> sides = stackalloc float[4];
        var all = text.AsSpan().Trim();
        int count = all.Split(parts, ' ', StringSplitOptions.RemoveEmptyEntries);
        if (count is not (1 or 2 or 4)) return false;
        for (int i = 0; i < count; i++)
            if (!Length.TryNumber(all[parts[i]], out sides[i])) return false;
        padding = count switch
        {
            1 => new(sides[0], sides[0], sides[0], sides[0]),
            2 => new(sides[0], sides[1], sides[0], sides[1]),
            _ => new(sides[0], sides[1], sides[2], sides[3])
        };
        return true;
    }
}
