using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;

namespace Servers;

/// Sends each request to its server, and opens and closes the envelopes of those that are encrypted.
sealed class Reception
{
    const string SessionCookie = "session", RequestId = "X-Request-Id";

    /// For calls that came early. All tries together take less time than a client has patience.
    const int MostTries = 50;
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    readonly ServerSettings settings;
    readonly Store store;
    readonly TQServerApiEncryptor encryptor = new();
    readonly Publications publications;
    readonly DownloadAccess access;
    readonly LocalIdentity people;
    readonly Limiter signIns, reporters;
    readonly GameGate game;
    readonly CentralServer central;
    readonly RelayDoor relay;
    readonly Action warmUp;
    readonly bool waits;

    /// Waits: whoever calls does the work himself, and is held up until it is done.
    public Reception(ServerSettings settings, Store store, Secrets secrets, bool waits = false)
    {
        (this.settings, this.store, this.waits) = (settings, store, waits);
        publications = settings.Published();
        access = new(secrets.downloads);
        people = new(store, secrets.identity);
        signIns = new(20, TimeSpan.FromMinutes(1), settings.Clock);
        reporters = new(300, TimeSpan.FromMinutes(1), settings.Clock);
        var server = settings.GameServer(store, publications, settings.Identity ?? people);
        game = new(server, publications.BookVersions + BookVersions.Sum(settings.BookVersions, publications.Books), settings.Log);
        central = new(server, settings, publications, access);
        var rooms = new Relay(settings.Clock, server.Tables.Constant("MULTIPLAY_PARTICIPATE_MAX_USER_COUNT", 4));
        server.SeatOf = rooms.SeatOf;
        rooms.Left = server.Left;
        relay = new(rooms, server);
        warmUp = server.WarmUp;
    }

    /// Takes a while, and may be done beside everything else.
    public void WarmUp()
    {
        try { warmUp(); }
        catch (Exception error) { settings.Log($"The servers' tables are faulty: {error}"); }
    }

    /// Until it is told to end.
    public Task Watch(CancellationToken end) => relay.Watch(end);

    public async Task Answer(HttpContext context)
    {
        string path = context.Request.Path.Value?.TrimStart('/') ?? "";
        bool isPost = HttpMethods.IsPost(context.Request.Method);
        try
        {
            if (isPost && path.StartsWith(ServerHost.Central, StringComparison.Ordinal)) await AnswerCentral(context, path[ServerHost.Central.Length..]);
            else if (isPost && path.StartsWith(ServerHost.Game, StringComparison.Ordinal)) await AnswerGame(context, path[ServerHost.Game.Length..]);
            else if (isPost && path == CallAttribute.Of(typeof(RequestSignIn)).Path) await SignIn(context);
            else if (isPost && path == ServerHost.Reports) await Report(context);
            else if (path == ServerHost.Relay) await relay.Open(context, context.Request.Cookies[SessionCookie]);
            else if (HttpMethods.IsGet(context.Request.Method) && path.StartsWith(ServerHost.Content, StringComparison.Ordinal)) await Send(context, path[ServerHost.Content.Length..]);
            else if (HttpMethods.IsGet(context.Request.Method) && path is ServerHost.Terms or ServerHost.Terms + "/ko") await Show(context, path == ServerHost.Terms ? "terms.en.html" : "terms.ko.html");
            else context.Response.StatusCode = StatusCodes.Status404NotFound;
        }
        catch (Exception error) when (error is IOException or OperationCanceledException or ObjectDisposedException) { context.Abort(); } // the client is gone, or we are
    }

    /// None for whoever is not logged in.
    public RelaySeat? Enter(HttpContext context, Action<byte[]> hears) => relay.Enter(context.Request.Cookies[SessionCookie], hears);

    async Task AnswerGame(HttpContext context, string path)
    {
        string? plain = await Open(context, path);
        string? session = context.Request.Cookies[SessionCookie], id = context.Request.Headers[RequestId].FirstOrDefault();
        var answer = await Kept(path, () => game.Ask(path, plain, session, id), game.Failure);
        for (int i = 0; answer.IsEarly && i < MostTries; i++)
        {
            await Task.Delay(pause, context.RequestAborted);
            answer = await Kept(path, () => game.Ask(path, plain, session, id), game.Failure);
        }
        if (answer.Json == null)
        {
            context.Response.StatusCode = StatusCodes.Status429TooManyRequests;
            return;
        }
        if (answer.Session != null) context.Response.Cookies.Append(SessionCookie, answer.Session, new() { HttpOnly = true, Secure = context.Request.IsHttps, SameSite = SameSiteMode.Strict, Path = "/" });
        await Close(context, path, answer.Json);
    }

    async Task AnswerCentral(HttpContext context, string path)
    {
        string? plain = await Open(context, path), id = context.Request.Headers[RequestId].FirstOrDefault();
        var caller = CallerOf(context);
        await Close(context, path, await Kept(path, () => central.Ask(path, plain, caller, id), central.Failed));
    }

