namespace Engine;

public sealed partial class App
{
    /// Somebody wants to go back: Escape, or a gamepad's B. Handlers are asked in the order of their arrival, until one
    /// answers true: it took it.
    public event Func<bool>? Back;

    /// True when a handler took it.
    public bool GoBack()
    {
        foreach (var handler in Back?.GetInvocationList() ?? [])
            try { if (((Func<bool>)handler)()) return true; }
            catch (Exception error) { Log.Error("A handler of the back key failed", error); }
        return false;
    }
}
