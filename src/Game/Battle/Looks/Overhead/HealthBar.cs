/// A bar in the ward. There are hundreds of them, so it draws itself with few quads and without objects for its parts.
public sealed class HealthBar : Looks
{
    /// Below which part of the health it is time to do something.
    public const float Weak = 0.35f;

    public Sprite back, gauge;

    /// Takes the gauge's place when little is left. None: it keeps its colour.
    public Sprite? weakGauge;

    /// Units, around the object.
    public Vector2 size;

    /// Units between the edge and the gauge.
    public float rim = 2.5f;

    /// From 0 to 1.
    [NotSaved] public float amount = 1, alpha = 1;

    protected override void Draw(Pen pen)
    {
        uint tint = pen.Tint.Fade(alpha).Pack();
        float left = -size.X / 2, bottom = -size.Y / 2;
        Draw(pen, back, left, bottom, size.X, size.Y, tint);
        if (amount > 0) Draw(pen, amount < Weak && weakGauge is { } weak ? weak : gauge, left + rim, bottom + rim, (size.X - 2 * rim) * MathF.Min(amount, 1), size.Y - 2 * rim, tint);
    }

    /// Its round ends keep their shape until it is too short for them.
    static void Draw(Pen pen, Sprite sprite, float left, float bottom, float width, float height, uint tint)
    {
        var patch = sprite.Whole;
        pen.Batch.Use(pen.Atlases.Pages[sprite.Page]);
        float end = MathF.Min(sprite.Slice * height / patch.Height, width / 2), u = (patch.U1 - patch.U0) * sprite.Slice / patch.Width, middle = (patch.U0 + patch.U1) / 2;
        pen.Quad(left, bottom, end, height, patch.U0, patch.V0, patch.U0 + u, patch.V1, tint, 0);
        pen.Quad(left + end, bottom, width - 2 * end, height, middle, patch.V0, middle, patch.V1, tint, 0);
        pen.Quad(left + width - end, bottom, end, height, patch.U1 - u, patch.V0, patch.U1, patch.V1, tint, 0);
    }
}
