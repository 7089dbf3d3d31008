/// Every scene has one. It is the last to be asked when the player wants to go back.
public class TQScene : Component
{
    /// The scene's interface, or none.
    public Canvas? mainCanvas;

    /// None without a root.
    protected TQPlayer? _owner => App.Only<TQRootV2>()?.player;

    protected override void Started()
    {
        var cameras = TQCameraManager.Instance;
        if (mainCanvas != null && cameras.SceneCamera is { } camera) mainCanvas.order = camera.order + 1;
        cameras.SetMode(mainCanvas != null ? TQCameraManager.Mode.SCENE : TQCameraManager.Mode.NONE);
    }

    /// True when the scene took it.
    public virtual bool OnBackKey() => false;
}
