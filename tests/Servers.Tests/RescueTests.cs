namespace Servers.Tests;

/// What players have outlives a damaged file.
public sealed class RescueTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("rescue").FullName;
    readonly List<string> log = [];

    string Records => Path.Combine(folder, "server.db");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(0, 100)] // the head
    [InlineData(0.3, 20_000)]
    [InlineData(-1, 0)] // nothing is left of it
    public async Task TheLastCopyTakesThePlaceOfDamagedRecords(double from, int length)
    {
        string account = await Join();
        Assert.Null((await Start(account)).Rescue);
        Damage(from, length);
        var (rescue, isKnown) = await Start(account);
        Assert.True(isKnown);
        Assert.True(rescue?.CopyTime > DateTime.Now.AddHours(-1));
        Assert.True(File.Exists(rescue.Aside));
        Assert.Contains(rescue.Aside, Assert.Single(log));
    }

    /// A start that was killed between the two left neither in its place.
    [Fact]
    public async Task TheLastCopyTakesThePlaceOfRecordsThatAreGone()
    {
        string account = await Join();
        File.Delete(Records);
        var (rescue, isKnown) = await Start(account);
        Assert.True(isKnown);
        Assert.NotNull(rescue!.CopyTime);
        Assert.Equal((null, true), await Start(account));
    }

    [Fact]
    public async Task TheFirstEveningIsInACopyToo()
    {
        string account = await Join();
        Damage(0, 100);
        Assert.True((await Start(account)).IsKnown);
    }

    /// Nobody is told that he goes on.
    [Fact]
    public async Task AHouseWithoutPlayersHasNoCopy()
    {
        await (await ServerHost.Start(Settings)).DisposeAsync();
        Damage(0, 100);
        Assert.Null((await Start("")).Rescue!.CopyTime);
    }

    [Fact]
    public async Task WithoutACopyEverybodyBeginsAnew()
    {
        string account = await Join();
        File.Delete(Records + ".copy");
        Damage(0, 100);
        var (rescue, isKnown) = await Start(account);
        Assert.False(isKnown);
        Assert.Null(rescue!.CopyTime);
        Assert.True(File.Exists(rescue.Aside));
        Assert.Equal((null, true), await Start(await Join()));
    }

    /// Half a copy is none.
    [Fact]
    public async Task WhatAKilledStartLeftOfItsCopyIsClearedAway()
    {
        string account = await Join();
        File.Delete(Records + ".copy");
        foreach (string left in (string[])["", "-journal"]) File.WriteAllText($"{Records}.copy.{int.MaxValue}{left}", "half");
        await Start(account);
        Assert.Equal([Records + ".copy"], Directory.GetFiles(folder, "server.db.copy*"));
        Damage(0, 100);
        Assert.True((await Start(account)).IsKnown);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"downloads\":\"AA==\",\"identity\":\"AA==\"}")]
    [InlineData("{\"downloads\":")]
    public async Task DamagedKeysAreMadeAnew(string keys)
    {
        string account = await Join();
        File.WriteAllText(Path.Combine(folder, "server.keys"), keys);
        Assert.True((await Start(account)).IsKnown);
        Assert.Equal(keys, File.ReadAllText(Path.Combine(folder, "server.keys.damaged")));
    }

    /// Whatever byte was changed.
    [Fact]
    public async Task TheServersAlwaysStart()
    {
        string account = await Join();
        await Start(account);
        byte[] sound = File.ReadAllBytes(Records), copy = File.ReadAllBytes(Records + ".copy");
        for (int at = 0; at < sound.Length; at += at < 100 ? 1 : 997)
        {
            byte[] damaged = [.. sound];
            damaged[at] ^= 0x55;
            File.WriteAllBytes(Records, damaged);
            File.WriteAllBytes(Records + ".copy", copy);
            Rescue.Of(Records);
            using (var store = new Store(Records)) Assert.True(new Accounts(store).Find(account) != null && store.Read<PlayerData>(GameServer.PlayerKind, account) != null, $"byte {at}");
            foreach (string aside in Directory.GetFiles(folder, "server.db*")) File.Delete(aside);
        }
    }

    void Damage(double from, int length)
    {
        using var file = new FileStream(Records, FileMode.Open);
        if (from < 0) file.SetLength(0);
        else file.Position = (long)(from * file.Length);
        file.Write(new byte[length]);
    }

    async Task<(Rescue? Rescue, bool IsKnown)> Start(string account)
    {
        await using var host = await ServerHost.Start(Settings);
        using var client = new Client(host.CentralUrl);
        return (host.Rescue, (await client.Central<ResponseVerifyAccount>("auth/verify/guest", new { accountId = account })).isSuccess && (await client.Login(account)).isSuccess);
    }

    async Task<string> Join()
    {
        await using var host = await ServerHost.Start(Settings);
        using var client = new Client(host.CentralUrl);
        return (await client.Enter()).Account;
    }

    ServerSettings Settings => new() { Folder = folder, Books = Content.Book, Constants = Content.Tables.Constants, AppVersion = "1.0.0", Log = log.Add };
}
