using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

/// Nights, and what an advertisement or a purchase unlocks in them.
public partial class TQServerApiGame
{
    /// What is unlocked. The names are parts of paths.
    public enum BattleADUseType { trial = 1000, revival = 1001, invincible = 1003, firsttower = 1004, supply = 1005, paidup_door = 1100, paidup_bed = 1101 }

    public void CampaignSelectedCharacter(int characterId, Action<ResponseCurrentCampaign>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("campaign/selectedcharacter", null, new() { ["characterId"] = characterId }, onSuccess, onFail, onError);

    public void CampaignStart(int campaignId, Action<ResponseCampaignStart>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("campaign/start", null, new() { ["campaignId"] = campaignId }, onSuccess, onFail, onError);

    /// PlayTime: whole seconds.
    public void CampaignEnd(int campaignId, CampaignResult campaignResult, string token, int playTime, CampaignRecord campaignRecord,
        Action<ResponseCampaignEnd>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("campaign/complete", null, new()
        {
            ["campaignId"] = campaignId, ["campaignResult"] = (int)campaignResult, ["token"] = token, ["playtime"] = playTime,
            ["campaignRecord"] = Sent(campaignRecord)
        }, onSuccess, onFail, onError);

    /// Whether the battle's reward may be multiplied for an advertisement.
    public void CampaignEndMultiplyAdFlag(Action<ResponseCampaignPaidFlag>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("campaign/complete/multiply/flag", null, new(), onSuccess, onFail, onError);

    public void CampaignEndMultiply(int campaignId, CampaignResult campaignResult, string token,
        Action<ResponseCampaignEndMultiply>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("campaign/complete/multiply/cost", null, new()
        {
            ["campaignId"] = campaignId, ["campaignResult"] = (int)campaignResult, ["token"] = token
        }, onSuccess, onFail, onError);

    /// Whether it may be unlocked now.
    public void CampaignBattleADFlag(BattleADUseType flag, Action<ResponseCampaignPaidFlag>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request($"campaign/{PathOf(flag)}/flag", null, new(), onSuccess, onFail, onError);

    public void CampaignBattleADCost(BattleADUseType flag, Action<ResponseInGameADResponse>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request($"campaign/{PathOf(flag)}/cost", null, new(), onSuccess, onFail, onError);

    /// PassedTime: of the battle, whole seconds.
    public void SupplyRewardCost(bool isFree, int passedTime, Action<ResponseSupplyAD>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request($"campaign/{(isFree ? "freesupply" : PathOf(BattleADUseType.supply))}/cost", null, new() { ["playTime"] = passedTime }, onSuccess, onFail, onError);

    /// Lends a character for the next battle.
    public void CampaignTrialCost(int characterId, Action<ResponseInGameADResponse>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request($"campaign/{PathOf(BattleADUseType.trial)}/cost", null, new() { ["characterId"] = characterId }, onSuccess, onFail, onError);

    static string PathOf(BattleADUseType flag) => flag switch
    {
        BattleADUseType.paidup_bed => "paidup/shelter",
        BattleADUseType.paidup_door => "paidup/door",
        _ => flag.ToString()
    };
}
