using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

public partial class TQServerApiGame
{
    public void ChallengeStart(int challengeId, int level, Action<ResponseChallengeStart>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestChallengeStart(challengeId, level), onSuccess, onFail, onError);

    /// Without a record it tells of a battle in which nothing happened.
    public void ChallengeEnd(int challengeId, int level, int clearedWaveId, CampaignResult campaignResult, string token, ChallengeRecord? campaignRecord,
        Action<ResponseChallengeEnd>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestChallengeEnd(challengeId, level, clearedWaveId, (int)campaignResult, token, Sent(campaignRecord ?? new())), onSuccess, onFail, onError);

    /// How many players survived each level.
    public void GetChallengeDetail(int challengeId, Action<ResponseChallengeSurvivor>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestChallengeDetail(challengeId), onSuccess, onFail, onError);
}
