namespace Servers;

/// Shifts On Call: rounds of tasks, each with its reward.
public sealed partial class GameServer
{
    void AddChallenge()
    {
        Add<RequestChallengeStart, ResponseChallengeStart>(StartChallenge);
        Add<RequestChallengeEnd, ResponseChallengeEnd>(CompleteChallenge);
        Add<RequestChallengeDetail, ResponseChallengeSurvivor>((turn, asked) => new() { body = new() { playerChallenge = WithSurvivors(turn.Player, asked.challengeId) } });
    }

    ResponseChallengeStart StartChallenge(Turn turn, RequestChallengeStart asked)
    {
        var (player, level) = (turn.Player, Call(asked.challengeId, asked.level));
        if (player.campaign.maxCampaignId < Tables.Constant("CHALLENGE_ACCESSIBLE_CAMPAIGN_ID", 0) || level.level > BestLevel(player, level.id) + 1) throw new Refused(Refused.Invalid);
        if (level.startCostId > 0) turn.Pay(level.startCostId);
        var battle = turn.Begin(BattleData.Challenge, level.id, level.level);
        return new() { body = turn.Rewarded(new ResponseChallengeStart.Body { token = battle.token, seed = battle.seed }) };
    }

    /// The round that was reached counts only when the last one is done.
    ResponseChallengeEnd CompleteChallenge(Turn turn, RequestChallengeEnd asked)
    {
        var (player, battle) = (turn.Player, turn.Battle(asked.token, BattleData.Challenge, asked.challengeId, asked.level));
        var level = Call(battle.id, battle.level);
        if (battle.isReported) return new() { body = turn.AnsweredAgain(battle, new ResponseChallengeEnd.Body { playerChallenge = WithSurvivors(player, level.id) }) };

        turn.Record = asked.campaignRecord;
        int reached = asked.clearedWaveId;
        battle.result = asked.campaignResult;
        var rounds = Tables.All<ChallengeMissionJsonData>().Where(round => round.id == level.challengeMissionId).ToArray();
        var done = Array.FindAll(rounds, round => battle.result == Victory || round.waveId < reached);
        turn.CheckPlayTime(battle, ShortestCall(done));
        foreach (var round in done) turn.Grant(round.rewardId, RewardFactor(player));
        if (battle.result == Victory && level.level > BestLevel(player, level.id))
        {
            player.challenges.RemoveAll(one => one.challengeId == level.id);
            player.challenges.Add(new() { challengeId = level.id, maxLevel = level.level });
            turn.Store.Set(Survivors(level.id), player.publicId, level.level);
            turn.Grant(level.firstVictoryRewardId);
        }
        CountCall(turn, battle, rounds.Where(round => round.waveId <= reached));
        return new() { body = turn.Answered(battle, new ResponseChallengeEnd.Body { playerChallenge = WithSurvivors(player, level.id) }) };
    }

    /// The seconds that a round takes whoever plays it: 0 for most.
    static int HoldingOut(ChallengeMissionJsonData round) => round.missionType == "TIME" ? round.missionWaitTime + round.missionGoalValue : 0;

    ChallengeJsonData Call(int id, int level) => Tables.Find<ChallengeJsonData>(one => one.id == id && one.level == level) ?? throw new Refused(Refused.Invalid);

    static int BestLevel(PlayerData player, int challenge) => player.challenges.Find(one => one.challengeId == challenge)?.maxLevel ?? 0;

    /// Whoever came through a level came through those before it.
    EntityChallenge WithSurvivors(PlayerData player, int challenge)
    {
        var levels = Tables.All<ChallengeJsonData>().Where(one => one.id == challenge).ToArray();
        if (levels.Length == 0) throw new Refused(Refused.Invalid);
        return new()
        {
            challengeId = challenge, maxLevel = BestLevel(player, challenge),
            survivors = [.. levels.Select(one => new EntityChallenge.EntityChallengeSurvivor { level = one.level, survivor = Store.CountAtLeast(Survivors(challenge), one.level) })]
        };
    }

    static string Survivors(int challenge) => $"challenge {challenge}";
}
