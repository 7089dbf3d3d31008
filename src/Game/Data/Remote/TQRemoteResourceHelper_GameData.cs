using System.Globalization;
using System.Text;

namespace TQ.RemoteResourceHelpers;

/// How far the tables are, in bytes and books.
public sealed class TQRemoteResourceLoadingStatus
{
    public long totalVersion;
    public ulong totalSize;
    public int currentIndex;
    public ulong loadedSize;

    public void Reset() => (totalVersion, totalSize, currentIndex, loadedSize) = (0, 0, 0, 0);
}

/// Brings the tables as the servers have them now, one after the other.
public sealed class TQRemoteResourceHelper_GameData(TQGameDataManager_Remote provider) : TQRemoteResourceHelper<TQGameDataManager_Remote>(provider, "tables")
{
    readonly TQRemoteResourceLoadingStatus _bookLoadingStatus = new();

    /// The sum tells the game server which tables a request was made with.
    public long totalVersion => _bookLoadingStatus.totalVersion;
    public int currentIndex => _bookLoadingStatus.currentIndex;
    public List<EntityBookDataVersion> bookDataVersions => _infoProvider.BookDataVersions;

    public byte[] GetBookDataEncryptKey(string name, long version) => TQEncryptUtil.ConvertEncryptKey(version.ToString(CultureInfo.InvariantCulture) + name);

    public string GetPackagingFilePath(EntityBookDataVersion book, bool withExtension) => PackagingPath("BookDatas", book.GetUrl(""), withExtension);

    /// Ends at the first table for which nobody answers: each of the others would take as long to fail.
    public Steps Load()
    {
        _bookLoadingStatus.Reset();
        foreach (var book in bookDataVersions)
        {
            _bookLoadingStatus.totalVersion += book.version;
            _bookLoadingStatus.totalSize += book.size;
        }
        if (TQRootV2.Instance.devConfigure.useGameDataLocal) yield break;
        for (int i = 0; i < bookDataVersions.Count; i++)
        {
            _bookLoadingStatus.currentIndex = i;
            var book = bookDataVersions[i];
            yield return Wait.For(Bring(book.stringId, book.GetUrl(BaseUrl), book.size, GetPackagingFilePath(book, false),
                body => TQEncryptUtil.GetAesDecryptedString(Encoding.UTF8.GetString(body), GetBookDataEncryptKey(book.stringId, book.version)),
                (content, refuse) => _infoProvider.ParseBookContent(book, content, refuse)));
            if (IsMissing) yield break;
            _bookLoadingStatus.loadedSize += book.size;
        }
    }
}
