using Morvale.Templates;

/// The application's root.
public sealed class TQRootV2 : MonoSingleton<TQRootV2>
{
    /// The game's tuning values, as the server sent them.
    public readonly TQConstManager constManager = new();

    public void Quit() => App.Quit();

    /// Opens the player's mail program.
    public void SendCSEmail() => Browser.Open("mailto:?subject=" + Uri.EscapeDataString("[Morvale] Please enter a title."));
}
