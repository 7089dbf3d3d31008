using ZP.Game.Common;

namespace Game.Tests;

public sealed class PopupTests : IDisposable
{
    /// There is no prefab for it.
    sealed class PopupNowhere : PopupItem
    {
        public override void Init() { }
        public override void Dispose() { }
    }

    readonly SoundStage sounds = new();
    readonly Screen screen;
    readonly PopupManager manager;
    readonly ToastMessageManager toasts;

    public PopupTests()
    {
        screen = sounds.Screen;
        manager = screen.App.Prefabs.Load("PopupManager").Clone().Get<PopupManager>();
        manager.Initialization();
        toasts = screen.App.Prefabs.Load("toasts").Clone().Get<ToastMessageManager>();
        toasts.Initialization();
    }

    public void Dispose() => screen.Dispose();

    /// What lies under the popups' parent, the lowest first.
    string Layers => string.Join(" ", manager.popupParentTrans.Children.Where(one => one.Active)
        .Select(one => one == manager.dimdObject ? "dim" : one.Get<PopupItemWapper>().popup!.GetType().Name.Replace("PopupSample", "")));

    [Fact]
    public void TheDimLayerLiesRightBelowTheTopPopup()
    {
        Assert.Equal("", Layers);
        var a = manager.OpenPopup<PopupSampleA>();
        Assert.Equal("dim A", Layers);
        var b = manager.OpenPopup<PopupSampleB>();
        manager.OpenPopup<PopupSampleC>();
        Assert.Equal("A B dim C", Layers);
        a.OnClose();
        Assert.Equal("B dim C", Layers);
        manager.CloseLastPopupForce();
        Assert.Equal("dim B", Layers);
        b.OnClose();
        b.OnClose();
        Assert.Equal(("", false), (Layers, manager.CloseLastPopupForce()));
        Assert.False(b.Exists);
    }

    [Fact]
    public void TheBackKeySoundsLikeACloseButton()
    {
        manager.OpenPopup<PopupSampleA>();
        screen.Wait(1.1);
        manager.CloseLastPopupForce();
        screen.App.Frame(1 / 60.0);
        Assert.Equal("OnExit", sounds.Heard);
    }

    [Fact]
    public void AFailedOpenLeavesNothingBehind()
    {
        Assert.Throws<FileNotFoundException>(() => manager.OpenPopup<PopupNowhere>());
        manager.OpenPopup<PopupSampleA>();
        manager.OpenPopup<PopupSampleB>();
        Assert.Equal("A dim B", Layers);
    }

    [Fact]
    public void AsManyAsNeededOpenAtOnceAndTheirFramesAreUsedAgain()
    {
        var pool = manager.Object.Children[^1];
        for (int round = 0; round < 2; round++)
        {
            for (int i = 0; i < 5; i++) manager.OpenPopup<PopupSampleA>();
            Assert.Empty(pool.Children);
            manager.CloseAllPopup();
            screen.App.Frame(1 / 60.0);
            Assert.Equal((5, 0), (pool.Children.Count, pool.Children.Sum(wrapper => wrapper.Children.Count)));
        }
    }

    [Theory]
    [InlineData('A', true, 0, 0)]
    [InlineData('B', false, 1.05f, 0)]
    [InlineData('C', false, 0, 25)]
    public void APopupIgnoresTouchesUntilItHasArrived(char which, bool hearsAtOnce, float atLeastGrown, float atLeastAbove)
    {
        PopupItem popup = which switch { 'A' => manager.OpenPopup<PopupSampleA>(), 'B' => manager.OpenPopup<PopupSampleB>(), _ => manager.OpenPopup<PopupSampleC>() };
        var button = popup.Object.All<Button>()[^1].Object;
        screen.Wait(0.04);
        Assert.Equal("APPEAR_POPUP", sounds.Heard);
        var frame = popup.wrapper!.Object;
        Assert.True(frame.Scale.X >= atLeastGrown && frame.Position.Y >= atLeastAbove);
        screen.Click(button);
        Assert.Equal(!hearsAtOnce, manager.popupItems is [var only] && only == popup);
        if (hearsAtOnce) return;

        screen.Wait(0.2);
        Assert.Equal((Vector3.One, Vector3.Zero, 1), (frame.Scale, frame.Position, frame.Get<Group>().Alpha));
        screen.Click(button);
        Assert.NotEqual([popup], manager.popupItems);
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("beside")]
    [InlineData("enter")]
    [InlineData("back")]
    public void WhatOpensByItselfIsNotAnsweredByAPressThatWasMeantForTheGame(string way)
    {
        Press(new(5, 5));
        screen.Wait(2);
        var popup = manager.OpenPopup<PopupSampleA>();
        for (int i = 0; i < 3; i++)
        {
            Do();
            screen.Wait(0.2);
        }
        Assert.Equal([popup], manager.popupItems);
        screen.Wait(0.5);
        Do();
        Assert.NotEqual([popup], manager.popupItems);

        void Do()
        {
            if (way == "mouse") screen.Click(popup.Object.All<Button>()[^1].Object);
            else if (way == "beside") Press(new(360, 20));
            else if (way == "back") manager.CloseLastPopupForce();
            else
                for (int i = 0; i < 2; i++) // the first one chooses
                {
                    screen.App.Keys.Tap(Key.Enter);
                    screen.Wait(0.05);
                }
        }
    }

