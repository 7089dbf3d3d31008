using System.Diagnostics;
using System.Net.WebSockets;
using Servers;
using Shared;
using TQ.ServerApis.Responses.Game;

namespace Dev;

/// What one house holds: calls beside transactions of their size, and how late the messages of shared nights come beside them.
static class HouseBench
{
    const int Callers = 64, Rooms = 100, Members = 4;

    /// Bytes that a call writes: the player and the answer.
    const int Written = 12_000;

    static readonly TimeSpan spell = TimeSpan.FromSeconds(5), packet = TimeSpan.FromSeconds(1.0 / 15);

    /// The last words of one talk are heard in the next.
    static int talks;

    public static readonly (string, Action)[] Measures =
    [
        ($"bare transactions of a call's size, {Callers} at once|game calls, {Callers} at once|messages of {Rooms} rooms|the same beside as many calls as their players make|the same beside all calls that the house can take",
            () => Run().GetAwaiter().GetResult()),
    ];

    static async Task Run()
    {
        string folder = Directory.CreateTempSubdirectory("house").FullName;
        try
        {
            await using var host = await ServerHost.Start(ServerBench.Settings(folder));
            var callers = new List<HousePlayer>();
            for (int i = 0; i < Callers; i++) callers.Add(await HousePlayer.Enter(host));
            using (var bare = new Store(Path.Combine(folder, "bare.db")))
            {
                string text = new('x', Written);
                await Count(Callers, i => bare.Later(() => { bare.Write("bare", $"{i}", text); return 0; }));
                Bench.Row($"bare transactions of a call's size, {Callers} at once", $"{await Count(Callers, i => bare.Later(() => { bare.Write("bare", $"{i}", text); return 0; })):0} a second");
            }
            await Count(Callers, i => Call(callers[i]));
            Bench.Row($"game calls, {Callers} at once", $"{await Count(Callers, i => Call(callers[i])):0} a second", "a fifth of these");

            var guests = new List<HousePlayer>();
            for (int i = 0; i < Rooms * Members; i++) guests.Add(await HousePlayer.Enter(host));
            // Together: who says nothing for some seconds is shown out.
            var rooms = await Task.WhenAll(guests.Chunk(Members).Select(Gather));
            guests.ForEach(guest => guest.Dispose());
            Tell($"messages of {Rooms} rooms", await Talk(rooms), "");
            // Each player makes about one a minute.
            var (late, calls) = (Talk(rooms), Count(Callers, async i =>
            {
                await Call(callers[i]);
                await Task.Delay(60);
            }));
            Tell("the same beside as many calls as their players make", await late, $"median under 20 ms: {await calls:0} calls a second");
            Tell("the same beside all calls that the house can take", (await Task.WhenAll(Talk(rooms), Task.Run(async () => { await Count(Callers, i => Call(callers[i])); return Array.Empty<double>(); })))[0], "");
            foreach (var socket in rooms.SelectMany(room => room)) socket.Dispose();
            callers.ForEach(caller => caller.Dispose());
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    static Task<string> Call(HousePlayer player) => player.Ask("campaign/selectedcharacter", """{"characterId":1000}""");

    /// How many times a second all of them together do it.
    static async Task<double> Count(int many, Func<int, Task> work)
    {
        int done = 0;
        long start = Stopwatch.GetTimestamp();
        await Task.WhenAll(Enumerable.Range(0, many).Select(i => Task.Run(async () =>
        {
            for (; Stopwatch.GetElapsedTime(start) < spell; Interlocked.Increment(ref done)) await work(i);
        })));
        return done / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    /// A room and its members; the first leads.
    static async Task<ClientWebSocket[]> Gather(HousePlayer[] players)
    {
        var (members, name) = (new ClientWebSocket[Members], "");
        for (int i = 0; i < Members; i++)
        {
            var player = players[i];
            if (i == 0) name = ServerJson.Read<ResponseCreateRoom>(await player.Ask("multiplay/create", """{"roomType":2,"freeMode":false}""")).body.roomData!.publicId;
            var me = new Dictionary<string, object?> { ["publicId"] = player.PublicId };
            members[i] = await player.Connect();
            await Say(members[i], new(RelayWord.Hello, "", "asia", "1"),
                i == 0 ? new(RelayWord.Create, "", me, name, Members, false, new Dictionary<string, object?>()) : new(RelayWord.Join, "", me, name));
            byte[] buffer = new byte[RelayPacket.Most];
            while (!(await RelayPacket.Hear(members[i], buffer, spell, default))!.Any(static message => message.Word == RelayWord.Entered)) { }
        }
        return members;
    }

    /// Everybody speaks as often as in a night. Milliseconds, in order, after which the others heard it.
    static async Task<double[]> Talk(ClientWebSocket[][] rooms)
    {
        int talk = Interlocked.Increment(ref talks);
        var heard = rooms.SelectMany(room => room).Select(async member =>
        {
            var late = new List<double>();
            byte[] buffer = new byte[RelayPacket.Most];
            for (bool isLast = false; !isLast;)
                foreach (var message in (await RelayPacket.Hear(member, buffer, spell * 4, default))!)
                    if (message.Word == RelayWord.Pong) isLast = true;
                    else if (message.Word == RelayWord.Call && message.Get<int>(6) == talk) late.Add(Stopwatch.GetElapsedTime(message.Get<long>(5)).TotalMilliseconds);
            return late;
        }).ToArray();
        long start = Stopwatch.GetTimestamp();
        await Task.WhenAll(rooms.SelectMany(room => room).Select(async member =>
        {
            await Task.Delay(Random.Shared.Next((int)packet.TotalMilliseconds));
            while (Stopwatch.GetElapsedTime(start) < spell)
            {
                await Say(member, new RelayMessage(RelayWord.Call, 1, "tick", (int)RelayTarget.Others, 0, Stopwatch.GetTimestamp(), talk));
                await Task.Delay(packet);
            }
            await Say(member, new RelayMessage(RelayWord.Ping));
        }));
        return [.. (await Task.WhenAll(heard)).SelectMany(late => late).Order()];
    }

    static async Task Say(ClientWebSocket to, params RelayMessage[] messages)
    {
        var bytes = new MemoryStream();
        foreach (var message in messages) RelayPacket.TryAdd(bytes, message.ToBytes());
        await to.SendAsync(bytes.ToArray(), WebSocketMessageType.Binary, true, default);
    }

    static void Tell(string what, double[] late, string budget) => Bench.Row(what, $"{late[late.Length / 2]:0.0} ms late, one in 100 {late[late.Length * 99 / 100]:0} ms", budget);
}
