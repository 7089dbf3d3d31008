using Morvale.Language;

namespace TQ.RemoteResourceHelpers;

/// Fetches the pack of a language, or else the English one. So far it knows only the embedded copies.
public sealed class TQRemoteResourceHelper_LangPack
{
    /// Without a pack onLoaded is not called.
    public Steps Load(TQLanguageType language, Action<string>? onLoaded)
    {
        if ((LanguagePack.Load(LanguagePack.PathOf(language)) ?? LanguagePack.Load(LanguagePack.PathOf(TQLanguageType.EN))) is { } pack)
            onLoaded?.Invoke(pack);
        yield break;
    }
}
