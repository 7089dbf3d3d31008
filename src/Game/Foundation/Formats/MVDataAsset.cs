using System.Reflection;
using Morvale.Json;

namespace Morvale.DataAssets;

public enum SourceType { TEXT = 0, TEXT_ASSET = 1, G_SHEET = 2, G_SHEET_V4 = 3 }

public enum CellDetectMode { MANUAL = 0, AUTO = 1 }

/// The rows of a data table that is built into the game, and where its author keeps them.
public abstract class MVDataAsset : IShared
{
    /// The id of the table's book.
    public string key = "";
    public SourceType sourceType;
    public string googleSheet = "";
    public CellDetectMode googleSheetCellDetectMode;
    public string googleSheetStartCell = "", googleSheetEndCell = "";

    public abstract void Build(string source, JsonHelper.ParseType parseType, JsonHelper.FieldNamingPolicy fieldNamingPolicy);

    public abstract void Clear();
}

public abstract class MVDataAsset<T> : MVDataAsset
{
    public T[]? datas;

    protected MVDataAsset() => key = typeof(T).GetCustomAttribute<BookAttribute>()?.Id ?? "";

    public T[]? GetDataArray() => datas;

    public override void Build(string source, JsonHelper.ParseType parseType, JsonHelper.FieldNamingPolicy fieldNamingPolicy) =>
        datas = JsonHelper.FromJson<T>(source, parseType, fieldNamingPolicy);

    public void Build(T[] array) => datas = array;

    public override void Clear() => datas = null;
}
