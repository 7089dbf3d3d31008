/// Of a challenge.
public sealed class PopupBattleResultParamMission(PopupBattleResultParam.ResultType resultType, int playerCharacterId, int bossCharacterId, int rewardId,
    int challengeId, int level, int clearedWaveId, CampaignResult campaignResult, string token, int playTime, TQServerApiGame.ChallengeRecord? campaignRecord)
    : PopupBattleResultParam(BattleMode.MISSION, resultType, playerCharacterId, bossCharacterId, rewardId)
{
    public int challengeId = challengeId, level = level, clearedWaveId = clearedWaveId;
    public CampaignResult campaignResult = campaignResult;
    public string token = token;

    /// Whole seconds.
    public int playTime = playTime;

    public TQServerApiGame.ChallengeRecord? campaignRecord = campaignRecord;

    /// To be read back.
    PopupBattleResultParamMission() : this(default, 0, 0, 0, 0, 0, 0, default, "", 0, null) { }

    public override string GetModeName() => "MODE_CHALLENGE".GetML();
}
