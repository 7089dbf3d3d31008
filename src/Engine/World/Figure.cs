namespace Engine;

/// A drawing made of parts, moved by the ClipPlayer of its object or above it. All outlines are drawn before all fills, so one
/// line runs around the whole figure, however it bends.
public sealed class Figure : Thing
{
    /// The look of whoever turns away.
    const string Back = "back";

    [Saved] Sprite? sprite;
    [Saved] string parts = "", look = "open";

    [Saved] Colour rim = Colour.Clear;

    ClipPlayer? player;

    public Sprite? Sprite { get => sprite; set => sprite = value; }

    /// Only these, such as "head,face". All where it is empty.
    public string Parts { get => parts; set => parts = value; }

    /// The look of its face while no clip asks for another.
    public string Look { get => look; set => look = value; }

    /// Lightens its outline, also in the dark.
    public Colour Rim { get => rim; set => rim = value; }

    /// Shows us its back, whatever its clips say. A face without one cannot be seen then.
    public bool Turned { get; set; }

    protected override void Shown()
    {
        base.Shown();
        player = Object.FindAbove<ClipPlayer>();
    }

    /// Half as far again as it stands: clips throw it about.
    internal override bool IsIn(in Area seen, in Matrix3x2 place) => sprite != null && IsIn(seen, place, sprite.Reach * 1.5f);

    internal override float Substance => Alpha * PoseOf("all").Alpha;

    protected internal override void Draw(Pen pen)
    {
        if (sprite == null) return;
        var (body, all) = (PoseOf("all"), sprite.Parts);
        float unit = sprite.Size.Y / 100;
        var place = At(Vector2.Zero, body, unit) * Place(pen);
        Span<Piece> pieces = stackalloc Piece[all.Length];
        int count = 0;
        for (int i = 0; i < all.Length; i++)
        {
            if (parts.Length > 0 && !parts.Contains(all[i].Name)) continue;
            var pose = PoseOf(all[i].Name);
            if (all[i].Look.Length > 0 && all[i].Look != LookOf(all[i].Name, Turned ? Back : pose.Look ?? look)) continue;
            var (tint, extra) = Ink(pen, body.Alpha * pose.Alpha);
            uint line = Flash.A > 0 ? Ink(pen, body.Alpha * pose.Alpha, flashes: false).Tint : tint;
            pieces[count++] = new(i, At(all[i].Pivot, pose, unit) * place, tint, line, extra);
        }
        pieces = pieces[..count];
        // Its outline stays dark in a flash, or it would look like a ghost.
        bool flashes = Flash.A > 0;
        uint light = rim.Fade(Alpha * body.Alpha).Pack() & 0xFFFFFF;
        foreach (ref var piece in pieces)
        {
            if (flashes || light != 0) Draw(pen, all[piece.Part].Ink, piece with { Tint = piece.Line, Extra = piece.Extra & 0xFF000000 | light });
            else Draw(pen, all[piece.Part].Ink, piece);
        }
        foreach (ref var piece in pieces) Draw(pen, all[piece.Part].Fill, piece);
    }

    void Draw(Pen pen, in Patch patch, in Piece piece)
    {
        if (patch.IsEmpty) return;
        pen.Place = piece.Place;
        pen.Draw(sprite!.Page, patch, piece.Tint, piece.Extra);
    }

    Pose PoseOf(string part) => player?.PoseOf(part) ?? new();

    /// A drawing that lacks a look shows the first it has, but nobody has a face on his back.
    string? LookOf(string part, string wanted)
    {
        string? first = null;
        foreach (var one in sprite!.Parts)
        {
            if (one.Name != part) continue;
            if (one.Look == wanted) return wanted;
            first ??= one.Look;
        }
        return wanted == Back ? null : first;
    }

    /// Sizes and turns a part about its pivot, then moves it. Clips count in hundredths of the height, so they serve every body.
    static Matrix3x2 At(Vector2 pivot, in Pose pose, float unit)
    {
        var (sin, cos) = MathF.SinCos(pose.Angle * (MathF.PI / 180));
        float a = cos * pose.ScaleX, b = sin * pose.ScaleX, c = -sin * pose.ScaleY, d = cos * pose.ScaleY;
        return new(a, b, c, d, pivot.X + pose.X * unit - pivot.X * a - pivot.Y * c, pivot.Y + pose.Y * unit - pivot.X * b - pivot.Y * d);
    }

    readonly record struct Piece(int Part, Matrix3x2 Place, uint Tint, uint Line, uint Extra);
}
