using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;
using static PopupBattleResultParam.ResultType;

namespace Game.Tests.Lobby;

/// Somebody who comes from a night to a lobby with something to sell, after an advertisement.
public sealed class ArrivalTests : ShopStage
{
    const int Night = 4, Gift = 25;

    public ArrivalTests()
    {
        BenchRows.Fill(CharacterDataManager.Instance, [new() { id = 1000, endingResource = "big_pip" }]);
        ShopProductDataManager.Instance.Fill(Place(1, 1, 1, Hearts));
        TQRootV2.Instance.constManager.Setup([new() { Key = "MAIN_SHORTCUT_NO_AD_PACKAGE", Value = $"2|{Hearts}" }, new() { Key = "AD_INTER_PLAY_MIN_SEC", Value = "0" }]);
        _ = new NoAds(); // they are over at once
        Player.Set(won: Night - 1);
        Owner.shopProducts.Update([Offer(Hearts)]);
        Owner.mainSceneEvent.isFirstMainScene = false;
        server.Answer = asked => server.Send(asked.Path, new ResponseCampaignEnd
        {
            header = Header(), body = { itemDetails = [new() { itemId = ChipItem, amount = Gift }], effectToPlayer = new() { currency = new() { chip = 100 + Gift } } }
        });
    }

    TQMainScene Enter(bool hasWon)
    {
        Owner.mainSceneEvent.battleResultParam = new PopupBattleResultParamCampaign(hasWon ? WIN_TIMEOUT : FAIL, 1000, 0, 0, Night, hasWon ? CampaignResult.Victory : CampaignResult.Defeat, "token", 61, new());
        return Open<TQMainScene>("lobby");
    }

    TQMainScene Come(bool hasWon)
    {
        var scene = Enter(hasWon);
        Until(() => Owner.mainSceneEvent.HasRewardedResponses);
        return scene;
    }

    /// Not only after something was bought.
    [Fact]
    public void WhatCanGrowIsMarkedFromTheStart()
    {
        CostDataManager.Instance.Fill(new CostJsonData { costId = 1, slot = 1, costType = (int)TQCostType.PassiveStatPoint, costTypeValue = -1, amount = 1 });
        PlayerPassiveStatDataManager.Instance.Fill([.. Enumerable.Range(1, 2).Select(static level => new PlayerPassiveStatJsonData { statId = 1, level = level, nextCostId = 1, locValueUnit = "N/A" })]);
        Owner.passiveStats.Set(Owner, [new() { statId = 1, level = 1 }]);
        Owner.currency.Set(Owner, new() { passiveStatPoint = 1 });
        Owner.mainSceneEvent.isFirstMainScene = true;
        Open<TQMainScene>("lobby");
        Assert.True(Owner.mainSceneEvent.requiredVisitMenuLab);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NothingIsSoldOnTheWayIntoTheNextTry(bool goesOn)
    {
        var scene = Come(hasWon: !goesOn);
        var result = Assert.IsType<PopupBattleResult>(Assert.Single(Popups.popupItems));
        if (goesOn) result.OnAgain(); else result.OnReward();
        Until(() => scene.SceneDepth == 2 || Popups.popupItems.Count > 0);
        hub.Screen.Wait(0.2);
        Assert.Equal(goesOn ? "" : "PopupRecommendProduct", string.Join(' ', Popups.popupItems.Select(static one => one.GetType().Name)));
    }

    /// The connection is lost for longer than he waits.
    [Fact]
    public void AVictoryThatNobodyHeardOfIsToldAgain()
    {
        server.Answer = static _ => null;
        Enter(hasWon: true);
        hub.Screen.Wait(1.5);
        Popups.CloseLastPopupForce();
        Assert.Empty(Popups.popupItems);
        hub.Screen.Wait(30);
        Assert.IsType<PopupBattleResult>(Assert.Single(Popups.popupItems));
    }
}
