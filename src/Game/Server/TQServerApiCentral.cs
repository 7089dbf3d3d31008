/*
 * Sends calls to the central server and turns each reply into a callback for whoever asked. The
 * public overload takes path and body from a typed call; the internal one gives Send its Receive
 * function, together with onError. Receive checks the header first, then returns the action that
 * tells of success or refusal, instead of telling it itself.
 */
using System.Text.Json.Nodes;
using Morvale.Utils;
using TQ.ServerApis.Responses.Central;

/// The client of the central server, which knows the accounts and where their games are kept.
public sealed partial class TQServerApiCentral(ITQEncryptor encryptor, MVLogger.LogType logTypes, MVLogger.OutputType logOutputTypes)
    : TQServerApi(encryptor, nameof(TQServerApiCentral), logTypes, logOutputTypes)
{
    /// The server refused. Tells the path.
    public event Action<string, ResponseCentralHeader>? onServerFail;

    /// Any call that both sides know.
    public void Request<T>(Request<T> call, Action<T>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError)
        where T : ResponseCentral, new() => Request(call.Path, null, ServerJson.Body(call), onSuccess, onFail, onError);

    internal void Request<T>(string api, Dictionary<string, string>? httpHeader, JsonObject? reqParam,
        Action<T>? onSuccess, Action<ResponseCentralHeader>? onFail, Action<TQHttpError>? onError) where T : ResponseCentral, new()
    {
        Send<T>(api, httpHeader, reqParam, Receive, onError);

        Action Receive(T reply)
        {
            Check(reply.header.result, reply.header.serverTimestamp);
            if (!reply.isSuccess) return Refuse(reply.header);
            logger.Debug($"- [{api}] onSuccess()");
            return () => Tell(onSuccess, reply);
        }

        // Runs only when the returned action is invoked, the warning included. The caller's onFail
        // goes before onServerFail, so general listeners come second.
        Action Refuse(ResponseCentralHeader header) => () =>
        {
            logger.Warning($"- [{api}] onFail() / ToLog()= {header.ToLog()}");
            Tell(onFail, header);
            Raise(onServerFail, api, header);
        };
    }
}
