/// Stages how a night ends: the camera goes near, bars vanish, and the ward sinks into the dark or sees the sun rise.
public sealed class EndingLooks : Component
{
    /// What a defeat leaves of the lamps.
    const float LeastLamps = 0.12f;

    /// Part of the last minute's alarm that goes in each frame of a victory.
    const float CalmStep = 0.08f;

    public Colour dawn = Colour.FromHex("FFD2A0"), doom = Colour.FromHex("14143A");

    /// Seconds until the light is there, and until the camera is.
    public float dawnSeconds = 3.5f, doomSeconds = 1.2f, nearSeconds = 1.2f;

    /// Seconds between two blows of whoever woke the player.
    public float blowSeconds = 0.7f;

    /// How much larger everything gets.
    public float near = 1.4f;

    Battle battle = null!;
    WorldCamera? camera;
    Colour night;
    float passed, blow;

    /// Those of the stage, and how much of their light is left.
    readonly List<Light> lamps = [];
    float left = 1;

    protected override void Started() => battle = Object.Get<Battle>();

    protected override void Frame()
    {
        if (battle.battleProcess is not (BattleProcess.VictoryDirecting or BattleProcess.DefeatDirecting)) return;
        bool isWon = battle.IsWon;
        if (camera == null && !Begin()) return;
        passed += App.Clock.Delta;
        if (isWon) TQCameraManager.Instance.SetBattleVolumeWarning(0, CalmStep);
        else Haunt();
        camera!.Zoom = 1 + (near - 1) * Smooth(passed / nearSeconds);
        camera.Ambient = Colour.Mix(night, isWon ? dawn : doom, Smooth(passed / (isWon ? dawnSeconds : doomSeconds)));
    }

    protected override void Hidden()
    {
        if (camera.Exists) (camera!.Zoom, camera.Ambient) = (1, night);
        camera = null;
    }

    bool Begin()
    {
        camera = TQCameraManager.Instance?.BattleCamera;
        if (camera == null) return false;
        (night, passed, blow) = (camera.Ambient, 0, 0);
        foreach (var bar in Object.All<BattleObjectHPBar>())
        {
            bar.HideHPBar();
            bar.HideLevel();
        }
        foreach (var tower in Object.All<TowerObject>()) tower.OffUpgradeMark();
        foreach (var light in Object.All<Light>())
            if (light.Object.Parent == Object && light != battle.directingLight) lamps.Add(light);
        return true;
    }

    /// The lamps fail, and whoever woke the player strikes again and again.
    void Haunt()
    {
        float now = 1 - (1 - LeastLamps) * Smooth(passed / doomSeconds);
        foreach (var lamp in lamps) lamp.Intensity *= now / left;
        left = now;
        if (passed < blow) return;
        blow += blowSeconds;
        if (battle.GetMyPlayer()?.mainPlayerObject is { } own && battle.FindObject(own.lastAttackedId) is UnitObject monster) monster.GetAnimationController()?.Attack();
    }

    static float Smooth(float part)
    {
        part = Math.Clamp(part, 0, 1);
        return part * part * (3 - 2 * part);
    }
}
