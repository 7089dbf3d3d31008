/*
 * Opens the lobby layer for shared wards against a scripted server and checks who may enter, which
 * ward is shown, and how missed rewards and weekly kill steps are handled. The constructor fills
 * constants, campaigns, missions and shop rows first, because Come then opens and initialises the
 * layer on top of them. Tests that need other constants, another clock or stamina set them before
 * they go on. Results are read from the open popups, the room manager, the layer's own views and
 * the requests the server has received.
 */
using Morvale.TQ;
using Shared;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby;

/// The way into the shared wards, for somebody who has run out of slippers.
public sealed class WardDoorTests : ShopStage
{
    const string Kills = "WEEKLY_MULTIPLAY_TEAM_TOTAL_KILL_COUNT";

    public WardDoorTests()
    {
        Set(isOpen: "TRUE");
        // Two wards take turns: number 1 has place 0 in the rotation and number 2 has place 1.
        MultiPlayCampaignDataManager.Instance.Fill(Wards.Row(1, 0), Wards.Row(2, 1, type: PlayType.ENEMY_RUN));
        MissionDataManager.Instance.Fill(new MissionJsonData { missionId = Kills });
        MissionStepDataManager.Instance.Fill([.. new[] { 10, 30, 60 }.Select(static (kills, i) => new MissionStepJsonData { missionId = Kills, step = i + 1, requiredValue = kills, rewardId = 1, locDescParams = "N/A" })]);
        // 36 kills pass the steps at 10 and 30 but not the one at 60. The first reward is already
        // taken, so the second is the one waiting.
        Owner.missions.Set([new() { missionId = Kills, progress = 36, completedStep = 2, rewardReceivedStep = 1 }]);
        Owner.shopProducts.Update([Offer(Hearts)]);
        ShopProductDataManager.Instance.Fill(Place(1, 1, 1, Hearts));
        App.Preferences.Set("DONT_SHOW_MULTI_HELP@ANN", "N");
        // Paths other than the two named ones are answered as a received mission reward, which
        // moves rewardReceivedStep from 1 to 2.
        server.Answer = asked => asked.Path switch
        {
            "multiplay/enter" => server.Send(asked.Path, new ResponseMultiPlayEnter { header = Header(), body = new() { missRewards = [new() { roomId = "lost", missRewardId = 1 }, new() { roomId = "older", missRewardId = 1 }] } }),
            "multiplay/missreward/complete" => server.Send(asked.Path, new ResponseMultiPlayMissRewardComplete { header = Header() }),
            _ => server.Send(asked.Path, new ResponseMissionReceive { header = Header(), body = new() { rewardReceivedMissions = [new() { missionId = Kills, progress = 36, completedStep = 2, rewardReceivedStep = 2 }] } })
        };
    }

    /// <summary>
    /// A ward lasts 3600 seconds here. A test may call this again, but before Come, so that the
    /// layer starts with the new value.
    /// </summary>
    static void Set(string isOpen) => TQRootV2.Instance.constManager.Setup(
    [
        new() { Key = "OPEN_MULTI_PUBLIC_ROOM", Value = isOpen }, new() { Key = "MULTI_ROTATION_TIME_SEC", Value = "3600" },
        new() { Key = "AD_MULTI_STAMINA_PRODUCT_COST_ID", Value = $"{Hearts}" }
    ]);

    /// <summary>
    /// The layer is made active before Init, and a tenth of a second then passes so that its first
    /// frames have run when the caller looks at it.
    /// </summary>
    UILayerMultiReady Come(bool fromRoom = true)
    {
        var layer = Open<UILayerMultiReady>("layer-multi");
        layer.SetActive(true);
        layer.Init(fromRoom);
        hub.Screen.Wait(0.1);
        return layer;
    }

    [Fact]
    public void WithoutSlippersOnlyPracticeIsOpen()
    {
        var layer = Come();
        foreach (Action enter in (Action[])[layer.JoinPublic, layer.MakePrivate, layer.JoinPrivate])
        {
            enter();
            Assert.IsType<PopupBuyProduct>(Assert.Single(Popups.popupItems));
            // Closing the popup keeps Assert.Single meaningful for the next entrance, and for the
            // free room below.
            Popups.CloseAllPopup();
        }
        layer.JoinFreeRoom();
        var key = Assert.IsType<PopupMultiJoinPrivateRoom>(Assert.Single(Popups.popupItems));
        Assert.Equal((true, 9), (TQRoomManager.Instance!.isFreeRoom, key.txtNext.Limit));
    }

    /// <summary>
    /// Case does not matter, so "true" opens the ward like "TRUE" does, while a word that is no
    /// truth value leaves it locked.
    /// </summary>
    [Theory]
    [InlineData("true", false)]
    [InlineData("maybe", true)]
    public void TheHouseMayCloseTheOpenWard(string isOpen, bool isLocked)
    {
        Set(isOpen);
        Assert.Equal(isLocked, Come().publicRoomLockedObject.Active);
    }

