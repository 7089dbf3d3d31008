using System.Text.Json.Nodes;
using Morvale.Net;
using Morvale.Utils;

/// What the clients of both servers have in common. Whoever calls hears of the outcome before those who listen to the client, and
/// each onRequest is followed by one onRequestDone, whatever goes wrong between them.
public abstract class TQServerApi(ITQEncryptor encryptor, string loggerName, MVLogger.LogType logTypes, MVLogger.OutputType logOutputTypes)
{
    /// Seconds that the clock may jump between two answers.
    const double ClockTolerance = 25;

    const string Failure = "Somebody who heard how a call went failed";

    protected readonly MVLogger logger = new(loggerName, logTypes, logOutputTypes);
    protected readonly ITQEncryptor _encryptor = encryptor;
    internal readonly TQHttpSession _session = new();

    public event Action? onRequest, onRequestDone;

    /// No answer came, or none that could be read. Tells the path.
    public event Action<string, TQHttpError>? onServerError;

    /// Timeout: seconds that one attempt may take. Calls that still wait for their turn are forgotten.
    public virtual void Connect(string url, float timeout)
    {
        logger.Debug($"Connect to url: {url}, with timeout: {timeout}");
        _session.Connect(url, timeout);
    }

    /// Receive takes the reply and gives back what is left to do once nothing can be wrong with it any more: telling the caller. False when
    /// the same call is on its way already.
    private protected bool Send<T>(string api, Dictionary<string, string>? httpHeader, JsonObject? parameters, Func<T, Action> receive, Action<TQHttpError>? onError)
    {
        logger.Debug("Call api : " + api);
        Raise(onRequest);
        bool isNew = _session.Request(api, _encryptor, httpHeader, parameters, OnReply, OnError, logger.Debug);
        if (!isNew) Raise(onRequestDone);
        return isNew;

        void OnReply(TQHttpResponse response)
        {
            Action tell;
            try { tell = receive(ServerJson.Read<T>(_encryptor.Decrypt(api, response.Parse<ResponseEncrypted>().message))); }
            catch (Exception error)
            {
                OnError(new() { state = TQHttpError.ErrorState.UNPREDICTION, responseCode = response.responseCode, message = $"The reply was of no use. {error}" });
                return;
            }
            tell();
            Raise(onRequestDone);
        }

        void OnError(TQHttpError error)
        {
            logger.Error($"- [{api}] onError() / ToLog()= {error.ToLog()}");
            Tell(onError, error);
            Raise(onServerError, api, error);
            Raise(onRequestDone);
        }
    }

    /// Every answer sets the server's clock, also one that refuses. One without a result is none.
    private protected static void Check<TResult>(TResult result, long serverTimestamp) where TResult : struct, Enum
    {
        if (result.Equals(default(TResult))) throw new InvalidDataException("It has no result.");
        MVServerTimeManager.Instance?.Initialization(serverTimestamp * 0.001, ClockTolerance);
    }

    private protected void Tell<T>(Action<T>? callback, T outcome)
    {
        try { callback?.Invoke(outcome); }
        catch (Exception error) { Log.Error(Failure, error); }
    }

    private protected void Raise<T>(Action<string, T>? listeners, string api, T outcome)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(api, outcome); }
            catch (Exception error) { Log.Error(Failure, error); }
    }

    void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { listener(); }
            catch (Exception error) { Log.Error(Failure, error); }
    }
}
