/*
 * Tests the store that keeps the servers' data in one SQLite file. Later queues a work and returns
 * a task for its result, Write and All keep and list values by kind, and KeepAnswer and Answer
 * hold replies by their id. Each test opens the database in a temporary folder of its own, and
 * must close it before Dispose deletes that folder. Some open it a second time to see what truly
 * reached the file.
 */
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Servers.Tests;

public sealed class StoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("store").FullName;

    /// <summary>
    /// Hides System.IO.File within this class.
    /// </summary>
    string File => Path.Combine(folder, "server.db");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// Works that share a commit are kept one by one, and those that fail leave nothing.
    [Fact]
    public async Task WhatWasToldIsKept()
    {
        using (var store = new Store(File))
        {
            // All 500 are queued before the first is awaited, so that many can share a commit. A
            // failing work writes before it throws, so its row has to be undone while its
            // neighbours' rows stay: 72 fail (0, 7 ... 497) and 428 are kept.
            var works = Enumerable.Range(0, 500).Select(i => store.Later(() =>
            {
                store.Write("number", $"{i}", $"{i}");
                return i % 7 == 0 ? throw new Refused("seven") : i;
            })).ToArray();
            for (int i = 0; i < works.Length; i++)
                if (i % 7 == 0) await Assert.ThrowsAsync<Refused>(() => works[i]);
                else Assert.Equal(i, await works[i]);
        }
        using var again = new Store(File);
        Assert.Equal(Enumerable.Range(0, 500).Where(i => i % 7 != 0), again.All<string>("number").Select(int.Parse).Order());
    }

    /// The database takes back the whole commit by itself. All hear why, nothing is half there, and the next works go on.
    [Fact]
    public async Task AFullDiskIsNamedAndLeavesNothingHalf()
    {
        using var store = new Store(File);
        store.Write("letter", "first", "a");
        Limit(store, 40);
        var gate = new ManualResetEventSlim();
        // Holds the store at this work until all three are queued, so that they share a commit.
        // Later must run works on another thread, or Wait would block the caller before it reaches
        // gate.Set.
        var before = store.Later(() => { gate.Wait(); store.Write("letter", "before", "b"); return 0; });
        // 40 pages of SQLite's default 4,096 bytes make 163,840 bytes, far too few for 1,048,576
        // characters.
        var large = store.Later(() => { store.Write("letter", "large", new string('x', 1 << 20)); return 0; });
        var after = store.Later(() => { store.Write("letter", "after", "c"); return 0; });
        gate.Set();
        foreach (var work in (Task[])[before, large, after])
            Assert.Contains("full", (await Assert.ThrowsAnyAsync<Exception>(() => work)).Message);
        Assert.Equal("a", Assert.Single(store.All<string>("letter")));

        Limit(store, 1 << 20);
        await store.Later(() => { store.Write("letter", "last", "z"); return 0; });
        Assert.Equal(["a", "z"], store.All<string>("letter"));
    }

    [Fact]
    public async Task WhoeverComesTooLateIsToldSo()
    {
        var store = new Store(File);
        var works = Enumerable.Range(0, 200).Select(i => store.Later(() => { store.Write("number", $"{i}", i); return i; })).ToArray();
        store.Dispose();
        // Works queued before Dispose still have to finish with their results; only what comes
        // afterwards is refused.
        Assert.Equal(Enumerable.Range(0, 200), await Task.WhenAll(works));
        await Assert.ThrowsAsync<ObjectDisposedException>(() => store.Later(() => 0));
    }

    /// One owner's answers don't fill the disk, nor push out those of others.
    [Fact]
    public void TheLastAnswersOfEachAreKept()
    {
        using var store = new Store(File);
        store.KeepAnswer("bob", "b", "B", 1, 0, 3);
        for (int i = 0; i < 10; i++) store.KeepAnswer("ann", $"a{i}", $"{i}", 10 + i, 0, 3);
        // The limit of 3 goes by owner: ann keeps her newest, a7 to a9, and bob's answer stays
        // although it is older than all of hers.
        Assert.Equal([null, "7", "8", "9", "B"], new[] { "a6", "a7", "a8", "a9", "b" }.Select(store.Answer));
        // The fifth argument is a lower bound on time for all owners: bob's answer from time 1
        // falls below 50.
        store.KeepAnswer("ann", "a", "", 100, 50, 3);
        Assert.Null(store.Answer("b"));

        // The machine's date was wrong. What is told now counts, and not what was told in that future.
        for (int i = 0; i < 3; i++) store.KeepAnswer("ann", $"future{i}", "", 9000 + i, 0, 3);
        // Sorted by time alone, 110 would stand behind 9000, 9001 and 9002 and be the one that is
        // dropped.
        store.KeepAnswer("ann", "now", "here", 110, 0, 3);
        Assert.Equal(("here", null), (store.Answer("now"), store.Answer("future2")));
    }

    [Fact]
    public void AHouseOfEarlierDaysIsTakenOver()
    {
        // Without pooling, the file is really closed at the end of this block, before the store
        // opens it.
        using (var old = new SqliteConnection($"Data Source={File};Pooling=False"))
        {
            old.Open();
            using var command = old.CreateCommand();
            // This table has no owner. Its row must stay readable, and an answer that has an owner
            // must find room beside it.
            command.CommandText = "CREATE TABLE answer (id TEXT PRIMARY KEY, time INTEGER NOT NULL, json TEXT NOT NULL) WITHOUT ROWID; INSERT INTO answer VALUES ('x', 1, 'told')";
            command.ExecuteNonQuery();
        }
        using var store = new Store(File);
        Assert.Equal("told", store.Answer("x"));
        store.KeepAnswer("ann", "y", "new", 2, 0, 3);
        Assert.Equal("new", store.Answer("y"));
    }

    /// Pages that the file may have.
    static void Limit(Store store, int pages)
    {
        // The page limit belongs to a connection and is not saved in the file, so it must be set
        // on the store's own.
        using var command = Connection(store).CreateCommand();
        command.CommandText = $"PRAGMA max_page_count = {pages}";
        command.ExecuteNonQuery();
    }

    /// <summary>
    /// The field is found by name at run time: if it is renamed in Store, this still compiles but
    /// then throws MissingFieldException.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "connection")]
    static extern ref SqliteConnection Connection(Store store);
}
