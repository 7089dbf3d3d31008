using System.Globalization;
using System.Security.Cryptography;
using Morvale.Enc;
using Morvale.IO;

namespace Game.Tests;

public class EncryptPrefsTests
{
    const string Phrases = """
        {"preferences.int":"abcdefghijklmnopqrstuvwx","preferences.float":"ABCDEFGHIJKLMNOPQRSTUVWX","preferences.text":"zyxwvutsrqponmlkjihgfedc"}
        """;

    /// Names and values made with openssl and a digest read as UTF-8.
    [Fact]
    public void TheStoredFormIsFixed()
    {
        using var scratch = new Scratch();
        scratch.Write("data/settings.json", Phrases);
        using var app = scratch.Start();
        EncryptPrefs.SetInt("MUTE_SFX", 1);
        EncryptPrefs.SetFloat("MUSIC_VOL", 0.5f);
        EncryptPrefs.SetString("KEY_TERM_VERSION", "KO");
        Assert.Equal("nMl7JzbSSRU=", app.Preferences.Get("\ufffd3\u001dh\u000fYtTEn\ufffd\ufffd\u0000\u00d3\ufffd"));
        Assert.Equal("B98IfcoHjCs=", app.Preferences.Get("zD\ufffd\ufffdV\ufffd{\ufffd*l(?dumP"));
        Assert.Equal("unt1lf+qgdQ=", app.Preferences.Get("}\ufffd^-2L\u000e\ufffd\u000b\u049a\ufffd\ufffd\u0006}\ufffd"));
    }

    [Fact]
    public void ValuesComeBackInTheNextRunAndInAnyLanguage()
    {
        using var scratch = new Scratch();
        var before = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new("de-DE");
            using (scratch.Start())
            {
                EncryptPrefs.SetFloat("f", 0.5f);
                EncryptPrefs.SetInt("i", int.MinValue);
                EncryptPrefs.SetLong("l", long.MaxValue);
                EncryptPrefs.SetString("s", "침대 \0");
                EncryptPrefs.SetByteArray("b", "é"u8.ToArray());
                EncryptPrefs.SetValue("word", "no number", EncryptPrefs.SaveType.INT);
            }
            CultureInfo.CurrentCulture = new("en-US");
            using var app = scratch.Start();
            Assert.Equal((0.5f, int.MinValue, long.MaxValue, "침대 \0"), (EncryptPrefs.GetFloat("f", 2), EncryptPrefs.GetInt("i", 2), EncryptPrefs.GetLong("l", 2), EncryptPrefs.GetString("s")));
            Assert.Equal("é"u8.ToArray(), EncryptPrefs.GetByteArray("b"));
            Assert.Equal((7, 7, null), (EncryptPrefs.GetInt("word", 7), EncryptPrefs.GetInt("none", 7), EncryptPrefs.GetString("none")));
            Assert.Throws<ArgumentNullException>(() => EncryptPrefs.GetByteArray("none"));
            Assert.Equal((true, true, false, false), (EncryptPrefs.HasKey("f"), EncryptPrefs.DeleteKey("f"), EncryptPrefs.DeleteKey("f"), EncryptPrefs.HasKey("f")));
        }
        finally { CultureInfo.CurrentCulture = before; }
    }

    [Fact]
    public void AValueOfAnotherTypeIsAnErrorAndTheGameStartsAllTheSame()
    {
        using var scratch = new Scratch();
        scratch.Write("data/settings.json", Phrases);
        var log = new List<string>();
        using var app = scratch.Start(log);
        MVLocalDataManager.SetTermVersion(3);
        MVLocalDataManager.SetLanguageType(TQLanguageType.KO);
        MVLocalDataManager.SaveMusicVolume(0.25f);
        Assert.Equal((3, TQLanguageType.KO, 0.25f), (MVLocalDataManager.GetTermVersion(), MVLocalDataManager.GetLanguageType(), MVLocalDataManager.LoadMusicVolume()));

        EncryptPrefs.SetInt("GAME_LANG", 1);
        EncryptPrefs.SetString("KEY_TERM_VERSION", "3");
        Assert.Throws<CryptographicException>(() => EncryptPrefs.GetString("GAME_LANG"));
        Assert.Throws<CryptographicException>(() => EncryptPrefs.GetInt("KEY_TERM_VERSION", 0));
        Assert.Equal((int.MinValue, TQLanguageTypeUtil.GetDefaultLang()), (MVLocalDataManager.GetTermVersion(), MVLocalDataManager.GetLanguageType()));
        Assert.Equal(2, log.Count(line => line.StartsWith("Error")));
        MVLocalDataManager.DeleteTermVersion();
        Assert.Equal(int.MinValue, MVLocalDataManager.GetTermVersion());
    }

    [Fact]
    public void LanguageChangesAreHeardAndUnknownOnesAreTheDevices()
    {
        using var app = new App { Logged = (_, _) => { } };
        var heard = new List<TQLanguageType>();
        MVLocalDataManager.onChangedLanguageType += heard.Add;
        MVLocalDataManager.SetLanguageType(TQLanguageType.JA);
        MVLocalDataManager.onChangedLanguageType -= heard.Add;
        MVLocalDataManager.SetLanguageType(TQLanguageType.FR);
        Assert.Equal([TQLanguageType.JA], heard);
        EncryptPrefs.SetString("GAME_LANG", "XX");
        Assert.Equal(TQLanguageTypeUtil.GetDefaultLang(), MVLocalDataManager.GetLanguageType());
    }

    [Theory]
    [InlineData("ko-KR", TQLanguageType.KO)]
    [InlineData("zh-TW", TQLanguageType.CT)]
    [InlineData("zh-Hant-HK", TQLanguageType.CT)]
    [InlineData("zh-CN", TQLanguageType.CS)]
    [InlineData("zh", TQLanguageType.EN)]
    [InlineData("pt-BR", TQLanguageType.PT)]
    [InlineData("sv-SE", TQLanguageType.EN)]
    [InlineData("", TQLanguageType.EN)]
    public void TheDevicesLanguageIsFound(string culture, TQLanguageType language) => Assert.Equal(language, TQLanguageTypeUtil.Of(new(culture)));
}
