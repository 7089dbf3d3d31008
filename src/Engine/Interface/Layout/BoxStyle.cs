namespace Engine;

/// How a box arranges its children: over each other, in a row, a column, cells, or lines that are as full as they can be; or it has content of its own.
public enum Flow : byte { Stack, Row, Column, Grid, Wrap, Text, Picture }

/// Where spare room goes, or on which side children stand. Stretched: they take all of it.
public enum Align : byte { Stretch, Start, Center, End }

/// What puts a box where it is.
enum Hold : byte
{
    /// Its parent's flow.
    Flow,
    /// A point of the parent, from which X and Y move it.
    Hang,
    /// The parent's whole rectangle.
    Fill,
    /// Code, by a rectangle from the parent's upper left corner.
    Placed,
    /// Code, by anchors: parts of the parent's rectangle.
    Anchored
}

/// What a file or code asks of a box. Clones share it until one of them changes something.
sealed class BoxStyle
{
    internal static readonly BoxStyle Plain = new();

    internal Flow Flow;
    internal Hold Hold;
    internal Length Width, Height;
    internal float MinWidth, MinHeight, MaxWidth = Layout.Endless, MaxHeight = Layout.Endless;
    internal Padding Pad;
    internal float Gap, RowGap = float.NaN;
    internal Align Pack = Align.Start, Align;
    internal int Columns = 1;

    /// Of the object, where wide windows show it larger or smaller than others; else 0. What hangs and is as high as its content grows no
    /// further than its parent allows.
    internal float Scale;

    /// Right and down. Of a placed box the upper left corner, of others the way from where they hang.
    internal float X, Y;

    /// Parts of the parent, from the lower left. Where a box hangs, both are the same.
    internal Vector2 AnchorMin = new(0.5f, 0.5f), AnchorMax = new(0.5f, 0.5f);

    /// What an anchored box is larger than the room between its anchors.
    internal Vector2 Delta;

    internal bool IsContent => Flow is Flow.Text or Flow.Picture;

    /// The size does not depend on what is inside.
    internal bool IsFirm => Hold is Hold.Fill or Hold.Placed or Hold.Anchored || Width.Kind == LengthKind.Units && Height.Kind == LengthKind.Units;

    /// What holds instead in wide windows, if anything differs there.
    internal BoxStyle? Wide;

    internal BoxStyle Copy()
    {
        var copy = (BoxStyle)MemberwiseClone();
        copy.Wide = Wide?.Copy();
        return copy;
    }
}
