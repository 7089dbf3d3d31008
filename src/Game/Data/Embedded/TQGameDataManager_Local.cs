using System.Diagnostics;
using Morvale.Json;
using Morvale.Utils;

/// Fills the tables from the books that are built into the game, before it has reached any server.
public sealed partial class TQGameDataManager_Local : Component
{
    /// Of one frame, in milliseconds: then the screen is drawn again.
    const int Turn = 10;

    bool _isInit;

    public void LoadData(Action? onComplete)
    {
        if (_isInit) onComplete?.Invoke();
        else Run(LoadDataProcess(onComplete));
    }

    Steps LoadDataProcess(Action? onComplete)
    {
        var watch = Stopwatch.StartNew();
        foreach (var table in Tables())
        {
            yield return Wait.For(table);
            if (watch.ElapsedMilliseconds < Turn) continue;
            yield return Wait.Frame;
            watch.Restart();
        }
        _isInit = true;
        onComplete?.Invoke();
    }

    /// Sync: the steps do not wait for the table, which goes on filling on its own.
    internal Steps LoadAssetData<D>(MVDataAsset<D>? dataAsset, Func<D[], Steps> setDataDelegator, bool isSync)
    {
        if (dataAsset?.GetDataArray() is not { } rows) yield break;
        var fill = setDataDelegator(rows);
        if (isSync) MVCoroutineUtil.StartCoroutine(fill);
        else yield return Wait.For(fill);
        dataAsset.Clear();
    }

    /// The asset that the scene gave, or else the one that was built. The field is empty afterwards.
    T? Take<T>(ref T? field) where T : MVDataAsset, new()
    {
        var given = field;
        field = null;
        if (given != null) return given;
        var asset = new T();
        if (EmbeddedBooks.Read(asset.key) is not { } rows) return null;
        asset.Build(rows, JsonHelper.ParseType.JSON, JsonHelper.FieldNamingPolicy.NONE);
        return asset;
    }

    /// A failure ends the table's steps, and the log names the table. The others are filled all the same.
    Steps Set<T, J>(CoreDataManager<T, J> table, J[] rows) where T : CoreDataManager<T, J>, new()
    {
        table.Object.MoveUnder(Object);
        yield return Wait.For(table.Initialization(rows));
    }
}
