using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

namespace Game.Tests.Lobby.Desk;

public sealed class DailyGiftTests : DeskStage
{
    public DailyGiftTests()
    {
        ItemDataManager.Instance.Fill(new ItemJsonData { id = 11, itemType = (int)ITEM_TYPE.CASH_FREE, isHidden = "N", iconResource = "icon_gem", iconResourceLarge = "icon_gem", locName = "GEMS", locDisplayUnit = "N/A" });
        RewardDataManager.Instance.Fill(new RewardJsonData { id = 1, slotNo = 1, itemId = 11, itemCount = 1, itemTag = 1 }, new RewardJsonData { id = 5, slotNo = 1, itemId = 11, itemCount = 5, itemTag = 1 });
        LoginRewardDataManager.Instance.Fill(new LoginRewardJsonData { tableType = 1, step = 1, rewardId = 1 }, new LoginRewardJsonData { tableType = 1, step = 2, rewardId = 5 }, new LoginRewardJsonData { tableType = 1, step = 3, rewardId = 5 });
        Root.player.loginInfo.Set(Root.player, new() { tableType = 1, currentRewardStep = 2 }, []);
    }

    [Fact]
    public void DaysThatPassedAreTicked()
    {
        var popup = Open<PopupLoginReward>(static one => one.Show(true, null));
        Assert.Equal([("GEMS", true), ("x5", true), ("x5", false), ("", false)], popup.rewardItems.Take(4).Select(static day => (day.txtLabel.Value, day.check.Active)));
        Assert.Equal((7, true, true), (popup.rewardItems.Length, popup.labelRookie.Active, Root.player.mainSceneEvent.isViewedLoginPopup));
    }

    /// Whoever has no pointer comes from the days to their gift, and back.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatTheLoginBroughtIsShownOnce(bool isByKeys)
    {
        int closed = 0;
        Root.player.loginInfo.Set(Root.player, null, [Got(11, 5)]);
        var popup = Open<PopupLoginReward>(one => one.Show(false, () => closed++));
        Assert.True(TQRewardGettingLayer.Instance.cover.Active);
        if (isByKeys) App.Keys.Tap(Key.Tab);
        hub.Screen.Wait(1);
        if (isByKeys) Assert.Equal(TQRewardGettingLayer.Instance.rewardViewComment, App.Focus.At);
        if (isByKeys) App.Keys.Tap(Key.Enter);
        else Click(TQRewardGettingLayer.Instance.rewardViewComment);
        hub.Screen.Wait(3);
        if (isByKeys) Assert.Equal(popup, App.Focus.At!.FindAbove<PopupLoginReward>());
        popup.Draw();
        Assert.False(TQRewardGettingLayer.Instance.cover.Active);
        popup.OnClose();
        Assert.Equal((1, false), (closed, Root.player.mainSceneEvent.isViewedLoginPopup));
    }

    [Fact]
    public void WithAPassOneMoreComesWithoutAnAdvertisement()
    {
        answers["loginreward/cost"] = new ResponseLoginRewardCost { header = Header(), body = { loginInfo = new() { tableType = 1, currentRewardStep = 2, isAdRewardReceived = true } } };
        Root.player.passInfos.Set(Root.player, [new() { passType = PassType.SkipAd, startTime = 1 }]);
        var popup = Open<PopupLoginReward>(static one => one.Show(false, null));
        Click(popup.btnMore.Object);
        Until(() => !popup.btnMore.active);
        Click(popup.btnMore.Object);
        Assert.Equal(("API_ERR_ALREADY_RECEIVED", "loginreward/cost"), (Said, Asked));
    }
}
