/// Every scene has one. It is the last to be asked when the player wants to go back.
public class TQScene : Component
{
    /// Seconds after which a scene has drawn all that it needs.
    const float Settled = 10;

    /// The scene's interface, or none.
    public Canvas? mainCanvas;

    /// None without a root.
    protected TQPlayer? _owner => App.Only<TQRootV2>()?.player;

    protected override void Started()
    {
        var cameras = TQCameraManager.Instance;
        if (mainCanvas != null && cameras.SceneCamera is { } camera) mainCanvas.order = camera.order + 1;
        cameras.SetMode(mainCanvas != null ? TQCameraManager.Mode.SCENE : TQCameraManager.Mode.NONE);
        Run(FreePictures());
    }

    /// True when the scene took it.
    public virtual bool OnBackKey() => false;

    /// Those that only the last scene drew: the lobby's take 90 MB of the card.
    Steps FreePictures()
    {
        App.Atlases.Pages.Trim();
        yield return Wait.RealSeconds(Settled);
        App.Atlases.Pages.Trim();
    }
}
