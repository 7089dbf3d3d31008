using System.Net;
using System.Net.Http.Json;
using System.Net.WebSockets;
using Servers;
using Shared;
using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Game;

namespace Dev;

/// A new player as the servers meet him: over the network, encrypted.
sealed class HousePlayer(ServerHost host) : IDisposable
{
    readonly CookieContainer cookies = new();
    readonly TQServerApiEncryptor encryptor = new();
    HttpClient http = null!;

    /// By which rooms know him.
    public string PublicId { get; private set; } = "";

    public void Dispose() => http.Dispose();

    public static async Task<HousePlayer> Enter(ServerHost host)
    {
        var player = new HousePlayer(host);
        player.http = new(new SocketsHttpHandler { CookieContainer = player.cookies });
        string account = "";
        while (account == "") account = ServerJson.Read<ResponseCreateAccount>(await player.Send(ServerHost.Central, "auth/create/guest", "")).accountId; // a house takes only so many at a time
        player.PublicId = ServerJson.Read<ResponseLogin>(await player.Ask("auth/login/guest", $$"""{"accountId":"{{account}}","language":2,"byReconnect":false}""")).body.publicId;
        return player;
    }

    /// To the relay.
    public async Task<ClientWebSocket> Connect()
    {
        var socket = new ClientWebSocket();
        socket.Options.Cookies = cookies;
        await socket.ConnectAsync(new UriBuilder(host.Url + ServerHost.Relay) { Scheme = "ws" }.Uri, default);
        return socket;
    }

    public async Task<string> Ask(string path, string body)
    {
        string reply = await Send(ServerHost.Game, path, $$$"""{"header":{"bookDataTotalVersion":0,"appVersion":"1.0.0","platform":"AOS"},"body":{{{body}}}}""");
        if (!reply.Contains("\"result\":1")) throw new InvalidOperationException(reply);
        return reply;
    }

    async Task<string> Send(string server, string path, string plain)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, host.Url + server + path)
        {
            Content = JsonContent.Create(new { message = plain == "" ? "" : encryptor.Encrypt(path, plain) })
        };
        request.Headers.Add("X-Request-Id", Guid.NewGuid().ToString("N"));
        using var reply = await http.SendAsync(request);
        return encryptor.Decrypt(path, ServerJson.Read<ResponseEncrypted>(await reply.Content.ReadAsStringAsync()).message);
    }
}
