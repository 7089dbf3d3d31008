namespace Engine;

/// The player's hand, whatever it holds: a mouse, keys, a gamepad or nothing.
public sealed class Hand(App app)
{
    /// Seconds after which a hand rests: nothing that it began is still on its way.
    const double Rest = 30;

    /// Seconds that a player waits for what he asked for.
    const double Patience = 1.5;

    long? last;
    int acts;

    /// What the player has just done is being answered: whatever opens now is what he asked for.
    public bool Acts => acts > 0;

    /// It may be on its way to press something.
    public bool IsBusy => IsWithin(Rest);

    /// What opens now may well answer it, though somebody else had to be asked first.
    public bool Waits => IsWithin(Patience);

    /// It presses something in this frame, or steers.
    public bool PressesNow => app.Pointer.PressedNow || app.Keys.PressedNow || app.Keys.Direction != default;

    internal void Begin()
    {
        acts++;
        last = app.Clock.Frames;
    }

    internal void End() => acts--;

    bool IsWithin(double seconds) => app.Clock.Frames - last < seconds * app.Clock.Rate;
}
