/// Sits on the roof, blinks, and turns to the nearest monster.
public sealed class RoofCat : Component
{
    /// Seconds from one blink to the next, and of a blink.
    const double Every = 3.7, Blinks = 0.16;

    SpriteLook look = null!;
    Sprite awake = null!, blinking = null!;

    protected override void Started()
    {
        look = Object.Get<SpriteLook>();
        (awake, blinking) = (look.Sprite!, App.Atlases.Find("roof_top:k=blink"));
    }

    protected override void Frame()
    {
        bool shuts = App.Clock.Now % Every < Blinks;
        if (shuts == (look.Sprite == blinking)) return;
        look.Sprite = shuts ? blinking : awake;
        // It never turns its head while somebody could see it.
        if (!shuts || Object.FindAbove<Battle>()?.Enemy is not { } night) return;
        var (nearest, left) = (float.MaxValue, look.Mirrored);
        foreach (var monster in night.unitManager.battleObjects.Values)
        {
            var way = monster.Object.WorldPosition - Object.WorldPosition;
            if (way.LengthSquared() < nearest) (nearest, left) = (way.LengthSquared(), way.X < 0);
        }
        look.Mirrored = left;
    }
}
