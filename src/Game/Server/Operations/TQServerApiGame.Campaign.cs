using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

/// Nights, and what an advertisement or a purchase unlocks in them.
public partial class TQServerApiGame
{
    /// What is unlocked, by the numbers of Ads.Helps.
    public enum BattleADUseType { trial = 1000, revival = 1001, invincible = 1003, firsttower = 1004, supply = 1005, paidup_door = 1100, paidup_bed = 1101 }

    public void CampaignSelectedCharacter(int characterId, Action<ResponseCurrentCampaign>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestSelectedCharacter(characterId), onSuccess, onFail, onError);

    public void CampaignStart(int campaignId, Action<ResponseCampaignStart>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestCampaignStart(campaignId), onSuccess, onFail, onError);

    /// PlayTime: whole seconds.
    public void CampaignEnd(int campaignId, CampaignResult campaignResult, string token, int playTime, CampaignRecord campaignRecord,
        Action<ResponseCampaignEnd>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestCampaignEnd(campaignId, (int)campaignResult, token, playTime, Sent(campaignRecord)), onSuccess, onFail, onError);

    /// Whether the battle's reward may be multiplied for an advertisement.
    public void CampaignEndMultiplyAdFlag(Action<ResponseCampaignPaidFlag>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestCampaignEndMultiplyFlag(), onSuccess, onFail, onError);

    public void CampaignEndMultiply(int campaignId, CampaignResult campaignResult, string token,
        Action<ResponseCampaignEndMultiply>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestCampaignEndMultiply(campaignId, (int)campaignResult, token), onSuccess, onFail, onError);

    /// Whether it may be unlocked now.
    public void CampaignBattleADFlag(BattleADUseType flag, Action<ResponseCampaignPaidFlag>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestHelpFlag((int)flag), onSuccess, onFail, onError);

    public void CampaignBattleADCost(BattleADUseType flag, Action<ResponseInGameADResponse>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestHelp((int)flag), onSuccess, onFail, onError);

    /// PassedTime: of the battle, whole seconds.
    public void SupplyRewardCost(bool isFree, int passedTime, Action<ResponseSupplyAD>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request<ResponseSupplyAD>(isFree ? new RequestFreeParcel(passedTime) : new RequestParcel(passedTime), onSuccess, onFail, onError);

    /// Lends a character for the next battle.
    public void CampaignTrialCost(int characterId, Action<ResponseInGameADResponse>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestTrial(characterId), onSuccess, onFail, onError);
}
