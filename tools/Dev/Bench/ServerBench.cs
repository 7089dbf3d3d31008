using System.Diagnostics;
using System.Net.Http.Json;
using Engine;
using Engine.Desktop;
using Servers;
using Shared;
using TQ.ServerApis.Responses.Central;
using TQ.ServerApis.Responses.Entities;

namespace Dev;

/// The servers as the game meets them: over the network, encrypted, with everything stored.
static class ServerBench
{
    const int Calls = 4000;

    public static readonly (string, Action)[] Measures = [("servers", () => Run().GetAwaiter().GetResult())];

    static async Task Run()
    {
        ServerSettings settings;
        string folder = Directory.CreateTempSubdirectory("servers").FullName;
        using (new App(new Host { Content = Folders.Content }))
            settings = new()
            {
                Folder = folder, Books = EmbeddedBooks.ForServers(), AppVersion = "1.0.0",
                Constants = Json.Read<List<EntityGameConstant>>(App.Current.Assets.Load<string>("constants/constants")!)!
            };
        try
        {
            long start = Stopwatch.GetTimestamp();
            await using var host = await ServerHost.Start(settings);
            Bench.Row("first start of the servers", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms", "500 ms");
            start = Stopwatch.GetTimestamp();
            using var first = await Player.Enter(host);
            Bench.Row("a new player's account and first login", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
            await Measure("game calls of one client", [first]);
            var many = new List<Player>();
            for (int i = 0; i < 8; i++) many.Add(await Player.Enter(host));
            await Measure("game calls of 8 clients", many);
            many.ForEach(player => player.Dispose());
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    static async Task Measure(string what, List<Player> players)
    {
        await Play();
        long start = Stopwatch.GetTimestamp();
        await Play();
        Bench.Row(what, $"{Calls / Stopwatch.GetElapsedTime(start).TotalSeconds:0} a second");

        Task Play() => Task.WhenAll(players.Select(player => Task.Run(async () =>
        {
            for (int i = 0; i < Calls / players.Count; i++) await player.Ask("campaign/selectedcharacter", """{"characterId":1000}""");
        })));
    }

    sealed class Player(ServerHost host) : IDisposable
    {
        readonly HttpClient http = new();
        readonly TQServerApiEncryptor encryptor = new();

        public void Dispose() => http.Dispose();

        public static async Task<Player> Enter(ServerHost host)
        {
            var player = new Player(host);
            string account = ServerJson.Read<ResponseCreateAccount>(await player.Send(ServerHost.Central, "auth/create/guest", "")).accountId;
            await player.Ask("auth/login/guest", $$"""{"accountId":"{{account}}","language":2,"byReconnect":false}""");
            return player;
        }

        public async Task Ask(string path, string body)
        {
            string reply = await Send(ServerHost.Game, path, $$$"""{"header":{"bookDataTotalVersion":0,"appVersion":"1.0.0","platform":"AOS"},"body":{{{body}}}}""");
            if (!reply.Contains("\"result\":1")) throw new InvalidOperationException(reply);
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
}
