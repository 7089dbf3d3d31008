using System.Text;

namespace TQ.RemoteResourceHelpers;

/// Brings the list of forbidden words.
public sealed class TQRemoteResourceHelper_ForbiddenWords(TQForbiddenWordsManager_Remote provider) : TQRemoteResourceHelper<TQForbiddenWordsManager_Remote>(provider, "words")
{
    const string Id = "ForbiddenWords";

    public EntityForbiddenWordsVersion? forbiddenWordsVersion => _infoProvider.ForbiddenWordsVersion;

    public string GetPackagingFilePath(EntityForbiddenWordsVersion entry, bool withExtension) => PackagingPath(Id, entry.GetUrl(""), withExtension);

    /// Without content onLoaded is not called.
    public Steps Load(Action<string>? onLoaded)
    {
        if (forbiddenWordsVersion is { } entry)
            yield return Wait.For(Bring(Id, entry.GetUrl(BaseUrl), entry.size, GetPackagingFilePath(entry, false), Encoding.UTF8.GetString, HandTo(onLoaded)));
    }
}
