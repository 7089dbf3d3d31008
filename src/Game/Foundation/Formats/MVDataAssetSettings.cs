namespace Morvale.DataAssets;

/// Tables that an author builds together. Only authoring tools read it.
public sealed class MVDataAssetBulkBuildPreset : IShared
{
    public MVDataAssetGoogleSheetInfoV4? googleSheetInfoV4;
    public List<MVDataAsset> dataAssets = [];
}

/// An online spreadsheet of tables. The author's own settings fill it: the game holds no key.
public sealed class MVDataAssetGoogleSheetInfo : IShared
{
    public string sheetID = "", sheetApiKey = "";
}

public sealed class MVDataAssetGoogleSheetInfoV4 : IShared
{
    public string credentialsJson = "", applicationName = "", sheetID = "";
}
