using Morvale.UI;
using ZP.Game.Common;
using TQ.ServerApis.Responses.Game;
using static Morvale.UI.MVToggle.ToggleState;

namespace Game.Tests.Lobby.Desk;

public sealed class SettingsTests : DeskStage, IDisposable
{
    static TQAccountPrivacyInfo Privacy => Root.accountManager.privacy;

    public SettingsTests() : base(Directory.CreateTempSubdirectory("morvale-").FullName)
    {
        Root.langType = TQLanguageType.EN;
        Root.settings.SetCurrentServerStage(TQServerStage.DEV);
        Root.notificationManager = new SceneObject("notices").Add<TQNotificationManager>(static one => one.service = new Desktop());
    }

    void IDisposable.Dispose()
    {
        string data = App.Host.Data;
        Dispose();
        Directory.Delete(data, recursive: true);
    }

    /// Shows notices.
    sealed class Desktop : INotificationService
    {
        public bool IsAvailable => true;
        public IPending RequestPermission() => new NoNotifications();
        public void RegisterChannel(string id, string name, string description) { }
        public int Send(string channel, string title, string text, DateTime localTime) => 1;
        public void Cancel(int id) { }
        public void CancelAll() { }
    }

    [Fact]
    public void WithoutNoticesNobodyIsAskedForThem()
    {
        Root.notificationManager!.service = new NoNotifications();
        var popup = Open<PopupConfigure>(static one => one.Show());
        Assert.Equal((false, false), (popup.containerPush.Active, popup.containerPushMarketing.Active));
    }

    static void Agree(int push, int marketing, int night) =>
        (Privacy.pushConsent, Privacy.marketingConsent, Privacy.pushNightTimeConsent) = ((EntityPrivacy.Status)push, (EntityPrivacy.Status)marketing, (EntityPrivacy.Status)night);

    [Fact]
    public void SwitchesAreHeardAtOnce()
    {
        var popup = Open<PopupConfigure>(static one => one.Show());
        Assert.Equal((SELECTED, SELECTED), (popup.toggleBgm.State, popup.toggleSfx.State));
        Click(popup.toggleBgm.Object);
        Assert.Equal((NORMAL, true, false), (popup.toggleBgm.State, SoundManager.Instance!.MuteBGM, SoundManager.Instance.MuteSFX));
    }

    /// Also where the game is killed a moment later.
    [Fact]
    public void WhatWasSwitchedHoldsFromTheNextStartOn()
    {
        var popup = Open<PopupConfigure>(static one => one.Show());
        Click(popup.toggleBgm.Object);
        popup.OnClose();
        using var next = new App(new Host { Data = App.Host.Data });
        using var turn = next.Use();
        Assert.Equal(1, Morvale.Enc.EncryptPrefs.GetInt("MUTE_BGM", 0));
    }

    /// A switch is several buttons in one place: keys press the one that is seen.
    [Fact]
    public void KeysSwitchTheSameThingBackAgain()
    {
        var popup = Open<PopupConfigure>(static one => one.Show());
        hub.Screen.Wait(0.5);
        var (app, states) = (popup.App, new List<MVToggle.ToggleState>());
        for (int i = 0; i < 40 && app.Focus.At?.FindAbove<MVToggle>() != popup.toggleBgm; i++) Tap(Key.Tab);
        for (int i = 0; i < 3; i++)
        {
            Tap(Key.Enter);
            states.Add(popup.toggleBgm.State);
        }
        Assert.Equal([NORMAL, SELECTED, NORMAL], states);

        void Tap(Key key)
        {
            app.Keys.Tap(key);
            hub.Screen.Wait(0.3);
        }
    }

