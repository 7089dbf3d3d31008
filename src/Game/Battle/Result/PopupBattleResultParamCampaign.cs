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

    /// To be read back.
    PopupBattleResultParamCampaign() : this(default, 0, 0, 0, 0, default, "", 0, new()) { }

    public override string GetModeName() => "MODE_CAMPAIGN".GetML();
}
