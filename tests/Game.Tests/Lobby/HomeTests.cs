using static UIMainMenuButton;

namespace Game.Tests.Lobby;

public sealed class HomeTests : LobbyStage
{
    readonly TQMainScene scene;

    public HomeTests()
    {
        TQRootV2.Instance.constManager.Setup([new() { Key = "CHALLENGE_ACCESSIBLE_CAMPAIGN_ID", Value = "4" }, new() { Key = "MULTIPLAY_ACCESSIBLE_CAMPAIGN_ID", Value = "2" }]);
        TQRootV2.Instance.StartOffline();
        Player.Set(won: 3);
        TQRootV2.Instance.player.mainSceneEvent.isFirstMainScene = false;
        scene = Open<TQMainScene>("lobby");
        hub.Screen.Wait(0.2);
    }

    UILayerMain Home => scene.layerMain;

    SceneObject Tab(ButtonId id) => Home.mainMenuButtons.Single(button => button.id == id).Object;

    string Shown => string.Join(' ', new UILayer[] { scene.layerMain, scene.layerCampaign, scene.layerReady, scene.layerReadyMulti, scene.layerChallenge }
        .Where(static layer => layer.GetActive()).Select(static layer => layer.GetType().Name));

    [Fact]
    public void TabsCoverTheWardAndTheBackKeyLeadsHome()
    {
        Assert.Equal(("UILayerMain", ButtonId.HOME, 0, false), (Shown, Home.currentView, scene.SceneDepth, scene.OnBackKey()));
        foreach (var _ in (int[])[1, 2]) // a second touch leaves it open
        {
            hub.Screen.Click(Tab(ButtonId.CHARACTER));
            hub.Screen.Wait(0.2);
            Assert.Equal((ButtonId.CHARACTER, true, false, true), (Home.currentView, Home.contentCharacters.Object.Active, Home.btnEnterBattle.Object.Active, Home.btnBack.Active));
            Assert.Equal([ButtonId.CHARACTER], Home.mainMenuButtons.Where(static button => button.isOn).Select(static button => button.id));
        }
        Assert.True(scene.OnBackKey());
        hub.Screen.Wait(0.2);
        Assert.Equal((ButtonId.HOME, false, true, false), (Home.currentView, Home.contentCharacters.Object.Active, Home.btnEnterBattle.Object.Active, Home.btnBack.Active));
    }

    [Fact]
    public void TheBackKeyClosesWhatLiesOpenFirst()
    {
        var belongings = Home.Object.Find<UIInventoryPanel>(inactiveToo: true)!;
        Home.OnBottomToggle(ButtonId.SHOP);
        foreach (var (open, panel) in ((Action, SceneObject)[])[(Home.OnOpenOptionPanel, Home.optionPanel), (belongings.Show, belongings.Object), (Home.shortcutMore!.OnShowDetail, Home.shortcutMore.buttonMoreContainer)])
        {
            Home.shortcutMore.Object.Active = true;
            open();
            App.Frame(0.01);
            Assert.Equal((true, true, false, ButtonId.SHOP), (panel.ActiveInTree, scene.OnBackKey(), panel.Active, Home.currentView));
        }
        Assert.Equal((true, ButtonId.HOME), (scene.OnBackKey(), Home.currentView));
    }

    [Fact]
    public void PlayLeadsToTheModesAndBack()
    {
        hub.Screen.Click(Home.btnEnterBattle.Object);
        Assert.Equal(ButtonId.HOME, Home.currentView);
        hub.Screen.Wait(0.6);
        Assert.Equal((ButtonId.BATTLE, 1), (Home.currentView, scene.SceneDepth));
        hub.Screen.Click(Home.contentBattle.btnCampaign.Object);
        Assert.Equal((2, "UILayerMain"), (scene.SceneDepth, Shown));
        hub.Screen.Wait(0.6);
        Assert.Equal("UILayerCampaign", Shown);
        scene.OnBackToBattle();
        Assert.Equal(("UILayerMain", ButtonId.BATTLE, 1), (Shown, Home.currentView, scene.SceneDepth));
        scene.OnEnterCampaign(); // whose button was left before it was full
        Assert.Equal("UILayerMain", Shown);
        hub.Screen.Click(Tab(ButtonId.HOME));
        Assert.Equal((ButtonId.HOME, 0), (Home.currentView, scene.SceneDepth));
    }

