using System.Text.Json.Nodes;
using Morvale.Utils;
using static TQHttpRequest.RequestObjectStatus;

/// The calls to one server, one after the other. Each of them is answered once, whatever happens to it.
public sealed class TQHttpSession
{
    const int MostTries = 3;

    string host = "";
    float timeout;
    TQHttpRequest? currentRequest;
    Queue<TQHttpRequest> requestReadyQueue = new();

    /// What was given up since the last answer to something new. A player who sees his purchase fail tries again, and must not pay twice.
    readonly HashSet<TQHttpRequest> unanswered = [];

    public string Host => host;

    /// Whether there is a way to an address.
    internal Func<string, bool> IsReachable { get; set; } = static address => App.Current.Host.Network.Reaches(address);

    /// Timeout: seconds that one attempt may take. Calls that still wait are forgotten; the one that is on its way goes on.
    public void Connect(string host, float timeout)
    {
        this.host = host.EndsWith('/') ? host : host + "/";
        this.timeout = timeout;
        currentRequest = null;
        requestReadyQueue = new();
    }

    /// False when the same call is already on its way or waits: then nobody hears of this one.
    public bool Request(string api, ITQEncryptor encryptor, Dictionary<string, string>? httpHeader, JsonObject? reqParam,
        Action<TQHttpResponse>? onComplete, Action<TQHttpError>? onError, Action<string>? onLog)
    {
        httpHeader = httpHeader == null ? [] : new(httpHeader);
        httpHeader.TryAdd("Content-Type", "application/json");
        var request = new TQHttpRequest(host, api, encryptor, httpHeader, reqParam, onComplete, onError, onLog);
        if (request.Equals(currentRequest) || requestReadyQueue.Contains(request))
        {
            Log.Warning($"The same call is already on its way: {host}{api}");
            return false;
        }
        if (unanswered.TryGetValue(request, out var former)) request.Repeat(former);
        requestReadyQueue.Enqueue(request);
        RequestQueueObject();
        return true;
    }

    void RequestQueueObject()
    {
        while (currentRequest == null && requestReadyQueue.TryDequeue(out var next)) RequestProcess(currentRequest = next);
    }

    /// One attempt.
    void RequestProcess(TQHttpRequest request)
    {
        if (!IsReachable(request.host))
        {
            GiveUp(request, new() { state = TQHttpError.ErrorState.NETWORK_NOT_REACHABLE, responseCode = -1, message = "NETWORK_NOT_REACHABLE" });
            return;
        }
        currentRequest ??= request;
        try { MVCoroutineUtil.StartCoroutine(request.Request(OnResponseDone, OnResponseDoneError, timeout)); }
        catch (Exception error)
        {
            string text = $"[Request Preparing Exception] ---------------------------------\n{error.Message}\n{error.StackTrace}\n --------------------------------- [Request Preparing Exception]";
            Log.Error(text);
            GiveUp(request, new() { state = TQHttpError.ErrorState.UNPREDICTION, responseCode = -1, message = text });
        }
    }

    void OnResponseDone(TQHttpRequest request, TQHttpResponse response)
    {
        Release(request);
        // After the answer to something new the same call is meant anew. What failed beside a repeated one may still be asked again.
        if (!unanswered.Remove(request)) unanswered.Clear();
        request.status = COMPLETE;
        request.InvokeComplete(response);
        RequestQueueObject();
    }

    void OnResponseDoneError(TQHttpRequest request, TQHttpError error)
    {
        Release(request);
        if (request.tryCount < MostTries)
        {
            request.status = READY;
            RequestProcess(request);
        }
        else GiveUp(request, error);
    }

    void GiveUp(TQHttpRequest request, TQHttpError error)
    {
        request.status = ERROR;
        if (request.tryCount > 0) unanswered.Add(request);
        request.InvokeError(error);
        Release(request);
        RequestQueueObject();
    }

    /// After a new connection it may be another's turn already.
    void Release(TQHttpRequest request)
    {
        if (currentRequest == request) currentRequest = null;
    }
}
