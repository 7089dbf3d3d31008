/*
 * Writes battle results to JSON, reads them back and writes them again, expecting the same text.
 * The campaign test pins the whole text, so a renamed, moved or added field shows up at once; the
 * challenge test pins the beginning and the end.
 */
namespace Game.Tests;

/// What a battle leaves must outlive the application.
public class ResultRecordTests
{
    [Fact]
    public void ANightsResultComesBackAsItWasWritten()
    {
        var record = new TQServerApiGame.CampaignRecord { victoryType = 1, isDoorBroken = true, bedBuff = 1.5f };
        var result = new PopupBattleResultParamCampaign(PopupBattleResultParam.ResultType.COMPLETE, 1000, 2000, 7, 3, CampaignResult.Defeat, "token", 61, record);
        // Both flags are set before writing, yet they are missing from the text and come back
        // false.
        result.Disable();
        result.SetOnlineData();
        string text = Engine.Json.Write(result);
        // Enums are written as numbers, and fields left alone are written too, such as doorLevel
        // with its default of 1.
        Assert.Equal("{\"mode\":1,\"resultType\":3,\"playerCharacterId\":1000,\"bossCharacterId\":2000,\"rewardId\":7,"
            + "\"campaignId\":3,\"campaignResult\":2,\"token\":\"token\",\"playTime\":61,\"campaignRecord\":"
            + "{\"victoryType\":1,\"bossKillCount\":0,\"doorLevel\":1,\"isDoorBroken\":true,\"bedLevel\":0,\"attackLevel\":0,\"pharmacyLevel\":0,"
            + "\"produceLevel\":0,\"removeTowerCount\":0,\"buildTowerTypeCount\":0,\"supplyCount\":0,\"earnBedMaxGold\":0,\"earnAtmMaxGold\":0,"
            + "\"earnIVMaxGold\":0,\"earnMaxEnergy\":0,\"startGold\":0,\"startEnergy\":0,\"statBed\":0,\"statPh\":0,\"dataBed\":0,\"dataPh\":0,"
            + "\"bedBuff\":1.5,\"phBuff\":0}}", text);
        var read = Engine.Json.Read<PopupBattleResultParamCampaign>(text)!;
        Assert.Equal((text, false, false), (Engine.Json.Write(read), read.IsDisabled, read.IsOnlineData));
    }

    [Fact]
    public void AChallengesResultKeepsWhatWasChosen()
    {
        // The -1 among the chosen rewards must survive, in its place. The challenge's own fields
        // follow those it shares with the campaign record.
        var record = new TQServerApiGame.ChallengeRecord { missionRewardCnt = 2, selectedMissionRewardIds = [5, -1] };
        string text = Engine.Json.Write(new PopupBattleResultParamMission(PopupBattleResultParam.ResultType.WIN_KILL, 1000, 2000, 7, 3, 2, 9, CampaignResult.Victory, "token", 61, record));
        Assert.StartsWith("{\"mode\":4,", text);
        Assert.EndsWith("\"phBuff\":0,\"missionRewardCnt\":2,\"selectedMissionRewardIds\":[5,-1]}}", text);
        Assert.Equal(text, Engine.Json.Write(Engine.Json.Read<PopupBattleResultParamMission>(text)!));
    }
}
