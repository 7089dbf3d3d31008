namespace TQ.RemoteResourceHelpers;

/// Fetches the list of forbidden words. So far it knows only the one that is built into the game.
public sealed class TQRemoteResourceHelper_ForbiddenWords
{
    /// Without a list onLoaded is not called.
    public Steps Load(Action<string>? onLoaded)
    {
        if (App.Current.Assets.Load<string>("words/forbidden") is { } list) onLoaded?.Invoke(list);
        yield break;
    }
}
