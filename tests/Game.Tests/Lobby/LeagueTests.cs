using Morvale.TQ;
using Shared;
using TQ.DataAsset.RawData;
using TQ.ServerApis.Responses.Game;

namespace Game.Tests.Lobby;

/// Three ranks of one ward, all with both rewards. The player holds the highest, and collected the lowest one's.
public sealed class LeagueTests : LobbyStage
{
    const int Chips = 40;

    public LeagueTests()
    {
        MultiPlayCampaignDataManager.Instance.Fill(Wards.Row(1, 1, type: PlayType.COLLECT), Wards.Row(2, 0));
        ItemDataManager.Instance.Fill(new ItemJsonData { id = Chips, itemType = (int)ITEM_TYPE.CHIP, isHidden = "N", iconResource = "icon_gem" });
        RewardDataManager.Instance.Fill(new RewardJsonData { id = 5, slotNo = 1, itemId = Chips, itemCount = 10 });
        MultiplayRankDataManager.Instance.Fill([.. new[] { 0, 50, 120 }.Select(static (score, i) => new MultiplayRankJsonData { multiPlayId = 1, rank = i + 1, teamScore = score, rewardId = 5, firstRewardId = 5 })]);
        Owner.multiPlayRankings.Upsert(Record(received: 1));
        server.Answer = asked => asked.Path == "multiplayranking/list"
            ? server.Send(asked.Path, new ResponseMultiPlayRanking
            {
                header = Header(), body = new()
                {
                    topTeam = new() { multiPlayId = 1, score = 143, teamPlayers = [new() { charId = 1000, playerProfile = new() { nickname = "Ann", publicId = "ANN" } }] },
                    rankingList = [new() { rank = 2, playerCount = 128_000 }]
                }
            })
            : server.Send(asked.Path, new ResponseMultiPlayRankingReceive { header = Header(), body = new() { multiplayRanking = Record(received: 2) } });
    }

    static TQ.Player.TQPlayer Owner => TQRootV2.Instance.player;

    static EntityPlayerMultiplayRanking Record(int received) =>
        new() { multiPlayId = 1, teamScoreMax = 130, currentTeamRank = 3, receivedTeamRankReward = received, receivedTeamRankFirstReward = 3 };

    PopupMultiplayRankingV2 OpenWard()
    {
        var league = Popups.OpenPopup<PopupMultiplayRankingV2>();
        league.Show(1);
        Until(() => league.topTeamHeader.Active);
        hub.Screen.Wait(0.3);
        return league;
    }

    [Fact]
    public void TheLeagueShowsRanksFromTheTop()
    {
        var league = OpenWard();
        Assert.Equal(["120~ 0", "50~ 119 128K", "0~ 49 0"], Rows<PopupMultiplayRankingV2Item>(league).Select(static row => $"{row.txtSectionBegin.Value}{row.txtSectionEnd.Value} {row.txtPlayerCount.Value}"));
        Assert.Equal(("S", "130", true), (league.FindBadgeStyle(5).rankLabel, league.txtKillCount.Value, league.badgeView.active));
        Assert.Equal(["Ann"], league.topRankers.playerViews.Where(static one => one.Object.Active).Select(static one => one.txtNickname.Value));

        // The tabs follow the rotation: the other ward comes first. Nobody has played there.
        Assert.Equal(["#2", "#1"], league.tabMenu.toggleButtonList.Where(static tab => tab.Object.Active).Select(static tab => tab.Object.Find<Text>()!.Value));
        league.OnSelectTabMenu(0);
        Assert.Equal((true, false, false), (league.myInfoEmptyNoti.Active, league.myInfo.Active, league.badgeView.active));
    }

    [Fact]
    public void RanksAreRewardedInOrder()
    {
        OpenWard().OnShowRewardInfo();
        hub.Screen.Wait(0.3);
        var rewards = Assert.IsType<PopupMultiplayRankingRewardV2>(Popups.popupItems[^1]);
        Assert.Equal("API_ERR_REQUIABLE_ONLY_NEXT", Press(rewards, 3));
        Assert.Equal("API_ERR_ALREADY_RECEIVED", Press(rewards, 1));
        Assert.DoesNotContain(server.Requests, static asked => asked.Path.Contains("receive"));
        Press(rewards, 2);
        Until(() => Owner.multiPlayRankings.Get(1)!.receivedTeamRankReward == 2);
        Assert.Contains("\"rank\":2", Assert.Single(server.Requests, static asked => asked.Path == "multiplayranking/receive/reward").Plain);
        Assert.Equal(["True False", "False True", "False True"], Rows<PopupMultiplayRankingV2RewardItem>(rewards).Select(static row => $"{row.btnReceiveBadge.Active} {row.rewardViewChecked.Active}"));
    }

    string Press(PopupMultiplayRankingRewardV2 rewards, int rank)
    {
        hub.Screen.Click(Rows<PopupMultiplayRankingV2RewardItem>(rewards)[3 - rank].btnReceive.Object);
        return Said;
    }

    static List<T> Rows<T>(Component popup) where T : Morvale.UI.MVListItem => [.. popup.Object.All<T>().OrderBy(static row => row.index)];

    [Theory]
    [InlineData(150, 1)]
    [InlineData(300, 2)]
    [InlineData(-1, -1)]
    public void AClassHoldsThoseBetweenTwoSteps(long kills, int mine)
    {
        long[] steps = [0, 100, 300];
        MissionDataManager.Instance.Fill(new MissionJsonData { missionId = "KILLS" });
        MissionStepDataManager.Instance.Fill([.. steps.Select(static (value, i) => new MissionStepJsonData { missionId = "KILLS", step = i + 1, requiredValue = value, rewardId = 5, locDescParams = "N/A" })]);
        var mission = new TQ.Player.TQPlayerGameEventMission();
        mission.Set(MissionDataManager.Instance.FindObject("KILLS"));
        mission.currentValue = kills;
        var rows = MissionStepDataManager.Instance.FindObjects("KILLS")!;
        List<PopupMultiplayRankingData> classes = [.. rows.Values.Select(step => new PopupMultiplayRankingData(null!, mission, step, rows.GetValueOrDefault(step.step + 1)))];
        Assert.Equal(mine, classes.FindIndex(static one => one.isMyGroup));
        Assert.Equal(classes.Count(static one => one.isMyGroup), mine < 0 ? 0 : 1);
    }
}
