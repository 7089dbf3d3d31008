using System.Net;

namespace Engine;

/// One request. Its completion is seen at the beginning of a frame; steps wait for it with Wait.For. Disposing it, also by
/// abandoning the steps that own it, ends it.
public sealed class WebRequest : IPending, IDisposable
{
    readonly CancellationTokenSource stop = new();
    long received;

    public bool IsDone { get; private set; }

    /// 0 when no answer came.
    public int Status { get; private set; }

    public byte[] Body { get; private set; } = [];

    /// Of the answer.
    public IReadOnlyDictionary<string, string> Headers { get; private set; } = new Dictionary<string, string>();

    /// Why no answer came, or none.
    public string? Error { get; private set; }

    /// There is no safe way to the other side: it cannot prove who it is, or only one of the two speaks openly.
    public bool IsUnsafe { get; private set; }

    public bool Succeeded => Error == null && Status is >= 200 and < 300;

    /// Bytes so far, readable in every frame.
    public long Received => Interlocked.Read(ref received);

    WebRequest() { }

    public static WebRequest Get(string address, TimeSpan limit, params ReadOnlySpan<(string Name, string Value)> headers)
    {
        var message = new HttpRequestMessage(HttpMethod.Get, Uri.TryCreate(address, UriKind.Absolute, out var uri) ? uri : null);
        foreach (var (name, value) in headers) message.Headers.TryAddWithoutValidation(name, value);
        return Send(message, limit);
    }

    /// Redirects are not followed. Cookies come from a container and go into it, or are the caller's business: a header that it sets by
    /// hand goes out as it is.
    public static WebRequest Send(HttpRequestMessage message, TimeSpan limit, CookieContainer? cookies = null)
    {
        var request = new WebRequest();
        if (message.RequestUri is not { IsAbsoluteUri: true, Scheme: "http" or "https" })
        {
            (request.Error, request.IsDone) = ("This is no web address.", true);
            return request;
        }
        request.stop.CancelAfter(limit);
        if (cookies?.GetCookieHeader(message.RequestUri) is { Length: > 0 } known) message.Headers.TryAddWithoutValidation("Cookie", known);
        _ = request.Send(message, cookies, App.Current);
        return request;
    }

    public void Dispose()
    {
        if (!IsDone) stop.Cancel();
    }

    async Task Send(HttpRequestMessage message, CookieContainer? cookies, App app)
    {
        int status = 0;
        string? error = null;
        bool isUnsafe = false;
        var body = new MemoryStream();
        var headers = Headers;
        try
        {
            using var answer = await app.Host.Network.Send(message, stop.Token).ConfigureAwait(false);
            status = (int)answer.StatusCode;
            isUnsafe = answer.StatusCode == HttpStatusCode.UpgradeRequired;
            headers = answer.Headers.Concat(answer.Content.Headers).ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
            if (cookies != null && answer.Headers.TryGetValues("Set-Cookie", out var given))
                foreach (string one in given) Keep(cookies, message.RequestUri!, one);
            await using var stream = await answer.Content.ReadAsStreamAsync(stop.Token).ConfigureAwait(false);
            var piece = new byte[65536];
            for (int count; (count = await stream.ReadAsync(piece, stop.Token).ConfigureAwait(false)) > 0;)
            {
                body.Write(piece, 0, count);
                Interlocked.Add(ref received, count);
            }
        }
        catch (Exception problem) when (problem is HttpRequestException or IOException or OperationCanceledException or WebException)
        {
            error = problem is OperationCanceledException ? "The request took too long or was given up." : problem.Message;
            isUnsafe = problem is HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError };
        }
        app.Post(() => (Status, Error, IsUnsafe, Headers, Body, IsDone) = (status, error, isUnsafe, headers, body.ToArray(), true));
    }

    static void Keep(CookieContainer cookies, Uri from, string given)
    {
        try { cookies.SetCookies(from, given); }
        catch (CookieException) { } // a server's mistake, which costs it the cookie
    }
}
