using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

public partial class TQServerApiGame
{
    public void MissionGetAlwaysAll(Action<ResponseMissions>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMissions(), onSuccess, onFail, onError);

    public void MissionReceiveAlwaysOne(string missionId, Action<ResponseMissionReceive>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMissionReceive(missionId), onSuccess, onFail, onError);

    /// Up to a step.
    public void MissionReceiveAlwaysOne(string missionId, int requireStep,
        Action<ResponseMissionReceive>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMissionReceive(missionId, requireStep), onSuccess, onFail, onError);

    public void MissionReceiveAlwaysDaily(Action<ResponseMissionReceive>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMissionReceiveDaily(), onSuccess, onFail, onError);

    public void MissionReceiveAlwaysPermanent(Action<ResponseMissionReceive>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMissionReceivePermanent(), onSuccess, onFail, onError);

    public void MissionReceiveGameEventOne(string gameEventId, long gameEventSubId, string missionId, int step,
        Action<ResponseGameEventMissionReceive>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestGameEventMissionReceive(gameEventId, gameEventSubId, missionId, step), onSuccess, onFail, onError);

    /// How many players completed each step of an event.
    public void GameEventOverAllServerCompletedSteps(string gameEventId,
        Action<ResponseGameEventOverAllServerCompletedSteps>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestGameEventOverAllServerCompletedSteps(gameEventId), onSuccess, onFail, onError);
}
