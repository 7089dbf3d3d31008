/*
 * Plays the game from its first scene into the lobby, with servers running in the same process.
 * SignIn and Begin walk through the opening screens, Open shows a popup, and the tests then call
 * the handlers that a touch would call. Time passes only in app.Frame, so whatever needs an answer
 * or an animation is awaited with Until, or with Take where rewards have to be touched away. Each
 * test has its own folder, servers and app.
 */
using Dev;
using Morvale.Debugging;
using Servers;
using TQ.Ads;
using TQ.Player;
using TQ.ServerApis.Responses.Entities;
using ZP.Game.Common;

namespace WindowTests;

/// What the popups of the lobby ask, the real servers answer.
public sealed class DeskTests : IDisposable
{
    const string Address = "0x51beef0000000000000000000000000000c011aa";

    readonly string folder = Directory.CreateTempSubdirectory("desk").FullName;
    /// <summary>
    /// Filled by the servers and by log lines of any level but Info. It is printed when a wait
    /// fails, and the long test checks it at its end.
    /// </summary>
    readonly List<string> faults = [];
    readonly ServerSettings settings;
    readonly DirectHost servers;
    readonly App app;

    /// <summary>
    /// Runs once, before the first test of this class builds its App.
    /// </summary>
    static DeskTests() => Prefabs.Know(typeof(GalleryWard).Assembly);

    public DeskTests()
    {
        Assert.NotEmpty(Repository.Content);
        settings = OwnHouse.Settings(Path.Combine(folder, "servers"), faults.Add, null, 0, ("WALLET_ACTIVE", "Y"));
        // The app's network is built on these servers, so they have to exist before it.
        servers = new(settings);
        app = new(new Host { Content = Repository.Content, Data = folder, Network = new DirectNetwork(servers) }) { Logged = (level, text) => { if (level != LogLevel.Info) faults.Add(text); } };
    }