    /// A row of its own asks about the night only in Korea.
    [Theory]
    [InlineData(false, 0, 0, "push", "1 0 0")]
    [InlineData(false, 0, 0, "marketing", "0 1 1")]
    [InlineData(true, 1, 1, "marketing", "1 0 0", "COM160")]
    [InlineData(true, 1, 0, "night", "1 0 0", "COM161")]
    [InlineData(true, 1, 1, "night", "1 1 0")]
    public void OffersAtNightNeedOffersByDay(bool asksNight, int push, int marketing, string touched, string expected, string said = "")
    {
        Agree(push, marketing, touched == "night" && said != "" ? 0 : marketing);
        var popup = Open<PopupConfigure>(one =>
        {
            one.Show();
            one.containerPushMarketingNight.Active = asksNight;
        });
        Click((touched switch { "push" => popup.togglePush, "marketing" => popup.togglePushMarketing, _ => popup.togglePushMarketingNight }).Object);
        Assert.Equal(expected, string.Join(' ', new[] { popup.togglePush, popup.togglePushMarketing, popup.togglePushMarketingNight }.Select(static one => one.State == SELECTED ? 1 : 0)));
        Assert.Equal(said, Said);
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "account/update/privacy")]
    public void TheServerHearsOfConsentsWhenItCloses(bool touches, string asked)
    {
        Agree(0, 0, 0);
        answers["account/update/privacy"] = new ResponsePrivacy { header = Header(), body = { privacy = new() { pushConsent = EntityPrivacy.Status.Agree } } };
        var popup = Open<PopupConfigure>(static one => one.Show());
        if (touches) Click(popup.togglePush.Object);
        popup.OnClose();
        popup.OnClose(); // impatient
        Until(() => Top == null);
        Assert.Equal((asked, touches), (Asked, Privacy.pushConsent == EntityPrivacy.Status.Agree));
    }

    [Fact]
    public void AnotherLanguageEndsTheRun()
    {
        Root.languageManager = new SceneObject("house").Add<TQLanguageManager_Remote>();
        Root.languageManagerLocal!.languages.Add(new() { language = TQLanguageType.KO });
        Root.langPackVersions = [new() { language = "KO" }, new() { language = "EN" }];
        Root.fontManagerStatic = new SceneObject("fonts").Add<TQFontManager_Static>();
        var popup = Open<PopupConfigure>(static one => one.Show());
        popup.OnChangeLang();
        hub.Screen.Wait(0.3);
        var list = (PopupChangeLang)Top!;
        Assert.Equal((TQLanguageType.EN, SELECTED, 2), (list.selectableLanguages[0], list.tabMenuLanguage.GetButton(0).State, list.tabMenuLanguage.Count));
        list.tabMenuLanguage.OnClick(list.tabMenuLanguage.GetButton(1), SELECTED);
        list.OnConfirm();
        Until(() => Question != "");
        Assert.Equal(("COM57\nREQUIRED_RESTART", TQLanguageType.KO, TQLanguageType.KO), (Question, Root.langType, Morvale.IO.MVLocalDataManager.GetLanguageType()));
        Assert.Same(Root.languageManagerLocal, Root.languageManager); // it answers at once, whatever the house does
        Assert.Contains(popup, Popups.popupItems);
        Assert.False(App.Quits);
        Popups.CloseLastPopupForce();
        Assert.True(App.Quits);
        using var next = new App(new Host { Data = App.Host.Data });
        using var turn = next.Use();
        Assert.Equal(TQLanguageType.KO, Morvale.IO.MVLocalDataManager.GetLanguageType());
    }

    [Theory]
    [InlineData("  Ann  ", "", "Ann")]
    [InlineData("abcdefghijkl", "", "abcdefghijkl")]
    [InlineData("   ", "NICKNAME_REQUIRE_INPUT")]
    [InlineData("abcdefghijklm", "NICKNAME_COND_1")]
    [InlineData("a b_c", "NICKNAME_COND_2")]
    [InlineData("a_b", "NICKNAME_COND_3")]
    [InlineData("ab\\", "NICKNAME_COND_3")]
    [InlineData("hi😴", "NICKNAME_COND_3")]
    [InlineData("꿀잠 ", "", "꿀잠")]
    [InlineData("/run probe", "")] // of testers: no name
    public void NamesFollowTheRules(string written, string said, string taken = "")
    {
        string? name = null;
        var popup = Open<PopupChangeNickname>(one => one.Show(given => name = given));
        popup.txtNext.Text = written;
        popup.OnConfirm();
        Assert.Equal((said, taken, taken == ""), (Said, name ?? "", Popups.popupItems.Contains(popup)));
        Assert.Equal(written.Trim(), taken == "" ? popup.txtNext.Text : name);
    }
}
