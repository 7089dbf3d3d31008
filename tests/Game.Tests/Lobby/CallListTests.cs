using Morvale.TQ;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby;

public sealed class CallListTests : LobbyStage
{
    const int Coffee = 7;

    public CallListTests()
    {
        ChallengeModeDataManager.Instance.Fill(new() { id = 1, locStageName = "one", locStageNameParams = "N/A", locExplainParams = "N/A", sampleItemIds = "N/A" },
            new() { id = 2, locStageName = "two", locStageNameParams = "N/A", locExplainParams = "N/A", sampleItemIds = "N/A" });
        ChallengeDataManager.Instance.Fill(Level(3), Level(1), Level(2));
        CostDataManager.Instance.Fill(new CostJsonData { costId = Coffee, slot = 1, costType = (int)TQCostType.ChallengeStamina, amount = 1 });
        server.Answer = asked => asked.Path == "challenge/start"
            ? server.Send(asked.Path, new ResponseChallengeStart { header = Header(), body = new() { seed = 9, token = "call" } })
            : server.Send(asked.Path, new ResponseChallengeSurvivor { header = Header(), body = { playerChallenge = new() { challengeId = 1, maxLevel = 1, survivors = [new() { level = 2, survivor = 40 }] } } });
        Stages.Offer(App, "challenge");
    }

    static ChallengeJsonData Level(int level) => new() { id = 1, level = level, battleCategory = "KILL", mapFileName = "challenge", enemyBuffIds = "N/A", startCostId = Coffee, mainBossId = 1001 };

    PopupChallengeStageSelect OpenCall(int best)
    {
        TQRootV2.Instance.player.challenges.Upsert(new() { challengeId = 1, maxLevel = best });
        var popup = Popups.OpenPopup<PopupChallengeStageSelect>();
        popup.Show(new(1));
        hub.Screen.Wait(0.3);
        return popup;
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(3, 3)]
    public void TheNextLevelIsOpen(int best, int highest)
    {
        TQRootV2.Instance.player.challenges.Upsert(new() { challengeId = 1, maxLevel = best });
        var call = new UIChallengeStageData(1);
        Assert.Equal((highest, 3, highest), (call.availableMaxLevel, call.maxLevel, call.Current.level));
        call.SetCurrent(1);
        Assert.Equal((1, highest), (call.Current.level, call.Clone().currentLevel));
        Assert.True(new UIChallengeStageData(2).isComingSoon);
    }

    [Fact]
    public void TheHelpComesUntilThePlayerHasSeenEnough()
    {
        var layer = Open<UILayerChallenge>("layer-challenge");
        layer.Init();
        Assert.IsType<PopupContentNotice>(Assert.Single(Popups.popupItems)).OnClose();
        layer.Init();
        var help = Assert.IsType<PopupContentNotice>(Assert.Single(Popups.popupItems));
        help.toggle.On = true;
        help.OnClose();
        layer.Init();
        Assert.Empty(Popups.popupItems);
        hub.Screen.Click(layer.Object.All<UIChallengeStageItem>().Single(row => row.txtTitle.Value == "two").Object);
        Assert.Equal("CHALLENGE_COMING_SOON", Said);
        hub.Screen.Click(layer.Object.All<UIChallengeStageItem>().Single(row => row.txtTitle.Value == "one").Object);
        Assert.IsType<PopupChallengeStageSelect>(Assert.Single(Popups.popupItems));
    }

    [Fact]
    public void ACallIsAnsweredAtTheChosenLevel()
    {
        var popup = OpenCall(1);
        Until(() => popup.txtSurvivors.Value == "COM194");
        Assert.False(popup.cleardTag.Object.Active);
        hub.Screen.Click(popup.levelNavi.btnNext.Object);
        Assert.Equal("REQ_PREV_STEP_CHALLENGE", Said);
        hub.Screen.Click(popup.levelNavi.btnPrev.Object);
        Assert.True(popup.cleardTag.Object.Active);
        hub.Screen.Click(popup.btnEnter.Object);
        Until(() => App.Scene?.Name == TQMissionCampaignScene.SCENE_NAME && Popups.popupItems.Count == 0);
        var start = CampaignLoadManager.Instance!;
        Assert.Equal((1, 1, 9, "call", false), (start.CampaignNumber, start.CampaignLevel, start.CampaignSeed, start.CampaignToken, TQLoadingLayer.Instance.IsActivating));
    }

    [Fact]
    public void WithoutCoffeeNobodyAsksTheServer()
    {
        var popup = OpenCall(3);
        TQRootV2.Instance.player.challengeStamina.Update(new());
        hub.Screen.Click(popup.btnEnter.Object);
        Assert.Equal("API_ERR_NOT_ENOUGH_CHALLENGE_STAMINA", Said);
        Assert.DoesNotContain(server.Requests, asked => asked.Path == "challenge/start");
        hub.Screen.Click(popup.levelNavi.btnNext.Object);
        Assert.Equal("LAST_STEP_CHALLENGE", Said);
    }
}
