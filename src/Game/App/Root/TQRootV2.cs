using Morvale.Templates;

/// The application's root.
public sealed class TQRootV2 : MonoSingleton<TQRootV2>
{
    public void Quit() => App.Quit();

    /// Opens the player's mail program.
    public void SendCSEmail() => Browser.Open("mailto:?subject=" + Uri.EscapeDataString("[Morvale] Please enter a title."));
}
