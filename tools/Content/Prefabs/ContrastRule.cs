using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Group = Engine.Group;
using Match = System.Text.RegularExpressions.Match;

namespace Content;

/// Names texts that can hardly be told from the plate below them. An outline helps as much as a plate.
public sealed partial class ContrastRule(Func<Sprite, Colour> plateOf)
{
    /// To 1, as accessibility guidelines count it for large letters.
    const float Least = 3;

    /// Part of what lies below that still shines through something that counts as a plate.
    const float Thin = 0.05f;

    public string? Study(Engine.Box box)
    {
        if (box.Object.Own<Text>() is not { IsEmpty: false } text || IsShadow(text) || PlateBelow(box) is not { } plate) return null;
        foreach (var colour in Colours(text))
        {
            float contrast = MathF.Max(Contrast(colour, plate), text.ink is { } ink ? Contrast(colour, ink) : 0);
            if (contrast < Least) return $"'{text.Value}' in {Hex(colour)} on {Hex(plate)} has a contrast of only {contrast:0.0} to 1";
        }
        return null;
    }

    /// From 1 for the same colour to 21 for black on white.
    public static float Contrast(Colour a, Colour b)
    {
        float one = Light(a) + 0.05f, other = Light(b) + 0.05f;
        return MathF.Max(one, other) / MathF.Min(one, other);
    }

    /// The text's own, and those that it names itself.
    static IEnumerable<Colour> Colours(Text text)
    {
        string own = ColourTag().Replace(text.Value, "");
        if (own.Trim() != "") yield return text.grad is { } lower ? Colour.Mix(text.Colour, lower, 0.5f) : text.Colour;
        foreach (Match tag in ColourTag().Matches(text.Value)) yield return Colour.FromHex(tag.Groups[1].Value);
    }

    /// The same words stand beside it, a little higher.
    static bool IsShadow(Text text)
    {
        foreach (var other in text.Object.Parent?.Children ?? [])
            if (other != text.Object && other.Own<Text>() is { } above && above.Value == text.Value && above.Colour != text.Colour) return text.Colour.G < above.Colour.G;
        return false;
    }

    /// None where the text stands on a drawing, or on nothing.
    Colour? PlateBelow(Engine.Box box)
    {
        var at = Vector2.Transform(box.Corner + box.Size / 2, box.Object.World);
        var seen = Colour.Clear;
        for (var one = box.Object; one.Parent is { } parent; one = parent)
        {
            var children = parent.Children;
            int index = 0;
            while (children[index] != one) index++;
            while (--index >= 0)
                if (Cover(children[index], at, 1, ref seen) is { } isPlate) return isPlate ? seen : null;
            if (CoverBy(parent, at, 1, ref seen) is { } isOwnPlate) return isOwnPlate ? seen : null;
        }
        return null;
    }

    /// What was drawn last comes first. True: nothing shines through any more; false: a drawing lies there.
    bool? Cover(SceneObject one, Vector2 at, float alpha, ref Colour seen)
    {
        if (!one.Active) return null;
        alpha *= one.Own<Group>()?.Alpha ?? 1;
        for (int i = one.Children.Count - 1; i >= 0; i--)
            if (Cover(one.Children[i], at, alpha, ref seen) is { } found) return found;
        return CoverBy(one, at, alpha, ref seen);
    }

    bool? CoverBy(SceneObject one, Vector2 at, float alpha, ref Colour seen)
    {
        if (one.Box is not { } box || one.Own<Picture>() is not { Glow: false } picture || !box.Contains(at)) return null;
        if (picture.Sprite is { Slice: 0 } && !picture.Tiled) return false;
        var own = picture.Colour * (picture.Sprite is { } sprite ? plateOf(sprite) : Colour.White);
        if (picture.Corners is { } four) own *= Colour.Mix(Colour.Mix(four.UpperLeft, four.LowerLeft, 0.5f), Colour.Mix(four.UpperRight, four.LowerRight, 0.5f), 0.5f);
        float share = own.A * alpha * (1 - seen.A), whole = seen.A + share;
        if (whole > 0) seen = Colour.Mix(seen, own, share / whole) with { A = whole };
        return seen.A > 1 - Thin ? true : null;
    }

    static float Light(Colour colour) => 0.2126f * Linear(colour.R) + 0.7152f * Linear(colour.G) + 0.0722f * Linear(colour.B);

    static float Linear(float part) => part <= 0.04045f ? part / 12.92f : MathF.Pow((part + 0.055f) / 1.055f, 2.4f);

    static string Hex(Colour colour) => $"#{(int)(colour.R * 255 + .5f):X2}{(int)(colour.G * 255 + .5f):X2}{(int)(colour.B * 255 + .5f):X2}";

    [GeneratedRegex("<color=(#[A-Fa-f0-9]{6})>.*?(?:</color>|$)", RegexOptions.IgnoreCase | RegexOptions.Singleline)]
    private static partial Regex ColourTag();
}
