/// Of a night.
public sealed class PopupBattleResultParamCampaign(PopupBattleResultParam.ResultType resultType, int playerCharacterId, int bossCharacterId, int rewardId,
    int campaignId, CampaignResult campaignResult, string token, int playTime, TQServerApiGame.CampaignRecord campaignRecord)
    : PopupBattleResultParam(BattleMode.CAMPAIGN, resultType, playerCharacterId, bossCharacterId, rewardId)
{
    public int campaignId = campaignId;
    public CampaignResult campaignResult = campaignResult;
    public string token = token;

    /// Whole seconds.
    public int playTime = playTime;

    public TQServerApiGame.CampaignRecord campaignRecord = campaignRecord;

    public override string GetModeName() => "MODE_CAMPAIGN".GetML();
}
