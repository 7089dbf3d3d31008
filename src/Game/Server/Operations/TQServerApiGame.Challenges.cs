using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

public partial class TQServerApiGame
{
    public void ChallengeStart(int challengeId, int level, Action<ResponseChallengeStart>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("challenge/start", null, new() { ["challengeId"] = challengeId, ["level"] = level }, onSuccess, onFail, onError);

    /// Without a record it tells of a battle in which nothing happened.
    public void ChallengeEnd(int challengeId, int level, int clearedWaveId, CampaignResult campaignResult, string token, ChallengeRecord? campaignRecord,
        Action<ResponseChallengeEnd>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("challenge/complete", null, new()
        {
            ["challengeId"] = challengeId, ["level"] = level, ["clearedWaveId"] = clearedWaveId, ["campaignResult"] = (int)campaignResult,
            ["token"] = token, ["campaignRecord"] = Sent(campaignRecord ?? new())
        }, onSuccess, onFail, onError);

    /// How many players survived each level.
    public void GetChallengeDetail(int challengeId, Action<ResponseChallengeSurvivor>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request("challenge/detail", null, new() { ["challengeId"] = challengeId }, onSuccess, onFail, onError);
}
