namespace Engine;

/// Who gets how much of a row or column.
static partial class Layout
{
    /// Widths first to those that know theirs, then what is left by weight.
    static void ShareRow(Box box, float width, float gaps, float height)
    {
        float left = width - gaps;
        bool endless = width > Endless / 2;
        foreach (var child in box.Object.ChildList)
        {
            if (child.Box is not { Counts: true } kid || kid.Style.Width.Weight > 0) continue;
            kid.Ask = Measure(kid, kid.Style.Width.Kind == LengthKind.Part ? width : MathF.Max(0, left), height);
            left -= kid.Ask.X;
        }
        if (!endless) Distribute(box, left, upright: false);
        foreach (var child in box.Object.ChildList)
        {
            if (child.Box is not { Counts: true } kid || kid.Style.Width.Weight == 0) continue;
            if (endless) kid.Ask = Measure(kid, Endless, height);
            else kid.Ask.Y = Measure(kid, kid.Ask.X, height).Y;
        }
    }

    /// Shares a length by weight. Who reaches a limit keeps to it, and the others share the rest. Gives what nobody took.
    static float Distribute(Box box, float left, bool upright)
    {
        float weights = 0;
        foreach (var child in box.Object.ChildList)
        {
            if (child.Box is not { Counts: true } kid) continue;
            float weight = Weight(kid, upright);
            kid.IsFrozen = weight == 0;
            weights += weight;
        }
        while (weights > 0)
        {
            float unit = MathF.Max(0, left) / weights;
            bool limited = false;
            foreach (var child in box.Object.ChildList)
            {
                if (child.Box is not { Counts: true, IsFrozen: false } kid) continue;
                float weight = Weight(kid, upright), share = unit * weight;
                float gets = upright ? Within(share, kid.Style.MinHeight, kid.Style.MaxHeight) : Within(share, kid.Style.MinWidth, kid.Style.MaxWidth);
                if (upright) kid.Ask.Y = gets; else kid.Ask.X = gets;
                if (gets == share) continue;
                (kid.IsFrozen, limited) = (true, true);
                left -= gets;
                weights -= weight;
            }
            if (!limited) return 0;
        }
        return left;
    }

    /// Notes which children take part in the flow, and how many.
    static int Count(Box box)
    {
        int count = 0;
        foreach (var child in box.Object.ChildList)
            if (child.Box is { } kid && (kid.Counts = kid.Style.Hold == Hold.Flow && IsThere(kid))) count++;
        return count;
    }

    static int Counted(Box box)
    {
        int count = 0;
        foreach (var child in box.Object.ChildList)
            if (child.Box is { Counts: true }) count++;
        return count;
    }

    /// Fits a picture's natural size to the side that is fixed.
    static Vector2 FitPicture(Vector2 natural, float width, float height, bool wide, bool high)
    {
        if (natural.X <= 0 || natural.Y <= 0 || wide == high) return natural;
        return wide ? new(width, natural.Y * width / natural.X) : new(natural.X * height / natural.Y, height);
    }

    static float Weight(Box box, bool upright) => upright ? box.Style.Height.Weight : box.Style.Width.Weight;

    /// How far content moves within spare room. Without any it starts at the beginning, unless it is centred.
    static float Spare(Align align, float spare) => align switch { Align.Center => spare / 2, Align.End => spare, _ => 0 };

    static float Within(float value, float least, float most) => MathF.Max(least, MathF.Min(value, most));
}