    /// The player asked for the second one, but not for what comes when he closes it: there only a double click goes astray.
    [Fact]
    public void OnlyWhatThePlayerAskedForHearsHimAtOnce()
    {
        screen.Click(manager.OpenPopup<PopupSampleA>().Object.All<Button>()[^1].Object);
        Assert.False(manager.popupItems[^1].IsStartling);
        manager.OpenConfirm("", "Three\nlines\nlong", () => manager.OpenPopup<PopupSampleC>());
        screen.Wait(1.1);
        screen.Click(((PopupConfirm)manager.popupItems[^1]).btnConfirm.Object);
        Assert.True(manager.popupItems[^1] is PopupSampleC { IsStartling: true });
        screen.Wait(0.4);
        Assert.False(manager.popupItems[^1].IsStartling);
    }

    void Press(Vector2 at)
    {
        screen.App.Pointer.Press(at);
        screen.App.Pointer.Release();
        screen.App.Frame(1 / 60.0);
    }

    [Fact]
    public void PopupsAndToastsArriveWhileTheGameIsPaused()
    {
        screen.App.Clock.Scale = 0;
        toasts.ToastMessage(ToastMessageType.INFO, "Hush!");
        PopupItem[] popups = [manager.OpenPopup<PopupSampleB>(), manager.OpenPopup<PopupSampleC>()];
        screen.Wait(0.3);
        Assert.All(popups, popup => Assert.Equal((1, true), (popup.wrapper!.canvasGroup.Alpha, popup.wrapper.canvasGroup.Hears)));
        Assert.Equal(1, Assert.Single(toasts.objectTransform.Children).Get<Group>().Alpha);
        screen.Wait(1);
        Assert.Empty(toasts.objectTransform.Children);
    }

    [Fact]
    public void OnlyATouchBesideThePopupMayBeRefused()
    {
        manager.OpenPopup<PopupSampleA>();
        manager.OpenPopup<PopupSampleC>();
        screen.Wait(0.3);
        Press(new(360, 20));
        Assert.Equal("A dim C", Layers);
        Assert.True(manager.CloseLastPopupForce());
        Press(new(360, 20));
        Assert.Equal("", Layers);
    }

    [Fact]
    public void AllPopupsCloseFromTheTopEvenThoseThatWouldStay()
    {
        string closed = "";
        manager.OpenConfirm("", "", () => closed += "1");
        manager.OpenUnderConstructor(new());
        manager.OpenConfirm("", "", () => closed += "no", () => closed += "3");
        manager.CloseAllPopup();
        Assert.Equal(("31", "", true), (closed, Layers, screen.App.Quits));
    }

    [Theory]
    [InlineData(true, false, "yes", "yes")]
    [InlineData(true, false, "back", "yes")]
    [InlineData(true, true, "yes", "yes")]
    [InlineData(true, true, "no", "no")]
    [InlineData(true, true, "back", "no")]
    [InlineData(false, false, "back", "")]
    public void AQuestionRunsOneAnswer(bool hasYes, bool hasNo, string way, string expected)
    {
        string answer = "";
        manager.OpenConfirm("Title", "Text", hasYes ? () => answer += "yes" : null, hasNo ? () => answer += "no" : null);
        var popup = (PopupConfirm)manager.popupItems[0];
        Assert.Equal((hasNo, hasNo ? "COM_YES" : "COM37"), (popup.btnCancel.Object.Active, popup.btnConfirm.Object.Find<Text>()!.Value));
        if (way == "back") manager.CloseLastPopupForce();
        else (way == "yes" ? popup.btnConfirm : popup.btnCancel).onClick.Raise();
        Assert.Equal((expected, ""), (answer, Layers));
    }

    [Fact]
    public void ABoxMustBeTickedBeforeYes()
    {
        bool yes = false;
        manager.OpenConfirm("", "", () => yes = true, () => { }, useCheck: true);
        var popup = (PopupConfirm)manager.popupItems[0];
        popup.btnConfirm.onClick.Raise();
        Assert.False(yes);
        Assert.Contains(screen.App.All<Text>(), text => text.Value == "COM188");
        popup.checkToggle.On = true;
        popup.btnConfirm.onClick.Raise();
        Assert.True(yes);
    }

    /// What yes leads to closes all popups: that is neither a second yes nor a no.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnAnswerCountsOnce(bool canRefuse)
    {
        List<string> told = [];
        manager.OpenConfirm("", "", () =>
        {
            told.Add("yes");
            manager.CloseAllPopup();
        }, canRefuse ? () => told.Add("no") : null);
        ((PopupConfirm)manager.popupItems[0]).btnConfirm.onClick.Raise();
        Assert.Equal(("yes", ""), (string.Join(' ', told), Layers));
    }

    [Fact]
    public void ADelayedYesUnlocksAfterItsCount()
    {
        int yes = 0;
        var popup = manager.OpenPopup<PopupDelayConfirm>();
        popup.Show("", "", () => yes++, useCheck: false, 5);
        screen.App.Clock.Scale = 0;
        screen.Wait(3.9);
        Assert.Equal((false, "COM88"), (popup.btnConfirm.On, popup.btnConfirm.Object.Find<Text>()!.Value));
        screen.Wait(0.15);
        Assert.Equal((true, "COM_YES"), (popup.btnConfirm.On, popup.btnConfirm.Object.Find<Text>()!.Value));
        popup.btnConfirm.onClick.Raise();
        manager.OpenPopup<PopupDelayConfirm>().Show("", "", () => yes++, useCheck: false, 0);
        manager.CloseLastPopupForce();
        Assert.Equal((1, ""), (yes, Layers));
    }

    [Fact]
    public void EveryWayOutOfTheBannedNoticeQuits()
    {
        manager.OpenBannedAccount();
        manager.CloseLastPopup();
        Assert.True(screen.App.Quits);
    }
}
