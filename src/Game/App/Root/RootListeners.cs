/// Hears how the game's start goes.
public interface ITQRootV2InitDelegator
{
    /// From 0 to 1, with what to show beside it.
    void OnInitProgress(float ratio, string message);
    void OnInit();
    void OnComparedAppVersion();
    void OnInitAds();
}

/// Offers the ways to sign in.
public interface ITQRootV2SigningDelegator
{
    /// There is no account yet, or none that can be used.
    void OnSigning();
    void OnSigningError(int errorType, string errorMessage);
    /// The servers have said who they are, and may be others than were expected. It goes on once the player agrees to their terms.
    void OnMet(Action goOn);
}
