/// One of the lobby's screens. The scene shows exactly one at a time.
public abstract class UILayer : Component
{
    /// None without a root.
    protected TQPlayer? _owner => App.Only<TQRootV2>()?.player;

    public virtual void SetActive(bool value) => Object.Active = value;

    /// True when the layer took it.
    public virtual bool OnBackKey() => false;

    public bool GetActive() => Object.Active;
}
