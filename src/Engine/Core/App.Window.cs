namespace Engine;

/// What the application asks of its window. Without one nothing comes of it.
public sealed partial class App
{
    /// Seconds that a vibration lasts.
    const double VibrationTime = 0.2;

    double vibratesUntil;

    /// The screen stays on though nobody touches anything.
    public bool KeepAwake { get; set; }

    /// Others play along, so the game goes on while its window is minimised. Else it stands still then.
    public bool GoesOnUnseen { get; set; }

    /// A click that brings the window to the front does nothing else: nobody aims it. Else it is a click like any other, as on a desktop's buttons.
    public bool IgnoresWakingClick { get; set; }

    /// Somebody asked for the end. The window closes after this frame.
    public bool Quits { get; private set; }

    /// A gamepad trembles, and so does the picture.
    public bool Vibrates => Clock.Real < vibratesUntil;

    public void Vibrate() => vibratesUntil = Clock.Real + VibrationTime;

    public void Quit() => Quits = true;
}
