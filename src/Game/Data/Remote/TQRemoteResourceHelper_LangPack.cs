using Morvale.Language;
using TQ.ServerApis.Responses.Entities;

namespace TQ.RemoteResourceHelpers;

/// Brings the pack of a language, or else the English one. So far it knows only the embedded copies.
public sealed class TQRemoteResourceHelper_LangPack(TQLanguageManager_Remote provider)
{
    /// None when the servers have no pack of that language.
    public EntityLangPackVersion? FindBook(TQLanguageType language) =>
        provider.LangPackVersions.Find(entry => entry.language == language.ToString());

    /// Without content onLoaded is not called.
    public Steps Load(TQLanguageType language, Action<string>? onLoaded)
    {
        var entry = FindBook(language) ?? FindBook(TQLanguageType.EN);
        string id = entry?.language ?? nameof(TQLanguageType.EN);
        provider.OnLoadStart(id);
        string? pack = LanguagePack.Load($"{LanguagePack.Folder}/{id}");
        provider.OnLoadProgress(id, entry?.size ?? 0, entry?.size ?? 0);
        if (pack != null) onLoaded?.Invoke(pack);
        provider.OnLoadComplete(id);
        yield break;
    }
}
