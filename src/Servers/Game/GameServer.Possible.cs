namespace Servers;

/// What can have happened since a battle began, by the tables. It is far less than anybody needs: an honest win that is refused is worse
/// than one that is not deserved.
public sealed partial class GameServer
{
    /// Seconds in which a group of monsters comes and is beaten. With every card of the game at its highest level nobody took less than 9.
    const int Quickest = 4;

    /// The same in a room, where four good players beat nobody within 40 seconds, and monsters that run within 5.
    const int QuickestInRoom = 10;

    /// Of monsters that run, each group comes on every route. Some who are beaten count twice.
    const int MostRoutes = 4, Twice = 2;

    /// Seconds from its start until a night can be won.
    int ShortestNight(CampaignJsonData stage) =>
        Tables.Constant("BATTLE_PREPARATION_TIME", 0) + (Raw.IsNoneOrEmpty(stage.enemySpawnTimes) ? 0 : Math.Min(stage.playTimeSec, Quickest * Raw.Texts(stage.enemySpawnTimes).Length));

    /// Until these rounds can be done.
    int ShortestCall(ChallengeMissionJsonData[] done) =>
        done.Length == 0 ? 0 : Tables.Constant("CHALLENGE_PREPARATION_TIME", 0) + done.Sum(round => round.missionType switch
        {
            "TIME" => HoldingOut(round),
            "KILL" => round.missionWaitTime + Quickest * ((round.missionGoalValue - 1) / Math.Max(1, round.spawnEnemyMaxCount) + 1),
            _ => 0
        });

    /// Monsters that a team can have beaten so many seconds after its start. Whoever clears the ward meets the next ones at once.
    static int MostInRoom(MultiPlayCampaignJsonData ward, long seconds)
    {
        long groups = seconds < ward.battleReadyTime ? 0 : 1 + (Math.Min(seconds, ward.battleReadyTime + ward.playTimeSec) - ward.battleReadyTime) / QuickestInRoom;
        int[] first = Raw.IsNoneOrEmpty(ward.enemyBasicSpawnCounts) ? [] : Raw.Ints(ward.enemyBasicSpawnCounts);
        long monsters = first.Take((int)groups).Sum() + Math.Max(0, groups - first.Length) * ward.enemyRndSpawnCountMax;
        return (int)Math.Min(HighestScore, monsters * Twice * (ward.playType.Contains("RUN") ? MostRoutes : 1));
    }
}
