/// A door falls shut behind its new owner. Then it cracks for each quarter of its health that is gone. Both can be heard.
public sealed class DoorLooks : Component
{
    const int Cracks = 3;

    public SpriteLook? cracks;

    TowerObject door = null!;
    int shown, owner;

    protected override void Started()
    {
        door = Object.Get<TowerObject>();
        owner = door.ownedPlayerID;
        // They shake with it.
        if (door.mainTowerimage is { } picture) cracks?.Object.MoveUnder(picture.Object);
    }

    protected override void Frame()
    {
        if (owner != door.ownedPlayerID)
        {
            owner = door.ownedPlayerID;
            Sound();
        }
        int lost = door is { battle: not null, MaxHP: > 0 } ? Math.Clamp((int)((1 - door.HPRate) * (Cracks + 1)), 0, Cracks) : 0;
        if (lost == shown) return;
        if (lost > shown) Crack();
        shown = lost;
        cracks?.Sprite = lost == 0 ? null : door.atlasManager?.GetSprite($"door_crack:k={lost}");
    }

    /// The player feels his own.
    void Crack()
    {
        Sound();
        if (door.isPlayerObject) App.Only<TQVibrateManager>()?.Vibrate();
    }

    void Sound() => SoundManager.Instance?.PlayBattleSFX(door.towerTemplate.hitSFX, Object.WorldPosition);
}
