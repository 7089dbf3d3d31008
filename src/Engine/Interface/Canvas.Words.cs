namespace Engine;

/// Something that can be read, or pressed, and where its letters stand in the window, or all of the button, in pixels.
public readonly record struct Word(SceneObject One, Area Place, bool IsButton = false);

/// Where something can be read or pressed: for what must not lie over it.
public sealed partial class Canvas
{
    /// From here on a picture hides what lies below.
    const float Opaque = 0.7f;

    /// An object's rectangle in window pixels.
    public static Area AreaOf(SceneObject one)
    {
        Layout.Settle(one.App);
        return one.Box is { } box && PlaceOf(one) is { } place ? Area.Of(box).In(place) : default;
    }

    /// Adds what can be read or pressed in a part of the window, in pixels. What lets all touches through only passes over the screen: it does not count.
    public static void FindWords(App app, Area near, List<Word> found)
    {
        Layout.Settle(app);
        int first = found.Count;
        foreach (var canvas in app.All<Canvas>())
            if (canvas is { Outer: null, Enabled: true }) Read(canvas.Object, Outermost(canvas.Object, atRest: true), near, found);
        for (int i = found.Count - 1; i >= first; i--)
            if (IsHidden(app, found[i])) found.RemoveAt(i);
    }

    static void Read(SceneObject one, Around around, Area near, List<Word> found)
    {
        Inside(one, ref around, out _);
        if (around.Through || around.Tint.A <= 0 || around.Clip.Width <= 0 || around.Clip.Height <= 0) return;
        foreach (var component in one.ComponentList)
        {
            if (component.Gone || !component.Enabled) continue;
            bool isButton = (component.Kind.Hooks & Hook.Clicked) != 0;
            var place = isButton && one.Box is { } box ? Area.Of(box) : component is Lettering letters ? letters.Ink : default;
            var seen = place.In(around.Place).Within(around.Clip);
            if (seen is { Width: > 1, Height: > 1 } && seen.Within(near) is { Width: > 0, Height: > 0 }) found.Add(new(one, seen, isButton));
        }
        foreach (var child in one.ChildList)
        {
            if (!child.ActiveInTree) continue;
            var inside = around;
            inside.Place = child.Local * around.Place;
            Read(child, inside, near, found);
        }
    }

    static bool IsHidden(App app, in Word word)
    {
        foreach (var over in app.Pointer.AllAt(word.Place.Centre))
        {
            if (ScreenCheck.IsInside(word.One, over) || ScreenCheck.IsInside(over, word.One)) return false;
            if (over.Own<Picture>() is { Enabled: true, Colour.A: > Opaque }) return true;
        }
        return false;
    }
}
