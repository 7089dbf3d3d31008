using System.Text.Json.Nodes;
using TQ.ServerApis.Responses.Game;

/// What a shared night came to, as this client saw it. Members whom it does not know are passed over.
public sealed class MultiPlayRecord
{
    public enum Victory { VICTORY = 1, DEFEAT = 2 }

    public int victoryType = (int)Victory.VICTORY;

    /// By battle id, in the order of the members.
    public OrderedDictionary<int, MultiPlayerRecord> indivisualRecords { get; } = [];

    /// Monsters that the whole room has beaten.
    public long totalKillCount;

    public long bossKillCount { get => totalKillCount; set => totalKillCount = value; }

    /// For all who are in the room now.
    public void Initialize()
    {
        foreach (var player in RelayClient.Instance!.Players) indivisualRecords[player.BattleID] = new(player.BattleID);
    }

    public void RecordBuild(int id, TowerData tower) => Of(id)?.RecordBuildCount(tower.towerType);
    public void RecordUpgrade(int id, TowerData tower) => Of(id)?.RecordUpgrade(tower.towerType, tower.id);

    public void RecordRemove(int id)
    {
        if (Of(id) is { } one) one.removeTowerCount++;
    }

    public void RecordGift(int giverId, int receiverId, long gold, long energy)
    {
        Of(giverId)?.RecordGift(gold, energy);
        Of(receiverId)?.RecordReceive(gold, energy);
    }

    public void RecordEarnResources(int id, long gold, long energy) => Of(id)?.RecordEarnResources(gold, energy);
    public void RecordSpend(int id, long gold, long energy) => Of(id)?.RecordSpendResources(gold, energy);
    public void RecordTowerEarnMax(int id, TOWER_CATEGORY category, SpecialTowerType special, long amount) => Of(id)?.RecordTowerEarnMax(category, special, amount);
    public void RecordTeamSkill(int id) => Of(id)?.RecordUseTeamSkill();

    public void RecordDieMainCharacter(int id)
    {
        if (Of(id) is { } one) one.mainCharacterAlive = MultiPlayerRecord.Dead;
    }

    public void RecordOrbs(BattlePlayer side) => Of(side.playerID)?.RecordOrbs(side);

    public int GetAliveUnitCount() => indivisualRecords.Values.Count(static one => one.mainCharacterAlive == MultiPlayerRecord.Alive);

    /// As the game server wants it, misspelt as it is: this client's own member, and a checksum for each.
    public JsonObject MakeJsonObject()
    {
        var me = RelayClient.Instance!.LocalPlayer;
        var own = indivisualRecords[me.BattleID];
        var count = new RoomCount
        {
            victoryType = victoryType, characterId = me.Get(MemberProperty.Character, 0), characterLv = me.Get(MemberProperty.Level, 0),
            characterAliveStatus = own.mainCharacterAlive, bossKillCount = me.Get(MemberProperty.Kills, 0),
            acquireGoldAmount = own.earnGold, acquireEnergyAmount = own.earnEnergy,
            giftGoldAmount = own.giftGold, giftEnergyAmount = own.giftEnergy, giftCount = own.giftCount,
            recieveGoldAmount = own.receiveGold, recieveEnergyAmount = own.receiveEnergy,
            spentGoldAmount = own.spendGold, spentEnergyAmount = own.spendEnergy,
            totalBuildCount = own.GetBuildCount(), totalUpgradeCount = own.GetUpgradeCount(), removeCount = own.removeTowerCount,
            totalBossKillCount = totalKillCount, useMultiPlaySkillCount = own.useTeamSkillCount,
            earnBedMaxGold = own.earnBedMaxGold, earnIVMaxGold = own.earnIVMaxGold, earnMaxEnergy = own.earnMaxEnergy,
            orbIds = [.. own.obtainedOrbs], emblemId = me.Get(MemberProperty.Badge, -1),
            checkSums = [.. indivisualRecords.Values.Select(static one => new RoomCount.Side(one.playerId, one.GetCheckSum()))]
        };
        return JsonObject.Create(ServerJson.Element(count))!;
    }

    public void Dispose()
    {
        foreach (var one in indivisualRecords.Values) one.Dispose();
        indivisualRecords.Clear();
    }

    MultiPlayerRecord? Of(int id) => indivisualRecords.GetValueOrDefault(id);
}
