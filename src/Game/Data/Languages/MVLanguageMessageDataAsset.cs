namespace Morvale.Language;

public sealed class MVLanguageMessageJsonData
{
    public string langId = "", message = "";
}

/// The messages of one language that are built into the game.
public sealed class MVLanguageMessageDataAsset : MVDataAsset<MVLanguageMessageJsonData>
{
    /// None when it was not built.
    public static MVLanguageMessageDataAsset? Load(string path) =>
        LanguagePack.Load(path) is { } pack ? new() { datas = [.. LanguagePack.Read(pack)] } : null;
}
