using System.Diagnostics;
using Servers;

namespace WindowTests;

/// A house that is killed while it writes.
public sealed class HouseKillTests : IDisposable
{
    const int Kills = 3, Players = 6;

    /// Rooms of one player that the house keeps at least.
    const int Kept = 5;

    /// Milliseconds.
    const int Patience = 20_000;

    readonly string folder = Directory.CreateTempSubdirectory("killed").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void WhatWasAnsweredIsThereAfterwards()
    {
        int all = 0;
        for (int kill = 0; kill < Kills; kill++)
        {
            var answered = Enumerable.Range(0, Players).Select(static _ => new List<string>()).ToArray();
            using (var house = Start())
                try { Play(house, answered); }
                finally { End(house); }

            using var store = new Store(Path.Combine(folder, "servers", "server.db"));
            Assert.All(answered.SelectMany(static rooms => rooms.TakeLast(Kept)), id => Assert.NotNull(store.Read<Servers.Room>("room", id)));
            all += answered.Sum(static rooms => rooms.Count);
        }
        Assert.True(all > Kills * Players, $"Only {all} answers");
    }

    /// For a while, until all have been answered twice. The house is gone before any of them stops asking.
    static void Play(Process house, List<string>[] answered)
    {
        string address = Address(house);
        var friends = answered.Select((_, number) => new RoomFriend(address, $"Pal{number}")).ToArray();
        for (int i = 0; i < friends.Length; i++) AskOnAndOn(friends[i], answered[i]);
        int end = Random.Shared.Next(100, 600);
        for (var time = Stopwatch.StartNew(); time.ElapsedMilliseconds < end || time.ElapsedMilliseconds < Patience && answered.Any(static rooms => rooms.Count < 2); Thread.Sleep(1))
            foreach (var friend in friends) friend.Frame();
        End(house);
        foreach (var friend in friends) friend.Dispose();
    }

    static void End(Process house)
    {
        house.Kill();
        house.WaitForExit();
    }

    static void AskOnAndOn(RoomFriend friend, List<string> answered) => friend.Ask(id =>
    {
        answered.Add(id);
        AskOnAndOn(friend, answered);
    });

    static string Address(Process house)
    {
        while (house.StandardOutput.ReadLine() is { } line)
            if (line.Split(' ')[^1] is var last && last.StartsWith("http", StringComparison.Ordinal)) return last;
        throw new InvalidOperationException("The house does not open.");
    }

    Process Start()
    {
        string program = Path.Combine(Repository.Root, "artifacts/bin/App/release/Morvale.dll");
        return Process.Start(new ProcessStartInfo("dotnet", [program, "serve", "--data", folder]) { RedirectStandardOutput = true })!;
    }
}
