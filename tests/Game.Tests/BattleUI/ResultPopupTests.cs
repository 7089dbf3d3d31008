using Game.Tests.Server;
using Game.Tests.UI;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;
using static PopupBattleResultParam.ResultType;

namespace Game.Tests;

public sealed class ResultPopupTests : IDisposable
{
    const int Night = 5, Nothing = 100, More = 7;

    readonly RewardStage stage = new();
    readonly LoopbackServer server = new();
    int closed;

    static TQPlayer Player => TQRootV2.Instance.player;

    public ResultPopupTests()
    {
        TQRootV2.Instance.serverApiManager.game.Connect(server.Address, 10);
        BenchRows.Fill(CharacterDataManager.Instance, [new() { id = 1000, endingResource = "big_pip" }]);
        BenchRows.Fill(CampaignDataManager.Instance, [new() { id = Night, victoryAdRewardId = More, defeatAdRewardId = Nothing }]);
        ItemDataManager.Instance.Fill(new ItemJsonData { id = 1, itemType = (int)ITEM_TYPE.NONE }, new ItemJsonData { id = RewardStage.Gems, itemType = (int)ITEM_TYPE.CASH_FREE, isHidden = "N" });
        RewardDataManager.Instance.Fill(new RewardJsonData { id = Nothing, slotNo = 1, itemId = 1, itemCount = 1 }, new RewardJsonData { id = More, slotNo = 1, itemId = RewardStage.Gems, itemCount = 9 });
        Answer(RewardStage.Got(RewardStage.Gems, 5));
    }

    public void Dispose()
    {
        stage.Dispose();
        server.Dispose();
    }

    void Answer(params EntityItemActionResult[] items) => server.Answer = asked => server.Send(asked.Path, new ResponseCampaignEnd
    {
        header = { result = ResponseGameHeader.Result.Success }, body = { itemDetails = [.. items], currentCampaign = new() { maxCampaignId = Night } }
    });

    void Refuse(string code) =>
        server.Answer = asked => server.Send(asked.Path, new ResponseGame { header = { result = ResponseGameHeader.Result.Error, errorCode = code } });

    static PopupBattleResultParamCampaign Played(bool hasWon = true) =>
        new(hasWon ? WIN_TIMEOUT : FAIL, 4711, 0, 0, Night, hasWon ? CampaignResult.Victory : CampaignResult.Defeat, "token", 61, new());

    PopupBattleResult Show(PopupBattleResultParam result, bool isNew = true)
    {
        if (isNew) Player.mainSceneEvent.battleResultParam = result;
        var popup = PopupManager.Instance.OpenPopup<PopupBattleResult>();
        popup.Show(result, () => closed++);
        return popup;
    }

    void Until(Func<bool> done) => stage.App.Until(done);

    static string Buttons(PopupBattleResult popup) => string.Join(" ", new[] { popup.btnReceive, popup.btnReceiveAd, popup.btnReceiveAdSkip, popup.btnClose, popup.tipAdExtraReward }
        .Where(one => one.Active).Select(one => one.Name));

    /// Its buttons come with the server's answer, whenever that is, and arrive last.
    [Theory]
    [InlineData(0, 1.5)]
    [InlineData(1.5, 0)]
    public void AClickThatWasMeantForTheNightLeavesItsResultAlone(double answered, double clicked)
    {
        stage.App.Pointer.Press(new(5, 5));
        stage.App.Pointer.Release();
        stage.App.Frame(1 / 60.0);
        server.Holds = true;
        var popup = Show(Played());
        stage.Screen.Wait(answered);
        server.Holds = false;
        Until(() => Buttons(popup) != "");
        stage.Screen.Wait(clicked);
        stage.Screen.Click(popup.btnReceive);
        Assert.Equal(0, closed);
        stage.Screen.Wait(1.1);
        stage.Screen.Click(popup.btnReceive);
        Assert.Equal(1, closed);
    }

    /// Not at a reward, though that can be pressed before them, and the player has only watched the end of his night.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void KeysBeginAtTheButtonsThatArriveLast(bool hasPass)
    {
        if (hasPass) Player.passInfos.Upsert(new() { passType = PassType.SkipAd, startTime = 1 });
        var earlier = Show(Played());
        Until(() => Buttons(earlier) != "");
        stage.Screen.Wait(3);
        stage.App.Keys.Tap(Key.Tab);
        stage.Screen.Wait(1);
        Assert.NotNull(stage.App.Focus.At);
        earlier.OnClose();
        stage.Screen.Wait(40);
        var popup = Show(Played());
        Until(() => Buttons(popup) != "");
        stage.Screen.Wait(4);
        Assert.Equal(hasPass ? popup.btnReceiveAdSkip : popup.btnReceive, stage.App.Focus.At);
    }

