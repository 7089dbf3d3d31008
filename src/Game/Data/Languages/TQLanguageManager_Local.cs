using Morvale.Language;

/// The messages that are built into the game: they are there before it has reached any server.
public sealed class TQLanguageManager_Local : TQLanguageManager
{
    [Saved]
    public sealed class Info
    {
        public TQLanguageType language;
        public string dataAssetResourcePath = "";
    }

    /// All that were built, unless the scene lists some. English must be among them: it stands in for those that are not.
    public List<Info> languages = [];

    Dictionary<int, string>? messagePool;

    /// Of a message in the pool.
    public static int KeyOf(string messageID) => StableHash.Of(messageID);

    public override void Clear()
    {
        messagePool?.Clear();
        base.Clear();
    }

    protected override void Created()
    {
        if (languages.Count > 0) return;
        foreach (var language in TQLanguageTypeUtil.GetLangTypes())
            if (App.Assets.Has(LanguagePack.PathOf(language)))
                languages.Add(new() { language = language, dataAssetResourcePath = LanguagePack.PathOf(language) });
    }

    protected override Steps LoadLangPackProcess(TQLanguageType language)
    {
        currentLang = language;
        (messagePool ??= []).Clear();
        var asset = Find(language) ?? Find(TQLanguageType.EN);
        if (asset == null) Log.Error("The game was built without texts.");
        foreach (var row in asset?.GetDataArray() ?? []) messagePool[KeyOf(row.langId.Trim())] = row.message;
        yield break;
    }

    /// Texts in it are built into the game.
    public bool Has(TQLanguageType language) => languages.Exists(info => info.language == language);

    /// As it was built, or the id.
    internal string TemplateOf(string messageID) => messagePool?.GetValueOrDefault(KeyOf(messageID)) ?? messageID;

    protected override string GetMessageTemplate(string messageID) => TemplateOf(messageID);

    MVLanguageMessageDataAsset? Find(TQLanguageType language) =>
        languages.Find(info => info.language == language) is { } info ? MVLanguageMessageDataAsset.Load(info.dataAssetResourcePath) : null;
}
