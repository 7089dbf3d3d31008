using Morvale.Debugging;
using Morvale.Language;

namespace Game.Tests;

/// A game that speaks a few words.
static class Packs
{
    /// English is in force. The others have one pack each, of lines such as "YES,네".
    public static TQLanguageManager Speak(this Scratch scratch, App app, params (TQLanguageType Language, string Pack)[] packs)
    {
        foreach (var (language, pack) in packs) scratch.Write($"content/{LanguagePack.PathOf(language)}.bytes", LanguagePack.Encrypt(pack));
        QuickStart.Run(app, TQLanguageType.EN);
        app.Frame(0.02);
        return TQRootV2.Instance.languageManager!;
    }
}
