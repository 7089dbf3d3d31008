using System.Text.Json;

namespace Servers;

/// What the client counted during a battle. Missions follow it, as far as it can be true.
public sealed partial class GameServer
{
    /// No boost makes a bed earn as many times what its row says.
    const int MostOfBed = 10;

    void CountNight(Turn turn, BattleData battle, CampaignJsonData stage)
    {
        if (battle.result == Victory)
        {
            turn.Count("CAMPAIGN_VICTORY");
            turn.Reach("CAMPAIGN_COMPLETE_VICTORY_MAX_ID", stage.id);
            if (Recorded(turn, nameof(BattleCount.isDoorBroken)) is { ValueKind: JsonValueKind.True }) turn.Count("VICTORY_WITHOUT_DOOR");
        }
        CountPlay(turn, battle, Raw.IsNoneOrEmpty(stage.enemySpawnCounts) ? 0 : Raw.Ints(stage.enemySpawnCounts).Sum());
    }

    void CountCall(Turn turn, BattleData battle, IEnumerable<ChallengeMissionJsonData> rounds)
    {
        turn.Count("CHALLENGE_PLAY");
        if (battle.result == Victory) turn.Count("CHALLENGE_VICTORY");
        CountPlay(turn, battle, rounds.Sum(round => round.spawnEnemyMaxCount * (1L + Math.Max(round.missionTime, HoldingOut(round)) / Math.Max(1, round.spawnCoolTime))));
    }

    void CountPlay(Turn turn, BattleData battle, long monsters)
    {
        var towers = Tables.All<TowerJsonData>();
        long seconds = (long)turn.SecondsSince(battle);
        Count("BOSS_KILL", nameof(BattleCount.bossKillCount), Math.Min(monsters, seconds));
        Count("TOWER_SELL", nameof(BattleCount.removeTowerCount), seconds);
        Reach("BED_LEVEL_MAX", nameof(BattleCount.bedLevel), Highest("BED"));
        // The client begins at 1, with a door of level 0.
        Reach("DOOR_LEVEL_MAX", nameof(BattleCount.doorLevel), Highest("DOOR") + 1, -1);
        Reach("ATTACK_LEVEL_MAX", nameof(BattleCount.attackLevel), Highest("ATTACK"));
        Reach("TOWER_KIND_MAX", nameof(BattleCount.buildTowerTypeCount), towers.Count(tower => tower.level == 1));
        Reach("BED_GOLD_MAX", nameof(BattleCount.earnBedMaxGold), MostGoldOfBed);

        int Highest(string type) => towers.Where(tower => tower.towerType == type).Max(tower => tower.level);

        void Count(string action, string name, long most)
        {
            if (Number(turn, name, most) is > 0 and var number) turn.Count(action, number);
        }

        void Reach(string action, string name, long most, int more = 0)
        {
            if (Number(turn, name, most) + more is > 0 and var number) turn.Reach(action, number);
        }
    }

    void CountRoom(Turn turn, BattleData battle)
    {
        long seconds = (long)turn.SecondsSince(battle);
        turn.Count("MULTIPLAY_PLAY");
        if (Number(turn, nameof(RoomCount.bossKillCount), MostInRoom(Ward(battle.id), seconds)) is > 0 and var monsters) turn.Count("BOSS_KILL", monsters);
        if (Number(turn, nameof(RoomCount.removeCount), seconds) is > 0 and var towers) turn.Count("TOWER_SELL", towers);
        if (Number(turn, nameof(RoomCount.earnBedMaxGold), MostGoldOfBed) is > 0 and var gold) turn.Reach("BED_GOLD_MAX", gold);
    }

    long MostGoldOfBed => MostOfBed * (long)Tables.All<TowerJsonData>().Where(tower => tower.towerType == "BED").Max(tower => tower.resGold);

    /// 0 when it makes no sense.
    static long Number(Turn turn, string name, long most) =>
        Recorded(turn, name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt64(out long number) ? Math.Clamp(number, 0, most) : 0;

    static JsonElement? Recorded(Turn turn, string name) =>
        turn.Record is { ValueKind: JsonValueKind.Object } record && record.TryGetProperty(name, out var value) ? value : null;
}
