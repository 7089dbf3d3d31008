using ZP.Game.Common;

namespace Morvale.Debugging;

/// The mouse drags the ward and the wheel zooms it, both through the battle's camera.
public sealed class GalleryScene : TQScene
{
    /// Part of its size by which the view shrinks with each notch, and its limits in tiles.
    const float Notch = 0.12f, Closest = 4, Farthest = 12;

    public GalleryWard ward;
    public SceneObject start;

    Camera2DInput view = null!;

    protected override void Started()
    {
        base.Started();
        var cameras = TQCameraManager.Instance;
        cameras.SetMode(TQCameraManager.Mode.BATTLE);
        App.Clock.Rate = 60; // the sheets over the ward scroll as in the lobby
        view = cameras.BattleCamera!.Object.Get<Camera2DInput>();
        var (board, size) = (ward.Tiles.LocalBounds, ward.Tiles.Bounds);
        view.Initialization(new(board.Centre, 0), (size.Width, size.Height));
        view.SetPlayerTransform(start);
        view.SetPlayerTransform(null);
    }

    protected override void Frame()
    {
        float notches = App.Pointer.Turned;
        if (notches == 0) return;
        float size = Math.Clamp(view.controller.GameCamera.Size * MathF.Pow(1 - Notch, notches), Closest, Farthest);
        if (MathF.Abs(size - view.OriginCameraSize) < Notch * size / 2) view.SetZoomIn();
        else view.SetZoomOut(size);
    }
}
