using System.Text.Json.Nodes;
using Morvale.Utils;
using TQ.ServerApis.Responses.Game;

/// The client of the game server. Its operations lie beside it.
public partial class TQServerApiGame(ITQEncryptor encryptor, MVLogger.LogType logTypes, MVLogger.OutputType logOutputTypes)
    : TQServerApi(encryptor, nameof(TQServerApiGame), logTypes, logOutputTypes)
{
    /// A call that makes, starts or ends a shared night is on its way.
    protected internal bool connectingServer;

    /// The sum of the versions of all tables that the client holds. The server refuses whoever plays by others.
    public Func<long> bookDataTotalVersion = static () => TQRootV2.Instance.TableVersions;

    /// The server refused. Tells the path.
    public event Action<string, ResponseGameHeader>? onServerFail;

    /// What waited for its turn is forgotten, so nobody would ever say that it is over.
    public override void Connect(string url, float timeout)
    {
        base.Connect(url, timeout);
        connectingServer = false;
    }

    /// When onSuccess runs, the player already has what the reply says of him beside its body. False when the same call is on its way
    /// already: then nobody hears of this one.
    protected internal bool Request<T>(string api, Dictionary<string, string>? httpHeader, JsonObject? body,
        Action<T>? onSuccess, Action<ResponseGameHeader>? onFail, Action<TQHttpError>? onError) where T : ResponseGame, new()
    {
        return Send<T>(api, httpHeader, Message(body), Receive, onError);

        Action Receive(T reply)
        {
            Check(reply.header.result, reply.header.serverTimestamp);
            if (!reply.isSuccess) return Refuse(reply.header);
            logger.Debug($"- [{api}] onSuccess()");
            reply.Apply(TQRootV2.Instance.player);
            return () => Tell(onSuccess, reply);
        }

        Action Refuse(ResponseGameHeader header) => () =>
        {
            logger.Warning($"- [{api}] onFail() / ToLog()= {header.ToLog()}");
            Tell(onFail, header);
            Raise(onServerFail, api, header);
        };
    }

    /// Any call that both sides know.
    public bool Request<T>(Request<T> call, Action<T>? onSuccess = null, Action<ResponseGameHeader>? onFail = null, Action<TQHttpError>? onError = null)
        where T : ResponseGame, new() => Request(call.Path, null, ServerJson.Body(call), onSuccess, onFail, onError);

    JsonObject Message(JsonObject? body)
    {
        var settings = TQRootV2.Instance.settings;
        var message = new JsonObject
        {
            ["header"] = new JsonObject
            {
                ["bookDataTotalVersion"] = bookDataTotalVersion(),
                ["appVersion"] = settings.version,
                ["platform"] = settings.GetCurrentPlatform().ToString()
            }
        };
        if (body != null) message["body"] = body;
        return message;
    }
}
