using Morvale.Language;
using TQ.RemoteResourceHelpers;

/// The messages as the servers have them now.
public sealed class TQLanguageManager_Remote : TQLanguageManager
{
    readonly TQRemoteResourceHelper_LangPack resourceHelper = new();
    readonly Dictionary<string, string> messagePool = [];

    protected override Steps LoadLangPackProcess(TQLanguageType language)
    {
        currentLang = language;
        return resourceHelper.Load(language, OnLoaded);
    }

    protected override string GetMessageTemplate(string messageID) => messagePool.GetValueOrDefault(messageID, messageID);

    internal void OnLoaded(string pack)
    {
        messagePool.Clear();
        foreach (var row in LanguagePack.Read(pack)) messagePool[row.langId] = row.message;
    }
}
