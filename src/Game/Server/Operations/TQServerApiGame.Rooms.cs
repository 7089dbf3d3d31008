using System.Text.Json.Nodes;
using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

/// Nights together.
public partial class TQServerApiGame
{
    /// RoomType: 1 for everybody, 2 for friends.
    public void CreateMultiPlayRoom(int roomType, bool freeMode, Action<ResponseCreateRoom>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        RequestAlone(new RequestCreateRoom(roomType, freeMode), onSuccess, onFail, onError);

    /// NetworkId: the player's own in the battle.
    public void StartMultiPlay(string roomId, string token, int networkId, int multiPlayId,
        Action<ResponseStartMultiPlay>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        RequestAlone(new RequestStartMultiPlay(roomId, multiPlayId, token, networkId), onSuccess, onFail, onError);

    /// PlayTime: whole seconds. The records stay with the caller, who may send them again.
    public void EndMultiPlay(string roomId, string token, int playTime, int multiplayResult, JsonObject multiPlayRecord, JsonObject multiPlayRecord2nd,
        Action<ResponseEndMultiPlay>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        RequestAlone(new RequestEndMultiPlay(roomId, multiplayResult, token, playTime, ServerJson.Element(multiPlayRecord), ServerJson.Element(multiPlayRecord2nd)), onSuccess, onFail, onError);

    /// Whether the battle's reward may be multiplied for an advertisement.
    public void ShowADInMultiPlay(Action<ResponseShowADInMultiPlay>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestShowADInMultiPlay(), onSuccess, onFail, onError);

    public void MultiPlayEndMultiply(string roomId, string token, int multiplayResult,
        Action<ResponseMultiPlayEndMultiply>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMultiPlayEndMultiply(roomId, multiplayResult, token), onSuccess, onFail, onError);

    public void MultiPlayEnter(Action<ResponseMultiPlayEnter>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMultiPlayEnter(), onSuccess, onFail, onError);

    /// Takes the reward of a battle that was never told of.
    public void MultiPlayMissRewardComplete(string roomId,
        Action<ResponseMultiPlayMissRewardComplete>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMultiPlayMissRewardComplete(roomId), onSuccess, onFail, onError);

    /// One at a time: another call meanwhile is dropped, and nobody hears of it. So is the same call made again while its failure is
    /// still being told.
    void RequestAlone<T>(Request<T> call, Action<T>? onSuccess, Fail? onFail, Error? onError) where T : ResponseGame, new()
    {
        if (connectingServer) return;
        connectingServer = true;
        if (!Request(call, reply => Free(onSuccess, reply), header => Free(onFail, header), error => Free(onError, error)))
            connectingServer = false;
    }

    /// Whoever hears of the outcome may call again at once.
    void Free<T>(Action<T>? callback, T outcome)
    {
        connectingServer = false;
        callback?.Invoke(outcome);
    }
}
