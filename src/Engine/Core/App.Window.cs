namespace Engine;

/// What the application asks of its window. Without one nothing comes of it.
public sealed partial class App
{
    /// The screen stays on though nobody touches anything.
    public bool KeepAwake { get; set; }

    /// Somebody asked for the end. The window closes after this frame.
    public bool Quits { get; private set; }

    public void Quit() => Quits = true;
}