    [Fact]
    public void ClosedModesNameTheNightThatOpensThem()
    {
        Home.OnEnterBattle();
        var battle = Home.contentBattle;
        Assert.Equal((true, false, true), (battle.challengeLock.Active, battle.multiLock.Active, battle.skillCardView.Active));
        hub.Screen.Click(battle.btnChallenge.Object);
        Assert.Equal(("CHALLENGE_INVALID_CAMP_ID", 1), (((PopupConfirm)Popups.popupItems[^1]).txtContent.Value, scene.SceneDepth));
    }

    /// Until rooms are open the player reads how many cards come along.
    [Theory]
    [InlineData(0, false, false, false)]
    [InlineData(1, false, false, true)]
    [InlineData(1, true, false, true)]
    [InlineData(2, true, true, false)]
    public void TheChosenDeckIsSeenBeforeTheNight(int won, bool hasCards, bool hasDeck, bool hasHint)
    {
        DeckRows.Fill();
        Player.Set(won);
        var player = TQRootV2.Instance.player;
        player.skillCards.Set(player, [new() { cardId = 1, level = 1, totalCount = 2 }]);
        player.skillCardDeckPresets.SetCurrentStatus(new() { slotCount = 2, presetCount = 1, currentPresetId = 1 });
        player.skillCardDeckPresets.Set(player, [new() { presetId = 1, cards = hasCards ? [1] : [] }]);
        Home.OnEnterBattle();
        Assert.Equal((hasDeck, hasHint), (Home.contentBattle.skillCardView.Active, Home.contentBattle.deckHint!.Active));
        Assert.Equal((hasCards ? "MODE_DECK_CARDS" : "MODE_DECK_HINT").GetML("1"), Home.contentBattle.txtDeckHint!.Value);
    }

    [Fact]
    public void OfTwoModesTouchedInARowOnlyTheSecondOpens()
    {
        Home.OnEnterBattle();
        hub.Screen.Click(Home.contentBattle.btnCampaign.Object);
        hub.Screen.Wait(0.3);
        hub.Screen.Click(Home.contentBattle.btnMultiplay.Object);
        hub.Screen.Wait(0.3);
        Assert.Equal("UILayerMain", Shown);
        hub.Screen.Wait(0.3);
        Assert.Equal("UILayerMultiReady", Shown);
    }

    [Fact]
    public void ATouchTellsWhatAPassGives()
    {
        ItemDataManager.Instance.Fill(new TQ.DataAsset.RawData.ItemJsonData { id = 1, itemType = (int)ITEM_TYPE.PASS, itemTypeValue = (int)PassType.SkipAd, locName = "QUIET" });
        TQRootV2.Instance.player.passInfos.Set(TQRootV2.Instance.player, [new() { passType = PassType.SkipAd, startTime = 1 }]);
        var view = Open<UIPlayerPassView>("player-passes");
        Assert.Equal((true, false, false), (view.adPass.Active, view.multiplayPass.Active, view.detailContainer.Active));
        hub.Screen.Click(view.Object);
        hub.Screen.Wait(0.1);
        Assert.Equal((true, true, false, "QUIET"), (view.detailContainer.Active, view.adPassDetail.Active, view.multiplayPassDetail.Active, view.adPassDetailTxtName.Value));
    }

    [Fact]
    public void ADayThatEndsOnTheWayToBedIsToldAfterTheNight()
    {
        scene.OnChangedDay();
        Popups.CloseAllPopup(); // as every night does that begins
        App.LoadScene("TQCampaignScene");
        hub.Screen.Wait(0.3);
        Assert.DoesNotContain(server.Requests, static asked => asked.Path.Contains("login"));
        Open<TQMainScene>("lobby");
        hub.Screen.Wait(0.1);
        Assert.Equal("NOTICE_RECONNECT_CHANGE_DATE", Assert.IsType<PopupConfirm>(Popups.popupItems[^1]).txtContent.Value);
        Popups.CloseLastPopupForce();
        Until(() => server.Requests.Any(static asked => asked.Path.Contains("login")));
    }

