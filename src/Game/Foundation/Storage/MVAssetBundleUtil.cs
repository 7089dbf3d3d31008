namespace Morvale.IO;

/// Asset bundles from a folder or the web.
public static class MVAssetBundleUtil
{
    public enum MVAssetBundleRequestStatus { COMPLETE = 0, ERROR_NETWORK = 1, ERROR_RESOURCE = 2 }

    static readonly TimeSpan limit = TimeSpan.FromSeconds(60);

    public static Bundle? LoadBundleLocalFolder(string folder, string bundleName)
    {
        try
        {
            string path = Path.Combine(folder, bundleName);
            if (File.Exists(path)) return new(File.ReadAllBytes(path));
            Log.Info("assetBundle is null!");
        }
        catch (Exception error) { Log.Error("Failed to load AssetBundle!", error); }
        return null;
    }

    public static Steps LoadBundleWebServer(string basePath, string bundleName, Action<MVAssetBundleRequestStatus, Bundle?> callback)
    {
        using var request = WebRequest.Get($"{basePath.TrimEnd('/')}/{bundleName}", limit);
        yield return Wait.For(request);
        if (!request.Succeeded) callback(MVAssetBundleRequestStatus.ERROR_NETWORK, null);
        else if (Open(request.Body) is { } bundle) callback(MVAssetBundleRequestStatus.COMPLETE, bundle);
        else callback(MVAssetBundleRequestStatus.ERROR_RESOURCE, null);
    }

    static Bundle? Open(byte[] content)
    {
        try { return new(content); }
        catch (InvalidDataException) { return null; }
    }
}