    public void Dispose()
    {
        // Taken down in reverse: the app still uses the servers, and both were given places inside
        // the folder.
        app.Dispose();
        servers.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    static TQPlayer Player => TQRootV2.Instance.player;
    static PopupManager Popups => PopupManager.Instance;
    /// <summary>
    /// The text of the topmost popup if that is a PopupConfirm, otherwise empty. Tests wait for it
    /// to be filled to notice that an answer has come.
    /// </summary>
    static string Question => Popups.popupItems.LastOrDefault() is PopupConfirm { txtContent.Value: var text } ? text : "";

    /// By a task that he can see.
    [Fact]
    public void EveryLockedBadgeSaysWhereItComesFrom()
    {
        SignIn();
        var wristband = Open<PopupMyInfo>(static one => one.Show(null));
        var badges = wristband.emblemList.GetDatas()!.Cast<UIEmblemData>().ToArray();
        Assert.NotEmpty(badges);
        foreach (var badge in badges)
        {
            // The footer shows one badge at a time, so it has to be updated before each check.
            wristband.UpdateEmblemFooter(badge);
            Assert.True(badge.Task is { } task && !MissionDataManager.Instance.FindObject(task.missionId).isHidden
                && wristband.emblemSpecTask.Object.ActiveInTree && wristband.emblemSpecTask.Value.Contains(task.locDesc.GetML(task.locDescParams)), badge.info.name);
        }
    }

    [Fact]
    public void ANewPlayerSettlesIn()
    {
        SignIn();

        var mails = Open<PopupMailBox>(static box => box.Show());
        // The mails arrive some frames after the box opens, and are not touched before they are
        // listed.
        Until(() => mails.Object.Active && mails.mailList.GetDataCount() > 0);
        long gems = Player.currency.freeCash;
        mails.OnReadAll();
        Take(() => Player.mails.newItemCount == 0);
        Until(() => Player.currency.freeCash > gems); // as they land
        mails.OnRemoveAll();
        Until(() => mails.mailList.GetDataCount() == 0);
        // Later steps take the topmost popup or wait until none is left, so each part clears away
        // its own.
        Popups.CloseAllPopup();

        var gift = Open<PopupLoginReward>(static one => one.Show(true, null));
        Assert.Equal((1, true), (Player.loginInfo.loginInfo!.currentRewardStep, gift.labelRookie.Active));
        Take(() => !Player.loginInfo.hasReceivedReward);
        gift.OnMoreReward(true);
        // The advertisement's view may take some frames to appear, so it is looked for before each
        // frame and confirmed when it is there.
        Until(() =>
        {
            app.Only<TQAdDummyView>()?.OnConfirm();
            return !gift.isGetableMore;
        });
        Popups.CloseAllPopup();

        var wristband = Open<PopupMyInfo>(static one => one.Show(null));
        wristband.OnShowChangeNickname();
        var name = (PopupChangeNickname)Popups.popupItems[^1];
        // The same name has to be typed again for signing off below.
        name.txtNext.Text = "Bobo";
        name.OnConfirm();
        Until(() => wristband.txtNickname.Value == "Bobo");
        Popups.CloseAllPopup();

        var choices = Open<PopupConfigure>(static one => one.Show());
        bool hadNews = choices.togglePush.State == Morvale.UI.MVToggle.ToggleState.SELECTED;
        // Switches to the opposite of the present state, so the test doesn't depend on what a new
        // player starts with. The consent is compared only after the popup has gone.
        choices.OnTogglePush(choices.togglePush, hadNews ? Morvale.UI.MVToggle.ToggleState.NORMAL : Morvale.UI.MVToggle.ToggleState.SELECTED);
        choices.OnClose();
        Until(static () => Popups.popupItems.Count == 0);
        Assert.Equal(hadNews ? EntityPrivacy.Status.Reject : EntityPrivacy.Status.Agree, TQRootV2.Instance.accountManager.privacy.pushConsent);

        // These two only have to open and close; a complaint would turn up in faults at the end.
        Open<PopupAnnouncement>(static one => one.Show()).OnClose();
        Open<PopupMission>(static one => one.Show()).OnClose();

        // The command's output is the code itself. Two COLIN are named, but only one of them can
        // bring a reward, hence the count of 1 below.
        string code = Operator.Run(settings, "wallet", Address, "COLIN:3", "COLIN:2");
        var wallet = Open<PopupWalletVerify>(static one => one.Show(null));
        (wallet.txtAddress.Text, wallet.txtOtp.Text) = (Address, code);
        wallet.OnConfirm();
        var warning = (PopupConfirm)Popups.popupItems[^1];
        warning.checkToggle.On = true;
        warning.OnConfirm();
        Until(static () => Question != "");
        Assert.Equal((Address, 1), (Player.wallet.address, Player.wallet.nftList.Count(static hero => hero.isRewadable)));
        Popups.CloseAllPopup();

        // Signing off stands last, since the steps above need the player.
        var leaves = Open<PopupSignOff>(static one => one.Show());
        leaves.txtInputNickname.Text = "Bobo";
        leaves.OnConfirm();
        var last = (PopupDelayConfirm)Popups.popupItems[^1];
        last.checkToggle.On = true;
        last.OnConfirm();
        Until(static () => Question != "");
        Assert.DoesNotContain(faults, static line => !line.Contains("TQRootV2 는")); // the lobby asks it to begin once more
    }

    /// Whoever runs the servers gets in while they rest.
    [Fact]
    public void AnAdministratorPlaysDuringAMaintenance()
    {
        var now = DateTime.UtcNow;
        Operator.Run(settings, "secret", "open sesame");
        // The span reaches an hour to either side of now, so the maintenance is on when the guest
        // arrives. The last word of the output is the sequence of touches, separated by commas.
        string touches = Operator.Run(settings, "maintenance", $"{now.AddHours(-1):yyyy-MM-ddTHH:mm}", $"{now.AddHours(1):yyyy-MM-ddTHH:mm}").Split(' ')[^1];
        // SignIn would not do here: it waits for the main scene, but the guest is stopped by the
        // maintenance notice.
        Begin();
        Until(() => app.Only<TQPreloadScene>()!.signUpLayer.Active);
        app.Only<TQPreloadScene>()!.OnSignUpGuest();
        Until(() => app.Only<PopupMaintenance>() != null);
        var notice = app.Only<PopupMaintenance>()!;
        foreach (string one in touches.Split(',')) notice.OnInputCommand(int.Parse(one));
        // After the right touches, closing the notice brings up the administrator's popup, which
        // is then the last in the list.
        notice.OnClose();
        var admin = (PopupAdmin)Popups.popupItems[^1];
        admin.inputCode.Text = "open sesame";
        admin.OnCreateGuestSuper();
        Until(() => app.Scenes.Any(one => one.Name == "TQMainScene"));
        Assert.NotEqual("", Player.publicId);
    }

    void SignIn()
    {
        Begin();
        var scene = app.Only<TQPreloadScene>()!;
        // Begin returns right after the terms are confirmed, so the next layer has to be awaited.
        Until(() => scene.signUpLayer.Active);
        scene.OnSignUpGuest();
        Until(() => app.Scenes.Any(one => one.Name == "TQMainScene"));
    }

    /// As far as the terms.
    void Begin()
    {
        QuickStart.Play(app, TQLanguageType.EN, "TQPreloadScene", Task.FromResult(DirectHost.CentralUrl));
        Until(() => app.Only<UIPreloadWarningLayer>() != null);
        app.Frame(0.02);
        app.Only<UIPreloadWarningLayer>()!.Agree();
        Until(() => app.Only<PopupTerms>() != null);
        app.Only<PopupTerms>()!.OnSelectAll();
        app.Only<PopupTerms>()!.OnConfirm();
    }

    /// <summary>
    /// Returns without letting a frame pass, so callers must wait for anything that a server
    /// delivers.
    /// </summary>
    T Open<T>(Action<T> show) where T : PopupItem
    {
        var popup = Popups.OpenPopup<T>();
        show(popup);
        return popup;
    }

    /// Touches what was won until it is in place.
    void Take(Func<bool> done) => Until(() =>
    {
        // Touches before each frame, as long as the cover is up or the condition is unmet; both
        // must be settled in the same call.
        TQRewardGettingLayer.Instance.OnTouchBackground();
        return !TQRewardGettingLayer.Instance.cover.Active && done();
    });

    void Until(Func<bool> done)
    {
        // 4000 frames of 0.02 allow 80 seconds of the app's time. A condition that already holds
        // costs no frame. It is asked once more in the assertion, so it must stay true and bear
        // being repeated.
        for (int i = 0; i < 4000 && !done(); i++) app.Frame(0.02);
        Assert.True(done(), "It never came.\n" + string.Join("\n", faults));
    }
}
