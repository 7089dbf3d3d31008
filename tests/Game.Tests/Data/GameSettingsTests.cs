namespace Game.Tests;

public class GameSettingsTests
{
    [Theory]
    [InlineData(TQServerStage.QA, "Ver.1.2.3 (Q)", "QA", false)]
    [InlineData(TQServerStage.LOCAL, "Ver.1.2.3 (L)", "LOCAL", false)]
    [InlineData(TQServerStage.DEV, "Ver.1.2.3 (D)", "DEV", false)]
    [InlineData(TQServerStage.PRODUCTION, "Ver.1.2.3", "PRD", true)]
    public void TheStageShowsInTheVersion(TQServerStage stage, string version, string folder, bool real)
    {
        var settings = new TQSettings { version = "1.2.3", serverStage = stage };
        Assert.Equal((version, folder, real), (settings.GetDisplayVersion(), settings.currentServerStage.ToResourcePath(), settings.isReal));
        settings.SetCurrentServerStage(TQServerStage.REVIEW);
        Assert.Equal(("Ver.1.2.3 (R)", "PRD", true), (settings.GetDisplayVersion(), settings.currentServerStage.ToResourcePath(), settings.isReal));
        Assert.Equal("1.2", settings.GetMultiLobbyId());
    }

    [Fact]
    public void OnlyTheServerSendsToReview() =>
        Assert.Throws<Exception>(() => new TQSettings { serverStage = TQServerStage.REVIEW }.currentServerStage);

    [Fact]
    public void LanguagesWithoutAnEntryShareOne()
    {
        var info = new TQSettingsSharedInfo
        {
            cs = [new() { language = TQLanguageType.AUTO, email = "all" }, new() { language = TQLanguageType.KO, email = "ko" }],
            tos = [new() { language = TQLanguageType.AUTO, termUrl = "all" }],
            communities = [new() { platform = CommunityPlatform.DISCORD, url = "off", isUse = false }, new() { platform = CommunityPlatform.DISCORD, url = "on" }]
        };
        Assert.Equal(("all", "ko"), (info.GetCSEmail(TQLanguageType.JA), info.GetCSEmail(TQLanguageType.KO)));
        Assert.Equal("all", info.GetTos(TQLanguageType.KO)!.termUrl);
        Assert.Equal(("on", ""), (info.GetCommunityURL(CommunityPlatform.DISCORD), info.GetCommunityURL(CommunityPlatform.TWITTER)));
    }

    /// As a prefab writes them.
    [Theory]
    [InlineData("DEV", true)]
    [InlineData("QA", false)]
    public void SwitchesOfDevelopersNeedTheirStage(string stage, bool expected)
    {
        using var scratch = new Scratch();
        scratch.Write("content/prefabs/settings.xml", $"""
            <thing><TQSettingsPack><settingsProduction serverStage="{stage}"><sharedInfo><cs language="KO" email="a@b"/></sharedInfo></settingsProduction></TQSettingsPack>
            <DevSwitches><switches _useGameDataLocal="1"/></DevSwitches></thing>
            """);
        Prefabs.Know(typeof(TQSettingsPack).Assembly);
        Prefabs.Know(typeof(DevSwitches).Assembly);
        using var app = scratch.Start();
        var place = app.Prefabs.Load("settings").Clone();
        var settings = TQSettingsPack.Instance.GetSettings();
        Assert.Equal("a@b", settings.sharedInfo.GetCSEmail(TQLanguageType.KO));
        var switches = place.Get<DevSwitches>()!.switches;
        switches.Init(settings);
        Assert.Equal((expected, false), (switches.useGameDataLocal, switches.useLanguageLocal));
    }
}

public sealed class DevSwitches : Component
{
    public TQRootDevConfigure switches = new();
}