    [Fact]
    public void WhoWasAwayForTwoDaysSignsInOnce()
    {
        server.Answer = asked => server.Send(asked.Path, new TQ.ServerApis.Responses.Game.ResponseLogin
        {
            header = Header(), body = new() { publicId = "ANN", nickname = "Ann", currentCampaign = new(), characters = [new() { characterId = 1000, level = 3 }], challenges = [], shopProducts = [] }
        });
        scene.OnChangedDay();
        scene.OnChangedDay();
        Popups.CloseLastPopupForce();
        Until(() => Popups.popupItems.Count == 0);
        hub.Screen.Wait(0.5);
        Assert.Single(server.Requests, static asked => asked.Path.Contains("login"));
    }

    /// The servers' clock stands still then, until one of them answers.
    [Fact]
    public void WhoWakesHisLaptopInTheMorningIsToldOfTheNewDay()
    {
        var clock = Morvale.Net.MVServerTimeManager.Instance;
        double device = 1_710_028_740, start = device; // 9 March 2024, 23:59:00 UTC
        clock.DeviceTime = () => device;
        clock.Initialization(device, 25);
        hub.Screen.Wait(0.1);
        TQRootV2.Instance.serverApiManager.central.Connect(server.Address, 10);
        server.Answer = asked => server.Send(asked.Path, new TQ.ServerApis.Responses.Central.ResponseRenewAccessInfo
        {
            header = new() { result = TQ.ServerApis.Responses.Central.ResponseCentralHeader.Status.Success, serverTimestamp = (long)device * 1000 }
        });
        device += 8 * 3600;
        hub.Screen.Wait(1);
        Assert.Equal((start, 0), (clock.ServerTimeSec, Popups.popupItems.Count));
        hub.Screen.Wait(3);
        Until(() => Popups.popupItems.Count > 0);
        Assert.Equal("NOTICE_RECONNECT_CHANGE_DATE", Assert.IsType<PopupConfirm>(Assert.Single(Popups.popupItems)).txtContent.Value);
        Assert.Equal(device, clock.ServerTimeSec);
    }

    /// Nobody knows how a night would have ended during which the game was closed. And a house may take one out of its tables.
    [Theory]
    [InlineData(4, true, "PopupScenarioCutScene")]
    [InlineData(4, false, "PopupBattleResult PopupConfirm")]
    [InlineData(99, true, "PopupBattleResult PopupConfirm")]
    public void OnlyAVictoryHasAnEpilogue(int night, bool hasWon, string opened)
    {
        CampaignDataManager.Instance.FindObject(4).outroScenePrefab = "relieved";
        var saved = new PopupBattleResultParamCampaign(hasWon ? PopupBattleResultParam.ResultType.WIN_TIMEOUT : PopupBattleResultParam.ResultType.COMPLETE,
            1000, 0, 0, night, hasWon ? CampaignResult.Victory : CampaignResult.Defeat, "token", 61, new());
        scene.ProcessBattleResult(saved);
        Assert.Equal(opened, string.Join(' ', Popups.popupItems.Select(static one => one.GetType().Name)));
        Popups.CloseAllPopup();
        scene.ProcessBattleResult(saved); // nobody heard of it the first time
        Assert.DoesNotContain(Popups.popupItems, static one => one is PopupScenarioCutScene);
    }

    [Fact]
    public void ADeckChosenBeforeMidnightIsStillInUseAfterIt()
    {
        DeckRows.Fill();
        TQRootV2.Instance.player.skillCardDeckPresets.SetCurrentStatus(new() { slotCount = 2, presetCount = 2, currentPresetId = 1 });
        Home.OnEnterBattle();
        Home.contentBattle.OnSwitchPreset();
        scene.OnChangedDay();
        Popups.CloseLastPopupForce();
        Until(() => server.Requests.Any(static asked => asked.Path.Contains("login")));
        Assert.Equal(["skillcard/change/deck/preset", "auth/login/guest"], server.Requests.Select(static asked => asked.Path));
    }

    /// But not at once, or he would never get out of it as long as the house is silent.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoCannotSignInForTheNewDayIsToldOfItAgain(bool isRefused)
    {
        server.Answer = asked => isRefused ? server.Send(asked.Path, new TQ.ServerApis.Responses.Game.ResponseLogin { header = Header(isSuccess: false) }) : new("", "503 Service Unavailable");
        scene.OnChangedDay();
        Popups.CloseLastPopupForce();
        Until(() => server.Requests.Count == (isRefused ? 1 : 3));
        hub.Screen.Wait(50);
        Assert.Empty(Popups.popupItems);
        hub.Screen.Wait(15);
        Assert.Equal("NOTICE_RECONNECT_CHANGE_DATE", Assert.IsType<PopupConfirm>(Assert.Single(Popups.popupItems)).txtContent.Value);
    }

