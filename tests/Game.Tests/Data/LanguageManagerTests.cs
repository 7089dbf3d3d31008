using System.Globalization;
using Morvale.Language;
using static TQLanguageType;

namespace Game.Tests;

public sealed class LanguageManagerTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly List<string> log = [];
    readonly App app;

    public LanguageManagerTests() => app = scratch.Start(log);

    public void Dispose()
    {
        app.Dispose();
        scratch.Dispose();
    }

    [Theory]
    [InlineData("{H2}Gold{/H} {P:0}", "<color=#FF7E00>Gold</color> 5")]
    [InlineData("{P:0}{P:1}{P:0}", "55")]
    [InlineData("{B}{P:0}{NL}{S7}{H15}", "<b>5\n※<color=#00FF0D>")]
    [InlineData("{B}{P:99999999999}{P:0}", "<b>{P:99999999999}{P:0}")]
    [InlineData("{H99}", "{H99}")]
    public void MarkupAndParametersAreFilledIn(string template, string expected) =>
        Assert.Equal(expected, scratch.Speak(app, (EN, "A," + template)).GetMessage("A", "5"));

    [Fact]
    public void WhatIsMissingShowsItself()
    {
        var fresh = new SceneObject("fresh").Add<TQLanguageManager_Local>();
        Assert.Equal("A", fresh.GetMessage("A", "5"));
        var manager = scratch.Speak(app, (EN, "A,{P:0}\nEMPTY,"));
        Assert.Equal(("B", "B[5,6]", "EMPTY"), (manager.GetMessage("B"), manager.GetMessage("B", "5", "6"), manager.GetMessage("EMPTY")));
        Assert.Equal(("{P:0}", "{B}", "{P:0}"), (manager.GetMessage("A"), manager.GetMessage("A", "{B}"), manager.GetMessage("A", [null!])));
        Assert.Equal(["a", "", "b"], TQLanguageManager.Division("a{D}{D}b"));
        Assert.Empty(TQLanguageManager.Division(""));
    }

    [Fact]
    public void APackIsReadLineByLine()
    {
        string pack = " ABC ,\"a, \"b\"\"\nX, \"x\"\r\nno entry\n\nQ,\"\nABC2,last\nABC2,wins";
        Assert.Equal(["ABC=a, \"b\"", "X= \"x\"", "ABC2=last", "ABC2=wins"], LanguagePack.Read(pack).Select(row => $"{row.langId}={row.message}"));
        Assert.Equal(["Error [Parse Error] line: no entry as 3", "Error [Parse Error] line:  as 4", "Error [Parse Error] line: Q,\" as 5"], log);
    }

    [Fact]
    public void EnglishStandsInForLanguagesThatAreMissingOrDamaged()
    {
        var manager = scratch.Speak(app, (EN, "YES,Yes"), (KO, "YES,네"));
        manager.Load(KO, null);
        Assert.Equal(("네", KO), (manager.GetMessage("YES"), manager.CurrentLang));
        manager.Load(JA, null);
        Assert.Equal(("Yes", JA), (manager.GetMessage("YES"), manager.CurrentLang));
        scratch.Write("content/texts/KO.bytes", [1, 2, 3]);
        manager.Load(KO, null);
        Assert.Equal("Yes", manager.GetMessage("YES"));
    }

    [Fact]
    public void AnotherLoadTakesTheFirstOnesPlace()
    {
        var manager = new SceneObject("slow").Add<SlowManager>();
        var heard = new List<string>();
        manager.OnChangeLanguage += () => heard.Add("changed");
        manager.Load(JA, () => heard.Add("first"));
        manager.Load(JA, () => heard.Add("second"));
        Assert.Equal("A", manager.GetMessage("A"));
        for (int i = 0; i < 4; i++) app.Frame(0.02);
        Assert.Equal("A in JA", manager.GetMessage("A"));
        manager.Load(JA, () => heard.Add("at once"));
        Assert.Equal(["changed", "second", "at once"], heard);
    }

    [Fact]
    public void RemoteMessagesTakeOverFromTheBuiltInOnes()
    {
        scratch.Speak(app, (EN, "YES,Old"));
        foreach (var (language, pack) in new[] { ("EN", "YES,Yes"), ("KO", "YES,네") })
            WriteCopy(language, pack);
        var text = new SceneObject("text").Add<Text>(one => one.key = "YES");
        var remote = TQRootV2.Instance.Object.Add<TQLanguageManager_Remote>();
        remote.Initialization(new(), new(), [new() { language = "KO", version = 3, extension = "txt" }, new() { language = "EN", version = 3, extension = "txt" }]);
        TQRootV2.Instance.languageManager = remote;
        Assert.Equal("YES", text.Value);
        remote.Load(KO, null);
        Assert.Equal("네", text.Value);
        remote.Load(JA, null);
        Assert.Equal("Yes", text.Value);
    }

    /// A house that has corrected one English line: Koreans keep their language, and nobody sees a bare key.
    [Fact]
    public void APackLeavesTheGameItsOtherTextsAndLanguages()
    {
        scratch.Speak(app, (EN, "YES,Old\nNO,No"), (KO, "YES,네"));
        WriteCopy("EN", "\uFEFFYES,Yes");
        var root = TQRootV2.Instance;
        var remote = root.Object.Add<TQLanguageManager_Remote>();
        remote.Local = root.languageManagerLocal;
        remote.Initialization(new(), new(), [new() { language = "EN", version = 3, extension = "txt" }]);
        remote.Load(KO, null);
        Assert.False(remote.HasContent);
        remote.Load(EN, null);
        Assert.Equal(("Yes", "No", "WHY"), (remote.GetMessage("YES"), remote.GetMessage("NO"), remote.GetMessage("WHY")));
    }

    [Fact]
    public void LanguagesHaveTheServersNumbersAndTheirOwnNames()
    {
        var before = CultureInfo.CurrentUICulture;
        try
        {
            CultureInfo.CurrentUICulture = new("de-AT");
            Assert.Equal((1, 6, 2), ((int)TQLanguageTypeUtil.ConvertToServerLangType(KO), (int)TQLanguageTypeUtil.ConvertToServerLangType(AUTO),
                (int)TQLanguageTypeUtil.ConvertToServerLangType((TQLanguageType)99)));
        }
        finally { CultureInfo.CurrentUICulture = before; }
        Assert.Equal(TQLanguageTypeUtil.GetLangTypes().Count, TQLanguageTypeUtil.GetLangTypes().Select(TQLanguageTypeUtil.GetLanguageName).Distinct().Count());
    }

    /// Of the third version, built into the game.
    void WriteCopy(string language, string pack) =>
        scratch.Write($"content/DEV/LangPacks/{StableHash.Of($"LangPack/{language}/{language}_3.txt")}.bytes", LanguagePack.Encrypt(pack));

    sealed class SlowManager : TQLanguageManager
    {
        protected override Steps LoadLangPackProcess(TQLanguageType language)
        {
            yield return Wait.Frame;
            yield return Wait.Frame;
        }

        protected override string GetMessageTemplate(string messageID) => $"{messageID} in {CurrentLang}";
    }
}
