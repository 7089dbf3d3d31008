using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Morvale.Enc;
using Morvale.IO;
using Morvale.Utils;

namespace TQ.RemoteResourceHelpers;

/// Brings content that the servers replace: from what this account has on the device, from what is built into the game, or from
/// far away. T: who owns it. The kind names the keys in the build's settings.
public abstract class TQRemoteResourceHelper<T>(T infoProvider, string kind) where T : ITQRemoteResourceHelperProvider
{
    const int AccountDigits = 8;

    static readonly MVLocalDataManagerDataSetEncryptor encryptor = new();
    static readonly UTF8Encoding strict = new(false, throwOnInvalidBytes: true);

    byte[]? _embedAesKey;
    MVLocalDataStorage? _localDataStorage;

    public T _infoProvider { get; set; } = infoProvider;
    public TQSettings? settings => _infoProvider.Settings;
    public EntityCloudFrontAccessInfo? cloudFrontAccessInfo => _infoProvider.CloudFrontAccessInfo;

    /// Of the copies that are built in.
    public byte[] embedAesKey => _embedAesKey ??= Settings.EmbeddedKey(kind);

    /// Every account has its own.
    public MVLocalDataStorage localDataStorage => _localDataStorage ??= OpenStorage();

    /// Nobody answered for the last content. Another load may bring it.
    public bool IsMissing { get; private set; }

    /// Something came that this game cannot read.
    public bool IsRefused { get; private set; }

    protected string BaseUrl => cloudFrontAccessInfo?.baseUrl ?? "";

    /// Where a copy lies that is built into the game: by stage and kind, and named by where it is downloaded from.
    protected string PackagingPath(string folder, string url, bool withExtension) =>
        $"{settings!.currentServerStage.ToResourcePath()}/{folder}/{MVLocalDataManager.HashText(url)}{(withExtension ? ".bytes" : "")}";

    public void OnLoadStart(string id) => _infoProvider.OnLoadStart(id);
    public void OnLoadProgress(string id, ulong loadedSize, ulong totalSize) => _infoProvider.OnLoadProgress(id, loadedSize, totalSize);
    public void OnLoadComplete(string id) => _infoProvider.OnLoadComplete(id);
    public void Log(MVLogger.LogType logType, string message) => _infoProvider.Log(logType, message);
    public void Debug(string message) => _infoProvider.Debug(message);

    public void ClearStorage() => localDataStorage.ClearStorage();

    /// Hands the content on, and keeps it for the next time once it was taken. What nobody can read is neither handed on nor kept;
    /// the taker refuses by the action that it gets.
    protected Steps Bring(string id, string url, ulong size, string embeddedPath, Func<byte[], string> decode, Func<string, Action, Steps?> take) =>
        BringBytes(id, url, size, embeddedPath, body => Encoding.UTF8.GetBytes(decode(body)), (content, refuse) =>
        {
            try { return take(strict.GetString(content), refuse); }
            catch (DecoderFallbackException) // a kept copy was damaged
            {
                refuse();
                return null;
            }
        });

    protected Steps BringBytes(string id, string url, ulong size, string embeddedPath, Func<byte[], byte[]> decode, Func<byte[], Action, Steps?> take, bool isKeptWell = true)
    {
        string name = NameOf(url);
        IsMissing = false;
        OnLoadStart(id);
        Debug(url);
        byte[]? content = isKeptWell && localDataStorage.ExistsFile(name, MVFileManager.PathType.CACHE) ? localDataStorage.LoadFromStorage2(name) : null;
        bool isCached = content is { Length: > 0 };
        if (isCached) Debug("<b><color=#ff00ff>use from cached local storage</color></b>");
        else if ((content = Embedded(embeddedPath)) != null) Debug("<b><color=#ff00ff>use from Embed Resource</color></b>");
        else if (cloudFrontAccessInfo != null)
        {
            Debug("<b><color=#ff00ff>use from CloudFront</color></b>");
            byte[] body = [];
            yield return Wait.For(TQCloudFrontLoader.Load(cloudFrontAccessInfo, url, null, bytes => OnLoadProgress(id, bytes, size), got => body = got, Log, () => IsMissing = true));
            content = Decode(id, body, decode);
        }
        OnLoadProgress(id, size, size);
        if (content is { Length: > 0 })
        {
            bool isRefused = false;
            if (take(content, () => isRefused = true) is { } taking) yield return Wait.For(taking);
            if (isRefused)
            {
                localDataStorage.DeleteToStorage(name);
                if (isCached)
                {
                    yield return Wait.For(BringBytes(id, url, size, embeddedPath, decode, take, isKeptWell: false));
                    yield break;
                }
                IsRefused = true;
            }
            else if (!isCached) localDataStorage.SaveToStorage2(name, content);
        }
        OnLoadComplete(id);
    }

    /// Whoever fails to read it refuses it.
    protected static Func<string, Action, Steps?> HandTo(Action<string>? onLoaded) => (content, refuse) =>
    {
        try { onLoaded?.Invoke(content); }
        catch (Exception error)
        {
            Engine.Log.Error("What the servers sent cannot be used", error);
            refuse();
        }
        return null;
    };

    /// Under which it is kept. Servers on this device have another port with each start, and an account belongs to one of them.
    static string NameOf(string url) => Uri.TryCreate(url, UriKind.Absolute, out var place) && place.IsLoopback ? place.PathAndQuery : url;

    /// None when it is missing or cannot be read.
    byte[]? Embedded(string path)
    {
        if (App.Current.Assets.Bytes(path) is not { Length: > 0 } copy) return null;
        try { return encryptor.DecryptBytes(copy, embedAesKey); }
        catch (CryptographicException error)
        {
            Engine.Log.Error($"The embedded copy '{path}' cannot be read", error);
            return null;
        }
    }

    byte[]? Decode(string id, byte[] body, Func<byte[], byte[]> decode)
    {
        if (body.Length == 0)
        {
            Log(MVLogger.LogType.Warning, $"{id} could not be downloaded");
            return null;
        }
        try { return decode(body); }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            Log(MVLogger.LogType.Warning, $"{id} came damaged: {error.Message}");
            return null;
        }
    }

    MVLocalDataStorage OpenStorage()
    {
        long hash = Math.Abs((long)StableHash.Of(TQRootV2.Instance.accountManager.authInfo.accountId));
        string digits = hash.ToString(CultureInfo.InvariantCulture), account = digits[..Math.Min(AccountDigits, digits.Length)];
        return new($"{account}_{Settings.EmbeddedCode(kind)}", $"{_infoProvider.GetType().Name}_{account}_v2");
    }
}
