using TQ.Addressable;

namespace TQ.RemoteResourceHelpers;

/// Who owns content that comes in bundles.
public interface ITQRemoteResourceHelperProvider_AssetBundle : ITQRemoteResourceHelperProvider
{
    List<EntityAssetBundleContentVersion> AssetBundleContentVersions { get; }

    /// Names the keys in the build's settings.
    string LOCAL_STORAGE_KEY { get; }
}

/// Brings bundles, one kind at a time.
public sealed class TQRemoteResourceHelper_AssetBundle(ITQRemoteResourceHelperProvider_AssetBundle provider)
    : TQRemoteResourceHelper<ITQRemoteResourceHelperProvider_AssetBundle>(provider, provider.LOCAL_STORAGE_KEY)
{
    /// The kind that was loaded last.
    string _assetBundleContent = "";

    public List<EntityAssetBundleContentVersion> assetBundleContentVersions => _infoProvider.AssetBundleContentVersions;

    string Platform => settings!.GetCurrentPlatform().ToString();

    /// None when the servers have no such bundle for this platform.
    public EntityAssetBundleContentVersion? FindBook(string contentType) =>
        assetBundleContentVersions.Find(entry => entry.contentType == contentType && entry.platform == Platform);

    public string GetPackagingFilePath(EntityAssetBundleContentVersion entry, bool withExtension) =>
        PackagingPath($"AssetBundleContents/{entry.platform}", entry.GetUrl(""), withExtension);

    /// Without content onLoaded is not called.
    public Steps Load(string contentType, Action<Bundle>? onLoaded)
    {
        if (_assetBundleContent != "" && _assetBundleContent != contentType) TQAssetBundleManager.Instance.Unload(_assetBundleContent);
        _assetBundleContent = contentType;
        if (FindBook(contentType) is { } entry)
            yield return Wait.For(BringBytes(contentType, entry.GetUrl(BaseUrl), entry.size, GetPackagingFilePath(entry, false), static body => body,
                (content, refuse) => Open(contentType, content, onLoaded, refuse)));
    }

    static Steps Open(string contentType, byte[] content, Action<Bundle>? onLoaded, Action refuse)
    {
        var bundles = TQAssetBundleManager.Instance;
        bool isBundle = false;
        bundles.Load(contentType, content, bundle =>
        {
            if (bundle == null) return;
            isBundle = true;
            try { onLoaded?.Invoke(bundle); }
            catch (Exception error)
            {
                Engine.Log.Error($"The bundle '{contentType}' cannot be used", error);
                refuse();
            }
        });
        while (!bundles.IsLoaded(contentType)) yield return Wait.Frame;
        if (isBundle) yield break;
        refuse();
        bundles.Unload(contentType);
    }
}
