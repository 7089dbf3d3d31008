using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Servers;
using TQ.ServerApis.Responses.Entities;

namespace Dev;

/// The servers as the game meets them: over the network, encrypted, with everything stored.
static class ServerBench
{
    const int Calls = 4000;

    public static readonly (string, Action)[] Measures =
        [("first start of the servers|a new player's account and first login|game calls of one client|game calls of 8 clients", () => Run().GetAwaiter().GetResult())];

    /// For a house whose players hurry: their minutes are over before they have asked for too much.
    internal static ServerSettings Settings(string folder)
    {
        using var app = new App(new Host { Content = Folders.Content });
        return new()
        {
            Folder = folder, Books = EmbeddedBooks.ForServers(), AppVersion = "1.0.0", Clock = new Hurry(),
            Constants = Json.Read<List<EntityGameConstant>>(app.Assets.Load<string>("constants/constants")!)!
        };
    }

    static async Task Run()
    {
        string folder = Directory.CreateTempSubdirectory("servers").FullName;
        var settings = Settings(folder);
        try
        {
            long start = Stopwatch.GetTimestamp();
            await using var host = await ServerHost.Start(settings);
            Bench.Row("first start of the servers", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms", "500 ms");
            start = Stopwatch.GetTimestamp();
            using var first = await HousePlayer.Enter(host);
            Bench.Row("a new player's account and first login", $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
            await Measure("game calls of one client", [first]);
            var many = new List<HousePlayer>();
            for (int i = 0; i < 8; i++) many.Add(await HousePlayer.Enter(host));
            await Measure("game calls of 8 clients", many);
            many.ForEach(player => player.Dispose());
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    static async Task Measure(string what, List<HousePlayer> players)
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

    sealed class Hurry : TimeProvider
    {
        const int Times = 1000;

        readonly DateTimeOffset start = DateTimeOffset.UtcNow;

        public override DateTimeOffset GetUtcNow() => start + (DateTimeOffset.UtcNow - start) * Times;
    }
}
