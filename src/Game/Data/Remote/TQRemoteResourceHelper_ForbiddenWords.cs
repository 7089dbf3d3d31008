namespace TQ.RemoteResourceHelpers;

/// Brings the list of forbidden words. So far it knows only the one that is built into the game.
public sealed class TQRemoteResourceHelper_ForbiddenWords(TQForbiddenWordsManager_Remote provider)
{
    const string Id = "ForbiddenWords";

    /// Without content onLoaded is not called.
    public Steps Load(Action<string>? onLoaded)
    {
        ulong size = provider.ForbiddenWordsVersion?.size ?? 0;
        provider.OnLoadStart(Id);
        string? list = App.Current.Assets.Load<string>(TQForbiddenWordsManager_Local.BuiltIn);
        provider.OnLoadProgress(Id, size, size);
        if (list != null) onLoaded?.Invoke(list);
        provider.OnLoadComplete(Id);
        yield break;
    }
}
