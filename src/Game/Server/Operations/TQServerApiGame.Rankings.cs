using TQ.ServerApis.Responses.Game;
using Error = System.Action<TQHttpError>;
using Fail = System.Action<TQ.ServerApis.Responses.Game.ResponseGameHeader>;

/// How shared nights went, of all players.
public partial class TQServerApiGame
{
    public void MultiplayRankingList(int multiPlayId, Action<ResponseMultiPlayRanking>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMultiPlayRanking(multiPlayId), onSuccess, onFail, onError);

    public void MultiplayRankingReceiveReward(int multiPlayId, int rank,
        Action<ResponseMultiPlayRankingReceive>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMultiPlayRankingReceive(multiPlayId, rank), onSuccess, onFail, onError);

    /// For having reached the rank at all.
    public void MultiplayRankingReceiveFirstReward(int multiPlayId, int rank,
        Action<ResponseMultiPlayRankingReceive>? onSuccess = null, Fail? onFail = null, Error? onError = null) =>
        Request(new RequestMultiPlayRankingReceiveFirst(multiPlayId, rank), onSuccess, onFail, onError);
}
