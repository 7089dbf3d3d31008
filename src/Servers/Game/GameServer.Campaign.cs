namespace Servers;

/// Nights: what they cost, what they bring.
public sealed partial class GameServer
{
    const int Victory = 1, Defeat = 2;
    const string DoubledNight = "campaign/complete/multiply";

    void AddCampaign()
    {
        Add("campaign/selectedcharacter", SelectCharacter);
        Add("campaign/start", StartCampaign);
        Add("campaign/complete", CompleteCampaign);
        AddFlag<ResponseCampaignPaidFlag>(DoubledNight, CheckDoubling);
        Add(DoubledNight + "/cost", DoubleCampaign);
        AddHelps();
    }

    ResponseCurrentCampaign SelectCharacter(Turn turn)
    {
        turn.Player.campaign.selectedCharacterId = Owned(turn.Player.characters, turn.Int("characterId")).characterId;
        return new() { body = new() { currentCampaign = turn.Player.campaign } };
    }

    ResponseCampaignStart StartCampaign(Turn turn)
    {
        var (player, stage) = (turn.Player, Night(turn.Int("campaignId")));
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

    ResponseCampaignEnd CompleteCampaign(Turn turn)
    {
        var (player, battle) = (turn.Player, turn.Battle(BattleData.Campaign, turn.Int("campaignId")));
        var stage = Night(battle.id);
        if (battle.isReported) return new() { body = turn.AnsweredAgain(battle, new ResponseCampaignEnd.Body { currentCampaign = player.campaign }) };

        turn.CheckPlayTime(battle, turn.Int("playtime"));
        battle.result = turn.Int("campaignResult") == Victory ? Victory : Defeat;
        if (battle.result == Victory) turn.CheckPlayTime(battle, ShortestNight(stage));
        turn.Grant(battle.result == Victory ? stage.victoryRewardId : stage.defeatRewardId, RewardFactor(player));
        if (battle.result == Victory && stage.id > player.campaign.maxCampaignId)
        {
            player.campaign.maxCampaignId = stage.id;
            turn.Grant(stage.firstVictoryRewardId);
        }
        CountNight(turn, battle, stage);
        return new() { body = turn.Answered(battle, new ResponseCampaignEnd.Body { currentCampaign = player.campaign }) };
    }

    static void CheckDoubling(Turn turn)
    {
        if (!turn.Player.battles.Exists(one => one is { kind: BattleData.Campaign, isReported: true, isMultiplied: false })) throw new Refused("NOT_AVAILABLE_ADS");
    }

    ResponseCampaignEndMultiply DoubleCampaign(Turn turn)
    {
        var battle = turn.Battle(BattleData.Campaign, turn.Int("campaignId"));
        var stage = Night(battle.id);
        if (!battle.isReported) throw new Refused(Refused.Invalid);
        if (battle.isMultiplied) throw new Refused("ALREADY_RECEIVED");
        turn.UseAd(DoubledNight);
        battle.isMultiplied = true;
        if (battle.result == Victory) turn.GrantRest(stage.victoryAdRewardId, stage.victoryRewardId, RewardFactor(turn.Player));
        else turn.GrantRest(stage.defeatAdRewardId, stage.defeatRewardId, RewardFactor(turn.Player));
        return new() { body = turn.Rewarded(new ResponseCampaignEndMultiply.Body()) };
    }

    CampaignJsonData Night(int id) => Tables.Find<CampaignJsonData>(one => one.id == id) ?? throw new Refused(Refused.Invalid);

    /// The lab makes nights worth more.
    double RewardFactor(PlayerData player) => 1 + player.passiveStats.Sum(stat => StatRow(stat) is { statType: RewardStat } row ? (double)row.statValue : 0);
}
