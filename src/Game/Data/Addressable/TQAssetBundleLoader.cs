namespace TQ.Addressable;

/// Loads one bundle once, and hands it to all who ask for it, in their order. None for one that cannot be had.
public abstract class TQAssetBundleLoader
{
    public enum State { READY = 0, LOADING = 1, LOADED = 2 }

    readonly Queue<Action<Bundle?>?> _onCallbacks = [];
    State _currentState;
    Bundle? _result;

    public bool IsLoaded => _currentState == State.LOADED;

    public virtual void Load(Action<Bundle?>? callback)
    {
        if (IsLoaded)
        {
            callback?.Invoke(_result);
            return;
        }
        _onCallbacks.Enqueue(callback);
        if (_currentState == State.LOADING) return;
        _currentState = State.LOADING;
        Morvale.Utils.MVCoroutineUtil.StartCoroutine(Finish());
    }

    /// The bundle is gone for everybody who has it. A new loader brings it back.
    public void Unload()
    {
        _result?.Dispose();
        _result = null;
    }

    protected abstract Steps LoadProcess();

    protected abstract Bundle? GetResult();

    /// None for bytes that are no bundle.
    protected static Bundle? Open(byte[] content)
    {
        try { return new(content); }
        catch (InvalidDataException error)
        {
            Log.Warning($"This is no bundle: {error.Message}");
            return null;
        }
    }

    /// Whoever fails must not keep the others waiting.
    Steps Finish()
    {
        yield return Wait.For(LoadProcess());
        (_result, _currentState) = (GetResult(), State.LOADED);
        while (_onCallbacks.TryDequeue(out var callback))
            try { callback?.Invoke(_result); }
            catch (Exception error) { Log.Error("Whoever waited for a bundle failed", error); }
    }
}

/// From the bytes of its file.
public sealed class TQAssetBundleLoaderMemory(byte[] content) : TQAssetBundleLoader
{
    Bundle? _result;

    protected override Steps LoadProcess()
    {
        yield return Wait.Frame;
        _result = Open(content);
    }

    protected override Bundle? GetResult() => _result;
}

/// From the web.
public sealed class TQAssetBundleLoaderURL(string url) : TQAssetBundleLoader
{
    static readonly TimeSpan limit = TimeSpan.FromSeconds(60);

    Bundle? _result;

    protected override Steps LoadProcess()
    {
        using var request = WebRequest.Get(url, limit);
        yield return Wait.For(request);
        if (request.Succeeded) _result = Open(request.Body);
    }

    protected override Bundle? GetResult() => _result;
}