    [Fact]
    public void NewPlayersSeeNoOffers()
    {
        Assert.False(scene.isLockOpenRecommendProducts);
        Player.Set(won: 0);
        scene.RunPlayerMainSceneEvent();
        Assert.Equal((true, 0), (scene.isLockOpenRecommendProducts, Popups.popupItems.Count));
    }

    /// Rewards land a moment after he went to a room.
    [Fact]
    public void ALobbyThatIsGoneTakesNothingFromTheNextOne()
    {
        var events = TQRootV2.Instance.player.mainSceneEvent;
        events.enterMultiplay = true;
        scene.Object.Destroy();
        hub.Screen.Wait(0.1);
        scene.RunPlayerMainSceneEvent();
        Assert.Equal((true, 0), (events.enterMultiplay, Popups.popupItems.Count));
    }

    /// Who cannot pay is left alone.
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void APassIsOfferedToWhoCanPay(int chips, bool isOffered)
    {
        var player = TQRootV2.Instance.player;
        TQRootV2.Instance.constManager.Setup([new() { Key = "MAIN_SHORTCUT_NO_AD_PACKAGE", Value = "2|17" }]);
        CostDataManager.Instance.Fill(new TQ.DataAsset.RawData.CostJsonData { costId = 1, slot = 1, costType = (int)TQCostType.Chip, costTypeValue = -1, amount = 10 });
        ProductCostDataManager.Instance.Fill(new TQ.DataAsset.RawData.ProductCostJsonData { id = 17, rewardId = 1, costId = 1, locName = "QUIET" });
        player.currency.Set(player, new() { chip = chips });
        player.shopProducts.Update([new() { paymentType = PaymentType.Cost, productId = 17 }]);
        Home.UpdateProductShortcuts();
        Assert.Equal((isOffered, isOffered ? 1 : 0), (Home.ShowShortcutProduct(), Popups.popupItems.Count));
        if (!isOffered) return;
        hub.Screen.Wait(2);
        hub.App.Keys.Tap(Key.Tab);
        hub.Screen.Wait(0.2);
        Assert.Equal(((PopupBuyProduct)Popups.popupItems[0]).btnCancel.Object, hub.App.Focus.At); // who presses Enter again and again has asked for nothing
    }

    /// In the last hour of a day there is nothing on it.
    [Theory]
    [InlineData(22, true)]
    [InlineData(23, false)]
    public void AnEmptyTrayIsOfferedToNobody(int hour, bool isOffered)
    {
        TQRootV2.Instance.constManager.Setup([new() { Key = "ROTATION_SHOP_SAFE_TIME_HOUR", Value = "1" }, new() { Key = "DAILY_ROTATION_SHOP_RESET_COST_IDS", Value = "1" }]);
        Morvale.Net.MVServerTimeManager.Instance.DeviceTime = () => 86400 * 300 + hour * 3600;
        CostDataManager.Instance.Fill(new TQ.DataAsset.RawData.CostJsonData { costId = 1, slot = 1, costType = (int)TQCostType.Free, costTypeValue = -1, amount = 0 });
        ProductCostDataManager.Instance.Fill(new TQ.DataAsset.RawData.ProductCostJsonData { id = 21, rewardId = 1, costId = 1, locName = "BOX" });
        TQRootV2.Instance.player.shopProducts.Update([new() { paymentType = PaymentType.Cost, productId = 21, limitDailyRotation = new() { isRotation = true } }]);
        Assert.Equal(isOffered, Home.ShowShortcutProduct());
    }

    [Theory]
    [InlineData(1000, 180, 327)]
    [InlineData(5, 5, 5)]
    [InlineData(-1000, -180, -327)]
    public void AmountsRollToTheirNewValue(long target, long first, long second)
    {
        var counter = new UILayerMainCurrency { label = Home.topCurrency.txtCash, valueProvider = () => target, kmbtLimit = long.MaxValue };
        counter.Update(false);
        Assert.Equal(first, counter.currentValue);
        counter.Update(false);
        Assert.Equal(second, counter.currentValue);
        counter.Update(true);
        Assert.Equal((target, $"{target}"), (counter.currentValue, Home.topCurrency.txtCash.text));
    }
}
