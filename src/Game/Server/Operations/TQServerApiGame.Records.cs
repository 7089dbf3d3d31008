using System.Text.Json;
using TQ.ServerApis.Responses.Game;

/// The part of a battle's record that the server wants to know.
public partial class TQServerApiGame
{
    static JsonElement Sent(CampaignRecord record) => ServerJson.Element(Count(record));

    static JsonElement Sent(ChallengeRecord record)
    {
        var count = Count(record);
        count.missionRewardCnt = record.missionRewardCnt;
        count.selectedMissionIds = string.Concat(record.selectedMissionRewardIds.Select(static id => $"{id}|"));
        return ServerJson.Element(count);
    }

    static BattleCount Count(CampaignRecord record) => new()
    {
        attackLevel = record.attackLevel, bedLevel = record.bedLevel, bossKillCount = record.bossKillCount, buildTowerTypeCount = record.buildTowerTypeCount,
        doorLevel = record.doorLevel, isDoorBroken = record.isDoorBroken, pharmacyLevel = record.pharmacyLevel, removeTowerCount = record.removeTowerCount,
        supplyCount = record.supplyCount, victoryType = record.victoryType, earnAtmMaxGold = record.earnAtmMaxGold, earnBedMaxGold = record.earnBedMaxGold,
        earnIVMaxGold = record.earnIVMaxGold, earnMaxEnergy = record.earnMaxEnergy, startGold = record.startGold, startEnergy = record.startEnergy
    };
}
