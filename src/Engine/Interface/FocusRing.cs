namespace Engine;

/// A line around what keyboard or gamepad have chosen, and the tags that hang on it.
public sealed class FocusRing : Looks
{
    public Colour colour = Colour.White, edge = Colour.Black;

    /// Units: its width, its distance from what it surrounds, and its corners.
    public float line = 5, apart = 5, radius = 20;

    protected internal override void Draw(Pen pen)
    {
        if (App.Focus.At is not { Box: { } box } one || Canvas.PlaceOf(one) is not { } place) return;
        pen.Place = place;
        var area = Area.Of(box);
        foreach (var child in one.ChildList)
            if (child is { Active: true, Box: { } tag } && tag.Size.Y < box.Size.Y / 2) area = area.With(Area.Of(tag).In(child.Local));
        area = area.Grown(apart + line, apart + line);
        Picture.DrawLine(pen, area.Grown(2, 2), radius + 2, line + 4, edge);
        Picture.DrawLine(pen, area, radius, line, colour);
    }
}