    [Fact]
    public void TheWardChangesWithTheClock()
    {
        var layer = Come();
        double now = Now / 1000;
        // The lambda reads the local variable, so adding to now later moves the server clock
        // without setting it again.
        Morvale.Net.MVServerTimeManager.Instance.DeviceTime = () => now;
        layer.UpdatePublicView();
        Assert.StartsWith("#1", layer.txtPublicMapName.Value);
        now += 3600;
        layer.UpdatePublicView();
        Assert.StartsWith("#2", layer.txtPublicMapName.Value);
        Assert.Equal([PlayType.ENEMY_RUN], layer.battlePlayTypeTagView.itemContainer.All<UIBattlePlayTypeTagItem>().Select(static tag => tag.playType));
    }

    /// However long the game stood still, and also where the click comes before the next ward is drawn.
    [Theory]
    [InlineData(10, 1)]
    [InlineData(3600, 2)]
    [InlineData(2 * 3600, 1)]
    [InlineData(27 * 3600, 2)]
    public void JoinEntersTheWardThatIsShown(int pause, int expected)
    {
        // Starting on a whole day makes the hours countable: a day holds 24 turns, an even number,
        // so it begins with ward 1. After 2 hours it is ward 1 again, and after 27 hours, an odd
        // number, ward 2.
        double now = Now / 1000 / 86400 * 86400;
        Morvale.Net.MVServerTimeManager.Instance.DeviceTime = () => now;
        // One stamina is needed, since without any JoinPublic would open the purchase popup
        // instead of choosing a ward.
        Owner.multiStamina.Set(Owner, new() { freeStamina = 1 });
        var layer = Come();
        now += pause;
        // The first pass clicks before any frame has followed the pause, the second after one
        // frame has drawn the new ward.
        foreach (int frames in (int[])[0, 1])
        {
            for (int i = 0; i < frames; i++) App.Frame(0.01);
            // Read before the click, so the join is held to the name the player was looking at and
            // not to one drawn afterwards.
            string shown = layer.txtPublicMapName.Value;
            layer.JoinPublic();
            Assert.StartsWith($"#{TQRoomManager.Instance!.selectedCampaignData!.id}", shown);
        }
        Assert.Equal(expected, TQRoomManager.Instance!.selectedCampaignData!.id);
    }

    [Fact]
    public void WhatWasLeftBehindIsHandedOutOnce()
    {
        var layer = Come(fromRoom: false);
        Until(() => Popups.popupItems is [PopupMultiMissReward]);
        ((PopupMultiMissReward)Popups.popupItems[0]).OnConfirm();
        Until(() => server.Requests.Any(static asked => asked.Path == "multiplay/missreward/complete"));
        // Two rewards were missed, "lost" and "older". The confirmation must name the first of
        // them.
        Assert.Contains("lost", server.Requests.Last().Plain);
        // A second Init must not ask the server again, or the same rewards would be offered twice.
        layer.Init(ignoreShowHelp: false);
        hub.Screen.Wait(0.1);
        Assert.Single(server.Requests, static asked => asked.Path == "multiplay/enter");
    }

    /// Whoever reports a night first hears of nothing that the others must confirm.
    [Fact]
    public void WhatOthersConfirmAfterANightIsSeenWithoutATouch()
    {
        var layer = Come();
        // Set after Come, yet the single "enter" request counted below brings these 131 kills. The
        // reply has no missed rewards, so no popup may open.
        server.Answer = asked => server.Send(asked.Path, new ResponseMultiPlayEnter { header = Header(), updatedMissions = [new() { missionId = Kills, progress = 131, completedStep = 3 }] });
        Until(() => Owner.missions.GetMission(Kills).currentValue == 131);
        // Five more seconds show that the layer does not go on asking once it has its answer.
        hub.Screen.Wait(5);
        Assert.Single(server.Requests, static asked => asked.Path == "multiplay/enter");
        Assert.Empty(Popups.popupItems);
    }

    [Fact]
    public void StepsOfTheWeekAreAsWideAsTheirPart()
    {
        var layer = Come();
        List<UIMultiplayMissionProgressViewSlot> steps = layer.missionView.slotContainer.All<UIMultiplayMissionProgressViewSlot>();
        // A width is the distance from the step before: 10 - 0, 30 - 10 and 60 - 30.
        Assert.Equal([10, 20, 30], steps.Select(static step => step.layout.Width.Value));
        // Check mark and reward button in turn: step 1 is taken, step 2 can be taken, step 3 is
        // not reached.
        Assert.Equal(["True False", "False True", "False False"], steps.Select(static step => $"{step.iconCheck.Active} {step.btnReward.Active}"));
        hub.Screen.Click(steps[1].btnReward);
        Until(() => Owner.missions.GetMission(Kills).rewardReceivedStep == 2);
        Assert.Contains("\"requireStep\":2", server.Requests.Last().Plain);
    }
}
