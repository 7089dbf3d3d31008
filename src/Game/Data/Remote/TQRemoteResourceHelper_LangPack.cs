using System.Text;

namespace TQ.RemoteResourceHelpers;

/// Brings the pack of a language, or else the English one, unless the game itself speaks that language.
public sealed class TQRemoteResourceHelper_LangPack(TQLanguageManager_Remote provider) : TQRemoteResourceHelper<TQLanguageManager_Remote>(provider, "languages")
{
    public List<EntityLangPackVersion> langPackVersions => _infoProvider.LangPackVersions;

    /// None when the servers have no pack of that language.
    public EntityLangPackVersion? FindBook(TQLanguageType language) => langPackVersions.Find(entry => entry.language == language.ToString());

    public string GetPackagingFilePath(EntityLangPackVersion entry, bool withExtension) => PackagingPath("LangPacks", entry.GetUrl(""), withExtension);

    /// Without content onLoaded is not called.
    public Steps Load(TQLanguageType language, Action<string>? onLoaded)
    {
        if ((FindBook(language) ?? (_infoProvider.Local?.Has(language) == true ? null : FindBook(TQLanguageType.EN))) is { } entry)
            yield return Wait.For(Bring(entry.language, entry.GetUrl(BaseUrl), entry.size, GetPackagingFilePath(entry, false), Encoding.UTF8.GetString, HandTo(onLoaded)));
    }
}
