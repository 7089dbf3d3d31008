namespace Servers;

/// Nights: what they cost, what they bring.
public sealed partial class GameServer
{
    const int Victory = 1, Defeat = 2;

    /// The mode of nights with lessons: who loses one before his first victory gets his Hearts back, unless nobody can have lost it so soon.
    const int Lessons = 1;

    void AddCampaign()
    {
        Add<RequestSelectedCharacter, ResponseCurrentCampaign>(SelectCharacter);
        Add<RequestCampaignStart, ResponseCampaignStart>(StartCampaign);
        Add<RequestCampaignEnd, ResponseCampaignEnd>(CompleteCampaign);
        AddFlag<RequestCampaignEndMultiplyFlag, ResponseCampaignPaidFlag>(Ads.Night, CheckDoubling);
        Add<RequestCampaignEndMultiply, ResponseCampaignEndMultiply>(DoubleCampaign);
        AddHelps();
    }

    ResponseCurrentCampaign SelectCharacter(Turn turn, RequestSelectedCharacter asked)
    {
        turn.Player.campaign.selectedCharacterId = Owned(turn.Player.characters, asked.characterId).characterId;
        return new() { body = new() { currentCampaign = turn.Player.campaign } };
    }

    ResponseCampaignStart StartCampaign(Turn turn, RequestCampaignStart asked)
    {
        var (player, stage) = (turn.Player, Night(asked.campaignId));
        // The last one of the table only tells what comes next.
        if (stage.id > player.campaign.maxCampaignId + 1 || stage.id == Tables.All<CampaignJsonData>().Max(one => one.id)) throw new Refused(Refused.Invalid);
        turn.Pay(TQCostType.Stamina, -1, stage.reqStamina);

        var battle = turn.Begin(BattleData.Campaign, stage.id);
        if (player.trialCharacterId > 0) (battle.characterId, player.trialCharacterId) = (player.trialCharacterId, 0);
        battle.usesLeft = helps.Keys.ToDictionary(help => help, UsesOf);
        return new()
        {
            body = new()
            {
                stamina = player.stamina, token = battle.token, seed = battle.seed,
                availableCampaignPaidActions = [.. helps.Keys.Where(help => help != FreeParcel).Select(help => new ResponseCampaignStart.AvailableCampaignPaidAction { id = help, availableCount = UsesOf(help) })]
            }
        };
    }

    ResponseCampaignEnd CompleteCampaign(Turn turn, RequestCampaignEnd asked)
    {
        var (player, battle) = (turn.Player, turn.Battle(asked.token, BattleData.Campaign, asked.campaignId));
        var stage = Night(battle.id);
        if (battle.isReported) return new() { body = turn.AnsweredAgain(battle, new ResponseCampaignEnd.Body { currentCampaign = player.campaign }) };

        turn.Record = asked.campaignRecord;
        turn.CheckPlayTime(battle, asked.playtime);
        battle.result = asked.campaignResult == Victory ? Victory : Defeat;
        if (battle.result == Victory) turn.CheckPlayTime(battle, ShortestNight(stage));
        if (PayBack(turn, battle, stage)) return new() { body = turn.Answered(battle, new ResponseCampaignEnd.Body { currentCampaign = player.campaign }) };
        turn.Grant(battle.result == Victory ? stage.victoryRewardId : stage.defeatRewardId, RewardFactor(player));
        if (battle.result == Victory && stage.id > player.campaign.maxCampaignId)
        {
            player.campaign.maxCampaignId = stage.id;
            turn.Grant(stage.firstVictoryRewardId);
        }
        CountNight(turn, battle, stage);
        return new() { body = turn.Answered(battle, new ResponseCampaignEnd.Body { currentCampaign = player.campaign }) };
    }

    /// Who lost a lesson has his Hearts back, and nothing else: nobody loses for a living.
    bool PayBack(Turn turn, BattleData battle, CampaignJsonData stage)
    {
        if (battle.result != Defeat || stage.mode != Lessons || stage.id <= turn.Player.campaign.maxCampaignId || turn.SecondsSince(battle) < Tables.Constant("BATTLE_PREPARATION_TIME", 0)
            || turn.ItemOf(ITEM_TYPE.STAMINA) is not { } hearts) return false;
        turn.GrantItem(hearts.id, stage.reqStamina);
        return battle.isMultiplied = true;
    }

    static void CheckDoubling(Turn turn)
    {
        if (!turn.Player.battles.Exists(one => one is { kind: BattleData.Campaign, isReported: true, isMultiplied: false })) throw new Refused("NOT_AVAILABLE_ADS");
    }

    ResponseCampaignEndMultiply DoubleCampaign(Turn turn, RequestCampaignEndMultiply asked)
    {
        var battle = turn.Battle(asked.token, BattleData.Campaign, asked.campaignId);
        var stage = Night(battle.id);
        if (!battle.isReported) throw new Refused(Refused.Invalid);
        if (battle.isMultiplied) throw new Refused("ALREADY_RECEIVED");
        turn.UseAd(Ads.Night);
        battle.isMultiplied = true;
        if (battle.result == Victory) turn.GrantRest(stage.victoryAdRewardId, stage.victoryRewardId, RewardFactor(turn.Player));
        else turn.GrantRest(stage.defeatAdRewardId, stage.defeatRewardId, RewardFactor(turn.Player));
        return new() { body = turn.Rewarded(new ResponseCampaignEndMultiply.Body()) };
    }

    CampaignJsonData Night(int id) => Tables.Find<CampaignJsonData>(one => one.id == id) ?? throw new Refused(Refused.Invalid);

    /// The lab makes nights worth more.
    double RewardFactor(PlayerData player) => 1 + player.passiveStats.Sum(stat => StatRow(stat) is { statType: RewardStat } row ? (double)row.statValue : 0);
}
