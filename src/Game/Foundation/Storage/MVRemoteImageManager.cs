using Morvale.Templates;
using Morvale.Utils;

namespace Morvale.IO;

/// Pictures from the web as sprites. Each address is asked for once in a run at most, and not at all when an earlier run did.
public sealed partial class MVRemoteImageManager : Singleton<MVRemoteImageManager>
{
    readonly Dictionary<string, CachedData> pool = [];

    MVRemoteImageManager() { }

    /// The sprite is none when there is no such picture.
    public void LoadImage(string url, Action<string, Sprite?>? onComplete)
    {
        if (!pool.TryGetValue(url, out var data)) pool.Add(url, data = new(url));
        data.Load(onComplete);
    }

    public sealed class CachedData : MVLoadCompletePoolClient
    {
        const MVFileManager.PathType FILE_PATH_TYPE = MVFileManager.PathType.CACHE;
        static readonly string FILE_FOLDER = MVLocalDataManager.HashText("MVRemoteImageManager.CachedFiles");
        static readonly TimeSpan limit = TimeSpan.FromSeconds(30);

        readonly MVLoadCompletePool loadPool;
        readonly string url;
        Sprite? sprite;

        public CachedData(string url)
        {
            this.url = url;
            loadPool = new(this);
        }

        public void Load(Action<string, Sprite?>? callback) => loadPool.Enqueue(() => callback?.Invoke(url, sprite));

        public void LoadStart(Action onComplete) => MVCoroutineUtil.StartCoroutine(GetTexture(onComplete));

        public static string GetFilePath(string url) => FILE_FOLDER + "/" + MVLocalDataManager.HashText(url);

        public void WriteFile(byte[] bytes) => MVFileManager.Instance.WriteBytes(FILE_PATH_TYPE, GetFilePath(url), bytes);

        public byte[]? ReadFile()
        {
            if (!MVFileManager.Instance.ExistsFile(FILE_PATH_TYPE, GetFilePath(url))) return null;
            try { return MVFileManager.Instance.ReadBytes(FILE_PATH_TYPE, GetFilePath(url)); }
            catch (Exception) { return null; }
        }

        /// Pictures are read and packed on another thread: large ones would hold up the screen.
        Steps GetTexture(Action onComplete)
        {
            byte[]? file = ReadFile();
            var reading = Task.Run(() => RemotePicture.Decode(file));
            yield return reading;
            if (reading.Result == null)
            {
                using var request = WebRequest.Get(url, limit);
                yield return Wait.For(request);
                if (request.Succeeded) reading = Task.Run(() => RemotePicture.Decode(request.Body));
                yield return reading;
                if (reading.Result is { } loaded)
                {
                    var packing = Task.Run(loaded.Encode);
                    yield return packing;
                    Keep(packing.Result);
                }
            }
            sprite = reading.Result?.ToSprite(url);
            onComplete();
        }

        /// The picture is shown even where the disk is full. The file manager has logged why.
        void Keep(byte[] file)
        {
            try { WriteFile(file); }
            catch (Exception) { }
        }
    }
}