    /// The answer, once all that it tells of is kept. If it can't be, it failed.
    async Task<T> Kept<T>(string path, Func<T> ask, Func<T> failure)
    {
        try { return await (waits ? Task.FromResult(store.Together(ask)) : store.Later(ask)); }
        catch (Exception error) when (error is SqliteException or IOException)
        {
            settings.Log($"{path} failed: {error.Message}");
            return failure();
        }
    }

    async Task SignIn(HttpContext context)
    {
        var answer = new ResponseSignIn();
        try
        {
            using var asked = JsonDocument.Parse(await Read(context) ?? "");
            var who = ServerJson.ReadRequest<RequestSignIn>(asked.RootElement);
            if (signIns.Allows(CallerOf(context).Address)) answer = people.SignIn(who.name, who.key, who.oldHash, who.loginType, settings.Clock.GetUtcNow());
        }
        catch (JsonException) { }
        context.Response.ContentType = "application/json";
        await context.Response.WriteAsync(ServerJson.Write(answer));
    }

    async Task Report(HttpContext context)
    {
        try
        {
            var told = ServerJson.Read<Event>(await Read(context) ?? "");
            if (reporters.Allows(CallerOf(context).Address)) new Reports(store).Add(told.name, told.values, settings.Clock.GetUtcNow());
            context.Response.StatusCode = StatusCodes.Status204NoContent;
        }
        catch (JsonException) { context.Response.StatusCode = StatusCodes.Status400BadRequest; }
    }

    /// A page for people.
    static async Task Show(HttpContext context, string page)
    {
        context.Response.ContentType = "text/html; charset=utf-8";
        await using var text = typeof(Reception).Assembly.GetManifestResourceStream(page)!;
        await text.CopyToAsync(context.Response.Body);
    }

    async Task Send(HttpContext context, string name)
    {
        if (!access.Opens(one => context.Request.Cookies[one], settings.Clock.GetUtcNow())) context.Response.StatusCode = StatusCodes.Status403Forbidden;
        else if (publications.Find(name) is not { } bytes) context.Response.StatusCode = StatusCodes.Status404NotFound;
        else
        {
            context.Response.ContentType = "application/octet-stream";
            context.Response.ContentLength = bytes.Length;
            await context.Response.Body.WriteAsync(bytes);
        }
    }

    /// What the envelope holds: nothing for a call without parameters, and none when it cannot be read.
    async Task<string?> Open(HttpContext context, string path)
    {
        try
        {
            string? message = ServerJson.Read<ResponseEncrypted>(await Read(context) ?? "").message;
            return message is null or "" ? message : encryptor.Decrypt(path, message);
        }
        catch (Exception error) when (error is JsonException or FormatException or CryptographicException or ArgumentException) { return null; }
    }

    Task Close(HttpContext context, string path, string json)
    {
        context.Response.ContentType = "application/json";
        return context.Response.WriteAsync(ServerJson.Write(new ResponseEncrypted { message = encryptor.Encrypt(path, json) }));
    }

    /// None when it is too large.
    static async Task<string?> Read(HttpContext context)
    {
        try
        {
            using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
            return await reader.ReadToEndAsync(context.RequestAborted);
        }
        catch (BadHttpRequestException) { return null; }
    }

    /// The address is the one that was really called, not the one that the client says he called. Only who checks a certificate needs the name
    /// that he gave there. It proves where he is if it stands in the certificate: whoever is between them has none for it.
    Caller CallerOf(HttpContext context)
    {
        var connection = context.Connection;
        var here = connection.LocalIpAddress!;
        string own = new System.Net.IPEndPoint(here.IsIPv4MappedToIPv6 ? here.MapToIPv4() : here, connection.LocalPort).ToString(), named = own;
        string? name = context.Features.Get<ITlsHandshakeFeature>()?.HostName;
        if (name is { Length: > 0 }) named = $"{name}:{connection.LocalPort}";
        string? known = settings.PublicUrl is { } url && !IsStraight(context, new(url)) ? url : null;
        string place = known != null && new Uri(known).HostNameType == UriHostNameType.Dns ? known // a number may lead to somebody else by now
            : Url(name != null && settings.Certificate?.Names(name) == true ? named : own);
        return new(connection.RemoteIpAddress?.ToString() ?? "", known ?? Url(named), place, context.Request.Headers[HouseProof.Question].FirstOrDefault());

        string Url(string place) => $"{context.Request.Scheme}://{place}/";
    }

    /// Whether he came to this machine's own address, where nothing stands between. He stays there: his network may not know the house's name.
    static bool IsStraight(HttpContext context, Uri known)
    {
        var (asked, here) = (context.Request, context.Connection.LocalIpAddress!);
        return known.Scheme == asked.Scheme && known.Port == context.Connection.LocalPort && known.AbsolutePath == "/"
            && System.Net.IPAddress.TryParse(asked.Host.Host, out var called) && called.MapToIPv6().Equals(here.MapToIPv6()) && !System.Net.IPAddress.IsLoopback(called);
    }

    sealed class Event
    {
        public string name = "";
        public Dictionary<string, string> values = [];
    }
}
