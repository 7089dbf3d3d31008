/// Bounces whenever a tower looks new: it was built or grew, a door was shut, somebody lay down in a bed.
public sealed class TowerBounce : Component
{
    /// How much wider and flatter it gets, and for how many seconds.
    public Vector3 strength = new(0.16f, -0.14f, 0);
    public float seconds = 0.4f;

    TowerObject tower = null!;
    Sprite? picture;
    int template = -1;

    protected override void Started() => tower = Object.Get<TowerObject>();

    protected override void Frame()
    {
        if (tower.battle == null || App.Host.Graphics == null) return;
        var now = tower.mainTowerimage?.Sprite;
        if (tower.templateID == template && now == picture) return;
        bool isFirst = template == -1 && tower.ownedPlayerID == tower.battle.neutralPlayerID;
        (template, picture) = (tower.templateID, now);
        if (isFirst || App.Tweens.IsChanging(Object)) return;
        App.Tweens.Punch(Object, strength, seconds, vibrato: 3);
    }
}
