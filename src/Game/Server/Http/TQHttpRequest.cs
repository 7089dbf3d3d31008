using System.Text;
using System.Text.Json.Nodes;
using CookieContainer = System.Net.CookieContainer;

/// One call and its attempts. Two of them are the same call when they ask the same of the same server.
public sealed class TQHttpRequest : IEquatable<TQHttpRequest>
{
    public enum RequestObjectStatus { READY = 0, SENDED = 1, COMPLETE = 2, ERROR = 3 }

    /// Tells the server that it sees another attempt of a call that it may have answered already.
    public const string IdHeader = "X-Request-Id";

    /// Calls to both servers share them: one is that by which the game server knows who calls.
    static readonly PerApp<CookieContainer> cookies = new(static () => new());

    internal readonly string host;
    readonly string api, reqParamString;
    readonly ITQEncryptor encryptor;
    readonly Dictionary<string, string> httpHeader;
    readonly JsonObject? reqParam;
    readonly Action<TQHttpResponse>? onComplete;
    readonly Action<TQHttpError>? onError;

    /// Nothing is written to it: a call's parameters and answers belong in no log.
    readonly Action<string>? onLog;
    readonly int hashCode;

    /// Seconds before each attempt.
    public float delay;

    public RequestObjectStatus status { get; internal set; }

    /// Attempts so far.
    public int tryCount { get; private set; }

    public TQHttpRequest(string host, string api, ITQEncryptor encryptor, Dictionary<string, string> httpHeader, JsonObject? reqParam,
        Action<TQHttpResponse>? onComplete, Action<TQHttpError>? onError, Action<string>? onLog)
    {
        this.host = host;
        this.api = api;
        this.encryptor = encryptor;
        this.reqParam = reqParam;
        (this.onComplete, this.onError, this.onLog) = (onComplete, onError, onLog);
        this.httpHeader = new(httpHeader) { [IdHeader] = Guid.NewGuid().ToString("N") };
        reqParamString = reqParam?.ToJsonString() ?? "";
        hashCode = (host + "@" + api + "@" + reqParamString).GetHashCode();
    }

    /// The same call as one that may have been carried out although no answer came: the server then gives that answer.
    internal void Repeat(TQHttpRequest unanswered) => httpHeader[IdHeader] = unanswered.httpHeader[IdHeader];

    /// For the relay, which must know who calls as well.
    internal static CookieContainer Cookies => cookies.Value;

    public static void ClearCookieCache()
    {
        foreach (System.Net.Cookie cookie in cookies.Value.GetAllCookies()) cookie.Expired = true;
    }

    public static HttpRequestMessage Setup(string url, Dictionary<string, string> headers, byte[]? body)
    {
        var message = new HttpRequestMessage(HttpMethod.Post, url);
        if (body != null) message.Content = new ByteArrayContent(body);
        foreach (var (name, value) in headers)
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
        return message;
    }

    /// One attempt, which tells one of the two how it ended. Throws when it cannot even begin.
    internal Steps Request(Action<TQHttpRequest, TQHttpResponse> onDone, Action<TQHttpRequest, TQHttpError> onDoneError, float timeoutSec)
    {
        tryCount++;
        status = RequestObjectStatus.SENDED;
        var body = new JsonObject { ["message"] = reqParam == null ? "" : encryptor.Encrypt(api, reqParamString) };
        return Attempt(Setup(host + api, httpHeader, Encoding.UTF8.GetBytes(body.ToJsonString())), onDone, onDoneError, timeoutSec);
    }

    /// Whoever called may fail, but the calls behind this one must have their turn.
    internal void InvokeComplete(TQHttpResponse response)
    {
        try { onComplete?.Invoke(response); }
        catch (Exception error) { Log.Error($"Whoever called {api} failed", error); }
    }

    internal void InvokeError(TQHttpError problem)
    {
        try { onError?.Invoke(problem); }
        catch (Exception error) { Log.Error($"Whoever called {api} failed", error); }
    }

    public bool Equals(TQHttpRequest? other) =>
        other != null && api == other.api && host == other.host && reqParamString == other.reqParamString;

    public override bool Equals(object? other) => Equals(other as TQHttpRequest);

    public override int GetHashCode() => hashCode;

    Steps Attempt(HttpRequestMessage message, Action<TQHttpRequest, TQHttpResponse> onDone, Action<TQHttpRequest, TQHttpError> onDoneError, float timeoutSec)
    {
        if (delay > 0) yield return Wait.RealSeconds(delay);
        var clock = App.Current.Clock;
        double start = clock.Real;
        using var web = WebRequest.Send(message, TimeSpan.FromSeconds((int)timeoutSec + 1), Cookies); // longer than ours, for a game that runs no frames
        while (!web.IsDone && clock.Real - start < timeoutSec) yield return Wait.Frame;

        if (!web.IsDone) onDoneError(this, new() { state = TQHttpError.ErrorState.TIME_OUT, message = "No answer came in time." });
        else if (web.Error != null || web.Status >= 400)
            onDoneError(this, new() { state = web.IsUnsafe ? TQHttpError.ErrorState.UNSAFE : TQHttpError.ErrorState.FAIL, responseCode = web.Status, message = web.Error ?? $"HTTP status {web.Status}" });
        else onDone(this, new()
        {
            state = web.Body.Length > 0 ? TQHttpResponse.ResponseState.SUCCESS : TQHttpResponse.ResponseState.NO_RESULT,
            responseCode = web.Status, responseHeaders = web.Headers, resultText = Encoding.UTF8.GetString(web.Body), resultData = web.Body
        });
    }
}
