using System.Text.Json.Nodes;

/// The part of a battle's record that the server wants to know.
public partial class TQServerApiGame
{
    static JsonObject Sent(CampaignRecord record) => new()
    {
        ["attackLevel"] = record.attackLevel, ["bedLevel"] = record.bedLevel, ["bossKillCount"] = record.bossKillCount,
        ["buildTowerTypeCount"] = record.buildTowerTypeCount, ["doorLevel"] = record.doorLevel, ["isDoorBroken"] = record.isDoorBroken,
        ["pharmacyLevel"] = record.pharmacyLevel, ["removeTowerCount"] = record.removeTowerCount, ["supplyCount"] = record.supplyCount,
        ["victoryType"] = record.victoryType, ["earnAtmMaxGold"] = record.earnAtmMaxGold, ["earnBedMaxGold"] = record.earnBedMaxGold,
        ["earnIVMaxGold"] = record.earnIVMaxGold, ["earnMaxEnergy"] = record.earnMaxEnergy, ["startGold"] = record.startGold,
        ["startEnergy"] = record.startEnergy
    };

    static JsonObject Sent(ChallengeRecord record)
    {
        var sent = Sent((CampaignRecord)record);
        sent["missionRewardCnt"] = record.missionRewardCnt;
        sent["selectedMissionIds"] = string.Concat(record.selectedMissionRewardIds.Select(static id => $"{id}|"));
        return sent;
    }
}
