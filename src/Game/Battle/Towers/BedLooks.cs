/// Shows who sleeps in a bed.
public sealed class BedLooks : Component
{
    public Figure? sleeper;

    TowerObject bed = null!;
    int shown = -1;

    protected override void Started() => bed = Object.Get<TowerObject>();

    protected override void Frame()
    {
        int who = bed.uIProfile is { IsShown: true, OwnerDied: false } profile ? profile.GetProfileUnitID() : 0;
        if (who == shown) return;
        shown = who;
        sleeper?.Sprite = who == 0 ? null : bed.atlasManager?.GetSprite(CharacterDataManager.Instance.FindObject(who).prefabName);
        foreach (var part in bed.figures) part.Look = who == 0 ? "flat" : "full";
    }
}
