using Morvale.Templates;

namespace TQ.Addressable;

/// Bundles by name. Who asks for one that is there, or on its way, gets that one, wherever he says that it comes from.
public sealed class TQAssetBundleManager : Singleton<TQAssetBundleManager>
{
    readonly Dictionary<string, TQAssetBundleLoader> loaders = [];

    TQAssetBundleManager() { }

    public void Load(string name, string url, Action<Bundle?>? callback) => Load(name, () => new TQAssetBundleLoaderURL(url), callback);

    public void Load(string name, byte[] content, Action<Bundle?>? callback) => Load(name, () => new TQAssetBundleLoaderMemory(content), callback);

    public bool IsLoaded(string name) => loaders.TryGetValue(name, out var loader) && loader.IsLoaded;

    public void Unload(string name)
    {
        if (loaders.Remove(name, out var loader)) loader.Unload();
    }

    void Load(string name, Func<TQAssetBundleLoader> make, Action<Bundle?>? callback)
    {
        if (!loaders.TryGetValue(name, out var loader)) loaders[name] = loader = make();
        loader.Load(callback);
    }
}