    [Theory]
    [InlineData(true, false, 5, "btnReceive btnReceiveAd tipAdExtraReward")]
    [InlineData(true, true, 5, "btnReceiveAdSkip")]
    [InlineData(false, true, 5, "btnReceive")] // a lost night has no more to give
    [InlineData(true, true, 0, "btnClose")]
    public void TheServerHearsHowItWentAndPays(bool hasWon, bool hasPass, int gems, string buttons)
    {
        if (hasPass) Player.passInfos.Upsert(new() { passType = PassType.SkipAd, startTime = 1 });
        if (gems == 0) Answer();
        var popup = Show(Played(hasWon));
        Assert.Equal((hasWon, !hasWon, ""), (popup.titleVictory.Active, popup.titleFail.Active, Buttons(popup)));
        Until(() => Buttons(popup) != "");
        Assert.Equal((buttons, gems > 0 ? 1 : 0), (Buttons(popup), popup.rewardListView.listItemParent.Children.Count(one => one.Active && one.Own<UIItemIcon>() != null)));
        Assert.Null(Player.mainSceneEvent.battleResultParam);
        Assert.Equal((true, Night), (Player.mainSceneEvent.HasRewardedResponses, Player.currentCampaign.maxCampaignId));
        popup.OnReward();
        popup.OnClose();
        Assert.Equal((1, 0), (closed, PopupManager.Instance.popupItems.Count));
    }

    [Theory]
    [InlineData(true, false, 0)]
    [InlineData(false, true, Night)]
    public void OnlyALostNightCanBeTriedAgain(bool hasWon, bool isOffered, int again)
    {
        CampaignDataManager.Instance.FindObject(Night).reqStamina = 5;
        var popup = Show(Played(hasWon));
        Until(() => Buttons(popup) != "");
        Assert.Equal((isOffered, true, "1:01"), (popup.btnAgain.Active, popup.proud.Active, popup.txtTime.Value));
        if (isOffered) popup.OnAgain(); else popup.OnReward();
        Assert.Equal((again, 1), (popup.AgainId, closed));
    }

    [Theory]
    [InlineData("NO_SUCH_PLAYER_DATA", true, false)]
    [InlineData("BUSY", false, true)]
    public void WhatTheServerRefusesIsKeptForTheNextRun(string code, bool isForgotten, bool isDisabled)
    {
        Refuse(code);
        var result = Played();
        var popup = Show(result);
        Until(() => Buttons(popup) == "btnClose");
        Assert.Equal((isForgotten, isDisabled, false), (Player.mainSceneEvent.battleResultParam != result, result.IsDisabled, Player.mainSceneEvent.HasRewardedResponses));
    }

    [Fact]
    public void WhoClosesBeforeTheAnswerStillGetsTheReward()
    {
        var result = Played();
        var popup = Show(result);
        popup.OnClose();
        Assert.Equal((1, true), (closed, result.IsDisabled));
        Until(() => Player.mainSceneEvent.HasRewardedResponses);
        Assert.Null(Player.mainSceneEvent.battleResultParam);
    }

    [Fact]
    public void ALateAnswerLeavesTheNextResultAlone()
    {
        Show(Played()).OnClose();
        var next = Played(hasWon: false);
        Player.mainSceneEvent.battleResultParam = next;
        Until(() => Player.mainSceneEvent.HasRewardedResponses);
        Assert.Same(next, Player.mainSceneEvent.battleResultParam);
    }

    [Fact]
    public void AResultOfAnEarlierRunHasNoTitle()
    {
        var popup = Show(Played(), isNew: false);
        Assert.Equal((false, false), (popup.titleVictory.Active, popup.titleFail.Active));
        Assert.IsType<PopupConfirm>(PopupManager.Instance.popupItems[^1]);
        Until(() => Buttons(popup) != "");
    }

    /// It is no victory, and still covers the lobby.
    [Fact]
    public void ANightThatWasCutShortEndsInTheDark()
    {
        var cut = Played();
        cut.resultType = COMPLETE;
        var popup = Show(cut);
        Assert.Equal((false, true), (popup.won.Any(static one => one.Active), popup.lost.All(static one => one.Active)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThePassGetsMoreWithoutAnAdvertisement(bool isForAnotherTry)
    {
        var night = CampaignDataManager.Instance.FindObject(Night);
        (night.defeatAdRewardId, night.reqStamina) = (More, 5);
        Player.passInfos.Upsert(new() { passType = PassType.SkipAd, startTime = 1 });
        var popup = Show(Played(hasWon: !isForAnotherTry));
        Until(() => Buttons(popup) != "");
        if (isForAnotherTry) popup.OnAgain(); else popup.OnRewardWithAD();
        Until(() => closed == 1);
        Assert.Equal(["campaign/complete", "campaign/complete/multiply/cost"], server.Requests.Select(asked => asked.Path));
        Assert.Equal((true, isForAnotherTry ? Night : 0), (Player.mainSceneEvent.isShowedBattleRewardedAd, popup.AgainId));
    }

    /// The answer comes late, and by then he may be in the next night.
    [Fact]
    public void WhoHasClosedItSeesNoAdvertisement()
    {
        var ads = new NoAds();
        var popup = Show(Played());
        Until(() => Buttons(popup) != "");
        server.Holds = true;
        popup.OnRewardWithAD();
        Until(() => server.Requests.Count == 2);
        popup.OnReward();
        server.Holds = false;
        stage.Screen.Wait(0.5);
        Assert.Equal((2, 0), (server.Requests.Count, ads.Wanted));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void ACallIsCelebratedFromItsFirstRoundOn(int rounds, bool isBright)
    {
        var popup = Show(new PopupBattleResultParamMission(COMPLETE, 1000, 0, 0, 1, 1, rounds, CampaignResult.Defeat, "token", 61, new()));
        Assert.Equal((isBright, !isBright), (popup.won.All(static one => one.Active), popup.lost.All(static one => one.Active)));
    }
}
