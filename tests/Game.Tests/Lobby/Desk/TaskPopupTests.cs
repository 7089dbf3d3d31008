using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

namespace Game.Tests.Lobby.Desk;

public sealed class TaskPopupTests : DeskStage
{
    const int Daily = (int)ActionRecordResetPeriod.Daily, Permanent = (int)ActionRecordResetPeriod.Permanent;

    public TaskPopupTests()
    {
        ItemDataManager.Instance.Fill(new ItemJsonData { id = 11, itemType = (int)ITEM_TYPE.CASH_FREE, isHidden = "N", iconResource = "icon_gem", locDisplayUnit = "N/A" });
        RewardDataManager.Instance.Fill(new RewardJsonData { id = 1, slotNo = 1, itemId = 11, itemCount = 5, itemTag = 1 });
        MissionDataManager.Instance.Fill(Row("TOP", 0, Daily, top: true), Row("NEAR", 3, Daily), Row("FAR", 1, Daily), Row("FAR_TOO", 2, Daily), Row("SECRET", 0, Daily, hidden: true),
            Row("DONE", 0, Daily), Row("READY", 9, Daily), Row("BED", 0, Permanent));
        string[] ids = ["TOP", "NEAR", "FAR", "FAR_TOO", "SECRET", "DONE", "READY", "BED"];
        MissionStepDataManager.Instance.Fill([.. ids.Select(static id => new MissionStepJsonData { missionId = id, step = 1, requiredValue = 10, rewardId = 1, locDesc = id, locDescParams = "" })]);
        Root.player.missions.Set([new() { missionId = "NEAR", progress = 9 }, new() { missionId = "SECRET", progress = 9 }, Ready("DONE", 1), Ready("READY")]);
    }

    static MissionJsonData Row(string id, int order, int period, bool top = false, bool hidden = false) => new()
    {
        missionId = id, missionType = 1, order = order, resetPeriod = period, displayType = top ? 2 : 1, isHidden = hidden ? "Y" : "N", locDisplayUnit = "N/A"
    };

    static EntityMission Ready(string id, int received = 0) => new() { missionId = id, progress = 10, completedStep = 1, rewardReceivedStep = received };

    static string Listed(PopupMission popup) => string.Join(' ', popup.dailyList.GetDatas()!.Select(static one => ((UIPlayerMissionData)one).mission.info.missionId));

    [Fact]
    public void WhatCanBeTakenComesFirstAndSecretsStaySecret()
    {
        var popup = Open<PopupMission>(static one => one.Show());
        Assert.Equal("READY NEAR FAR FAR_TOO SECRET DONE", Listed(popup));
        Assert.Equal(("TOP", true, false), (popup.dailyHeader.txtLabel.Value, popup.dailyHeader.Object.Active, popup.dailyHeader.btnReceive.Object.Active));
        var rows = popup.dailyList.GetDatas()!.ConvertAll(one => popup.dailyList.FindListItem(one) as UIPlayerMissionItem);
        Assert.Equal("PERMANENT_ACHIEVEMENT_HIDDEN", rows[4]!.txtLabel.Value);
        foreach (var (row, said) in new[] { (1, "COM153"), (0, "") })
        {
            Click(rows[row]!.btnReceiveImage.Object);
            Assert.Equal(said, row == 0 ? "" : Said);
        }
        Until(() => Asked == "mission/receive/always/one"); // of the first row alone
    }

    [Fact]
    public void EverythingOfATabIsTakenAtOnce()
    {
        answers["mission/receive/always/daily"] = new ResponseMissionReceive { header = Header(), body = { rewardReceivedMissions = [Ready("READY", 1)], itemDetails = [Got(11, 5), Got(11, 5)] } };
        var popup = Open<PopupMission>(static one => one.Show());
        popup.menu.OnClick(popup.menu.GetButton(1), Morvale.UI.MVToggle.ToggleState.SELECTED);
        Assert.Equal((false, true, false), (popup.dailyContainer.Active, popup.permanentContainer.Active, popup.permanentHeader.Object.Active));
        popup.OnReceiveAlways();
        Assert.Equal(("MISSON_ALL_RECEIVE_FAIL01", ""), (Said, Asked));
        popup.menu.OnClick(popup.menu.GetButton(0), Morvale.UI.MVToggle.ToggleState.SELECTED);
        Click(popup.btnReceiveAllImage.Object);
        Until(static () => Root.player.missions.GetMission("READY").isFinished);
        hub.Screen.Wait(1);
        TQRewardGettingLayer.Instance.OnTouchBackground();
        hub.Screen.Wait(3);
        Assert.Equal("NEAR FAR FAR_TOO SECRET DONE READY", Listed(popup));
    }
}
