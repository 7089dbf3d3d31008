using Microsoft.AspNetCore.Http;

namespace Servers;

/// All servers of the game without a port: whoever calls has his answer when the call returns. For tests and pictures, which then
/// depend on no clock and no other thread.
public sealed class DirectHost : HttpMessageHandler
{
    /// Where they seem to be. Nothing is there for others.
    public const string Url = "http://127.0.0.1:1/";

    readonly Store store;
    readonly Reception reception;

    public DirectHost(ServerSettings settings)
    {
        store = settings.Open();
        reception = new(settings, store, Secrets.Of(Path.Combine(settings.Folder, "server.keys")), waits: true);
    }

    /// The address that clients begin with.
    public static string CentralUrl => Url + ServerHost.Central;

    /// Into the relay, for whoever shows the cookie of his login; none for others. Hears: gets every packet to him.
    public RelaySeat? Enter(string cookies, Action<byte[]> hears)
    {
        var context = new DefaultHttpContext();
        context.Request.Headers.Cookie = cookies;
        return reception.Enter(context, hears);
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        var address = request.RequestUri!;
        var context = new DefaultHttpContext();
        var (asked, answer, connection) = (context.Request, context.Response, context.Connection);
        (asked.Method, asked.Scheme, asked.Path) = (request.Method.Method, address.Scheme, PathString.FromUriComponent(address));
        connection.RemoteIpAddress = System.Net.IPAddress.Loopback;
        connection.LocalIpAddress = System.Net.IPAddress.Loopback;
        connection.LocalPort = address.Port;
        foreach (var (name, values) in request.Headers) asked.Headers[name] = values.ToArray();
        if (request.Content is { } content)
        {
            foreach (var (name, values) in content.Headers) asked.Headers[name] = values.ToArray();
            asked.Body = new MemoryStream(await content.ReadAsByteArrayAsync(end));
        }
        var body = new MemoryStream();
        answer.Body = body;
        await reception.Answer(context);
        var message = new HttpResponseMessage((System.Net.HttpStatusCode)answer.StatusCode) { RequestMessage = request, Content = new ByteArrayContent(body.ToArray()) };
        foreach (var (name, values) in answer.Headers)
            if (!message.Headers.TryAddWithoutValidation(name, (IEnumerable<string?>)values)) message.Content.Headers.TryAddWithoutValidation(name, (IEnumerable<string?>)values);
        return message;
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing) store.Dispose();
        base.Dispose(disposing);
    }
}
