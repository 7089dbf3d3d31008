namespace Engine;

/// What a component draws with: the batch, and what holds for the object being drawn.
public sealed class Pen(Batch batch, Atlases atlases)
{
    /// From the object's own units to the view's. Both have y up.
    public Matrix3x2 Place = Matrix3x2.Identity;

    /// Colour of everything around the object: groups, lights.
    public Colour Tint = Colour.White;

    /// What can be seen, in the view's units.
    public Area Seen = Area.Endless;

    /// Pixels of the window in one of the view's units.
    public float Pixels = 1;

    public Batch Batch => batch;
    public Atlases Atlases => atlases;

    /// A patch at its natural place, or stretched over a rectangle of the object's own units.
    public void Draw(int page, in Patch patch, uint tint, uint extra = 0) =>
        Draw(page, patch, patch.X, patch.Y, patch.Width, patch.Height, tint, extra);

    public void Draw(int page, in Patch patch, float left, float bottom, float width, float height, uint tint, uint extra = 0)
    {
        batch.Use(atlases.Pages[page]);
        Quad(left, bottom, width, height, patch.U0, patch.V0, patch.U1, patch.V1, tint, extra);
    }

    /// A rectangle of one colour. Every page has a white block in its upper left corner.
    public void Fill(float left, float bottom, float width, float height, uint tint)
    {
        if (batch.Count == 0) batch.Use(atlases.AnyPage);
        Quad(left, bottom, width, height, Atlases.White, Atlases.White, Atlases.White, Atlases.White, tint, 0);
    }

    public void Quad(float left, float bottom, float width, float height, float u0, float v0, float u1, float v1, uint tint, uint extra)
    {
        float x = left * Place.M11 + (bottom + height) * Place.M21 + Place.M31, y = left * Place.M12 + (bottom + height) * Place.M22 + Place.M32;
        batch.Quad(new(x, y), new(width * Place.M11, width * Place.M12), new(-height * Place.M21, -height * Place.M22),
            u0, v0, u1, v1, tint, extra);
    }
}
