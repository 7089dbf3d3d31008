/// How developers' scenes show things of the world.
static class TestStage
{
    /// The middle of the view, and half its height in tiles.
    internal static void Open(Vector2 middle, float size)
    {
        var cameras = TQCameraManager.Instance;
        cameras.SetMode(TQCameraManager.Mode.BATTLE);
        if (cameras.BattleCamera is not { } camera) return;
        (camera.Object.WorldPosition, camera.Size) = (new(middle, 0), size);
    }
}
