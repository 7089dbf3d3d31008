/// Shows whenever a tower looks new: it was built or grew, a door was shut, somebody lay down in a bed. It flashes white, ducks and
/// jumps up.
public sealed class TowerBounce : Component
{
    /// Width and height, one after the other, and for how many seconds each.
    static readonly (float Wide, float High, float Seconds)[] steps = [(1.14f, 0.72f, 0.08f), (0.92f, 1.14f, 0.1f), (1, 1, 0.1f)];

    /// Seconds in which nothing but its white shape is seen.
    const float Flash = 0.06f;

    TowerObject tower = null!;
    Sprite? picture;
    int template = -1;
    double white;
    List<Thing> flashing = [];

    protected override void Started() => tower = Object.Get<TowerObject>();

    protected override void Frame()
    {
        if (tower.battle == null || App.Host.Graphics == null) return;
        if (flashing.Count > 0 && App.Clock.Now >= white) Cover(Colour.Clear);
        var now = tower.mainTowerimage?.Sprite;
        if (tower.templateID == template && now == picture) return;
        bool isFirst = template == -1 && tower.ownedPlayerID == tower.battle.neutralPlayerID;
        (template, picture) = (tower.templateID, now);
        if (isFirst || App.Tweens.IsChanging(Object)) return;
        var (jump, rest) = (App.Tweens.Sequence(Object), Object.Scale);
        foreach (var (wide, high, seconds) in steps) jump.Append(App.Tweens.Scale(Object, new Vector3(rest.X * wide, rest.Y * high, rest.Z), seconds));
        flashing = Object.All<Thing>();
        white = App.Clock.Now + Flash;
        Cover(Colour.White);
    }

    void Cover(Colour colour)
    {
        foreach (var thing in flashing)
            if (thing.Layer == Layer.Things) thing.Flash = colour;
        if (colour == Colour.Clear) flashing = [];
    }
}
