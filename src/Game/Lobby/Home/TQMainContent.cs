/// A tab of the home layer. Every change of the menu shows one and hides all others, also those that were hidden.
public class TQMainContent : Component
{
    /// None without a root.
    protected TQPlayer? _owner => App.Only<TQRootV2>()?.player;

    public bool Active
    {
        set
        {
            if (value) Show();
            else Hide();
        }
    }

    public virtual void Show() => Object.Active = true;

    public virtual void Hide() => Object.Active = false;
}
