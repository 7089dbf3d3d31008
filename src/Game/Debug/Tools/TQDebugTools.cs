/// Marks the tools of developers. Once opened they stay until the end of the run.
public sealed class TQDebugTools : Component
{
    /// None until somebody opens them.
    public static TQDebugTools? Instance => App.Current.Only<TQDebugTools>();

    protected override void Created() => Object.KeepAcrossScenes();
}

/// Opens the tools. It is only seen where they exist and nobody has opened them.
public sealed class TQDebugToolButton : Component
{
    protected override void Started()
    {
        try { if (TQRootV2.Instance.IsActivableDebugTools()) return; }
        catch (Exception error) { Log.Warning($"Nobody knows whether there are debug tools: {error.Message}"); }
        Object.Destroy();
    }

    public void OnClick()
    {
        TQRootV2.Instance.ActiveDebugTools();
        Object.Destroy();
    }
}
