using Morvale.TQ;

namespace Game.Tests.Lobby;

/// What the hand tells new players in the lobby.
public sealed class GuideTests : LobbyStage
{
    const int Plaster = 1, Other = 2;

    readonly TQMainScene lobby;

    public GuideTests()
    {
        SkillCardDataManager.Instance.Fill(new() { id = Other }, new() { id = Plaster });
        SkillCardLevelDataManager.Instance.Fill();
        lobby = hub.Open<TQMainScene>(scene =>
        {
            scene.Object.Add<Canvas>();
            scene.sceneAnimator = new SceneObject("depth", scene.Object).Add<ClipPlayer>();
            scene.layerMain = Layer<UILayerMain>("layer-main");
            scene.layerCampaign = Layer<UILayerCampaign>("layer-campaign");
            scene.layerReady = Layer<UILayerReady>("layer-ready");
            scene.layerChallenge = Layer<UILayerChallenge>("layer-challenge");
            scene.layerReadyMulti = Layer<UILayerMultiReady>("layer-multi");

            T Layer<T>(string prefab) where T : Component => App.Prefabs.Load(prefab).Clone(scene.Object).Get<T>();
        });
        Popups.CloseAllPopup();
        lobby.OnReturnToMain();
    }

    /// What the hand points at, and what it says.
    string Hint
    {
        get
        {
            for (int i = 0; i < 60; i++) App.Frame(1 / 60.0);
            var hand = TQTutorialManager.Instance;
            if (!hand.cursor.Object.Active) return "";
            var at = hand.cursor.Object.WorldPosition;
            string said = hand.tip.Object.Active ? hand.tip.txtLabel.Value : "";
            return $"{UITutorialMarker.pool.Values.SelectMany(all => all).Where(one => one.Object.ActiveInTree).MinBy(one => Vector2.Distance(new(at.X, at.Y), Middle(one)))!.type} {said}".Trim();
        }
    }

    static Vector2 Middle(UITutorialMarker one)
    {
        var canvas = Canvas.Of(TQTutorialManager.Instance.cursor.Object)!;
        Matrix3x2.Invert(canvas.ToWindow, out var back);
        return Vector2.Transform(one.Pixel, back * canvas.Object.World);
    }

    [Fact]
    public void BeginnersAreLedToTheirFirstNight()
    {
        Assert.Equal("MAIN_START NEWBIE_GUIDE_002", Hint);
        lobby.layerMain.OnBottomToggle(UIMainMenuButton.ButtonId.SHOP);
        Assert.Equal("MAIN_HOME NEWBIE_GUIDE_001", Hint);
        lobby.layerMain.OnBottomToggle(UIMainMenuButton.ButtonId.BATTLE);
        Assert.Equal("ENTER_CAMPAIGN", Hint);
        lobby.SceneMoveStep2(true);
        lobby.OnEnterCampaign();
        Assert.Equal("SELECT_CAMPAIGN_BATTLE", Hint);
        lobby.Run(Ask());
        App.Frame(1 / 60.0);
        Assert.Single(Popups.popupItems);
        Assert.False(TQTutorialManager.Instance.cursor.Object.Active, "the hand lies on a window that has just opened");
        Assert.Equal("", Hint);

        IEnumerator<Wait> Ask()
        {
            yield return Wait.Frame;
            Popups.OpenConfirm("", "");
        }
    }

    [Fact]
    public void TheFirstCardsAreLedIntoTheDeck()
    {
        DeckRows.Fill();
        ActiveSkillDataManager.Instance.Fill(new TQ.DataAsset.RawData.ActiveSkillJsonData { id = "mend", skillType = "Repair" });
        SkillCardLevelDataManager.Instance.FindObject(Plaster, 1).activeSkillId = "mend";
        Player.Set(won: 1);
        var player = TQRootV2.Instance.player;
        player.skillCards.Set(player, [new() { cardId = Plaster, level = 1, totalCount = 2 }, new() { cardId = 3, level = 0, totalCount = 2 }]);
        player.skillCardDeckPresets.SetCurrentStatus(new() { slotCount = 2, presetCount = 1, currentPresetId = 1 });
        Assert.Equal("MAIN_CARD NEWBIE_GUIDE_005", Hint);
        lobby.layerMain.OnBottomToggle(UIMainMenuButton.ButtonId.CARD);
        Assert.Equal("EQUIP_CARD NEWBIE_GUIDE_003", Hint);
        Assert.Equal("EQUIP_CARD NEWBIE_GUIDE_004", HintFor(Plaster));
        Assert.Equal("CARD_UNLOCK NEWBIE_GUIDE_008", HintFor(3));

        string HintFor(int card)
        {
            Popups.CloseAllPopup();
            Popups.OpenPopup<PopupCardDetail>().Show(PopupCardDetail.ViewMode.MANAGE, player.skillCards.Get(card)!, player.skillCardDeckPresets.CurrentPreset, null);
            return Hint;
        }
    }

    /// He has something left to spend there, and knows the way.
    [Theory]
    [InlineData(1, "MAIN_LAB NEWBIE_GUIDE_009")]
    [InlineData(2, "MAIN_START NEWBIE_GUIDE_002")]
    public void TheLabCallsUntilSomethingHasGrownThere(int level, string hint)
    {
        CostDataManager.Instance.Fill(new TQ.DataAsset.RawData.CostJsonData { costId = 3, slot = 1, costType = (int)TQCostType.PassiveStatPoint, costTypeValue = -1, amount = 1 });
        PlayerPassiveStatDataManager.Instance.Fill([.. Enumerable.Range(1, 3).Select(static level => new TQ.DataAsset.RawData.PlayerPassiveStatJsonData { statId = 1, level = level, nextCostId = 3, locValueUnit = "N/A" })]);
        Player.Set(won: 1);
        var player = TQRootV2.Instance.player;
        player.currency.Set(player, new() { passiveStatPoint = 5 });
        player.passiveStats.Set(player, [new() { statId = 1, level = level }]);
        Assert.Equal(hint, Hint);
    }

    [Fact]
    public void WhatHasOpenedIsShownOnce()
    {
        Player.Set(won: 2);
        Assert.Equal("MAIN_START OPENED_CALLS", Hint);
        foreach (string mode in (string[])["CALLS", "ROOMS"])
        {
            lobby.layerMain.OnBottomToggle(UIMainMenuButton.ButtonId.BATTLE);
            Assert.Equal($"ENTER_{mode} OPENED_{mode}_THERE", Hint);
            lobby.layerMain.OnBottomToggle(UIMainMenuButton.ButtonId.HOME);
            Assert.Equal(mode == "CALLS" ? "MAIN_START OPENED_ROOMS" : "", Hint);
        }
    }
}
