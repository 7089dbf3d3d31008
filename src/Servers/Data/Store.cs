using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Servers;

/// All that the servers keep, in one file: records by kind and id, and values by which players are compared. One call at a time
/// reads and writes, and what it wrote is kept together or not at all.
public sealed class Store : IDisposable
{
    const string Tables = """
        PRAGMA busy_timeout = 10000;
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = FULL;
        PRAGMA cache_size = -65536;
        CREATE TABLE IF NOT EXISTS record (kind TEXT NOT NULL, id TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (kind, id)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS score (name TEXT NOT NULL, player TEXT NOT NULL, value INTEGER NOT NULL, json TEXT NOT NULL, PRIMARY KEY (name, player)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS best ON score (name, value DESC);
        CREATE TABLE IF NOT EXISTS answer (id TEXT PRIMARY KEY, time INTEGER NOT NULL, json TEXT NOT NULL) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS oldest ON answer (time);
        CREATE INDEX IF NOT EXISTS shown ON record (json ->> 'publicId') WHERE kind = 'player';
        """;

    /// Houses that are older than these.
    const string Owners = "ALTER TABLE answer ADD COLUMN owner TEXT NOT NULL DEFAULT ''", AnswersOf = "CREATE INDEX IF NOT EXISTS answers_of ON answer (owner, time)";

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];
    readonly Lock gate = new();

    /// Of works that one commit keeps.
    const int MostTogether = 64;

    readonly BlockingCollection<Job> waiting = [];
    readonly Thread worker;

    /// Works within works.
    int depth;

    /// Why the database took back everything by itself, as it does when the disk is full, until all works around that one have ended.
    Exception? lost;

    /// Changes whenever another process has written.
    long outside;

    /// Counts that take long and may be some seconds old, and when they were made.
    readonly Dictionary<(string, long), (int Count, long Time)> counts = [];
    const int Exact = 1000, Seconds = 10;

    /// Without a file it lives in memory, and ends with its object.
    public Store(string file = ":memory:")
    {
        connection = new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();
        Run(Tables);
        if (Ask("SELECT 1 FROM pragma_table_info('answer') WHERE name = 'owner'", row => true).Count == 0) Run(Owners);
        Run(AnswersOf);
        WasChangedOutside();
        worker = new(Work) { IsBackground = true, Name = "Store" };
        worker.Start();
    }

    public void Dispose()
    {
        waiting.CompleteAdding();
        worker.Join();
        lock (gate)
        {
            foreach (var command in commands.Values) command.Dispose();
            connection.Dispose();
        }
    }

    /// Does a work behind those that came before it, without a thread that waits. Its end is told when all that it wrote is kept; works
    /// that wait at the same time share the commit, and fail together when it fails.
    public Task<T> Later<T>(Func<T> work)
    {
        var job = new Job<T>(work);
        try { waiting.Add(job); }
        catch (InvalidOperationException) { job.Tell(new ObjectDisposedException(nameof(Store))); }
        return job.End;
    }

    void Work()
    {
        var done = new List<Job>();
        foreach (var first in waiting.GetConsumingEnumerable())
        {
            Exception? fault = null;
            done.Add(first);
            try
            {
                Together(() =>
                {
                    first.Do(this);
                    for (; done.Count < MostTogether && waiting.TryTake(out var next); next.Do(this)) done.Add(next);
                    return true;
                });
            }
            catch (Exception error) { fault = error; }
            foreach (var job in done) job.Tell(fault);
            done.Clear();
        }
    }

    /// Nobody else reads or writes meanwhile. An exception takes back all that was written here, but not what a work around this one wrote.
    public T Together<T>(Func<T> work)
    {
        lock (gate)
        {
            bool isInner = depth > 0;
            ThrowIfLost();
            Run(isInner ? "SAVEPOINT inner" : "BEGIN IMMEDIATE");
            depth++;
            try
            {
                var result = work();
                ThrowIfLost();
                Run(isInner ? "RELEASE inner" : "COMMIT");
                return result;
            }
            catch (Exception error)
            {
                TakeBack(isInner, error);
                throw;
            }
            finally
            {
                if (--depth == 0) lost = null;
            }
        }
    }

    /// Whatever happens here, the error is what counts.
    void TakeBack(bool isInner, Exception error)
    {
        try
        {
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) != 0) lost ??= error;
            else
            {
                Run(isInner ? "ROLLBACK TO inner" : "ROLLBACK");
                if (isInner) Run("RELEASE inner");
            }
        }
        catch (SqliteException) { lost ??= error; }
    }

    void ThrowIfLost()
    {
        if (lost != null) throw new IOException($"Nothing was kept: {lost.Message}", lost);
    }

    /// Whether another process wrote since this was asked last.
    public bool WasChangedOutside()
    {
        long before = outside;
        outside = Ask("PRAGMA data_version", row => row.GetInt64(0))[0];
        return outside != before;
    }

    /// A whole copy, while everybody plays on. The file must not be there yet.
    public void CopyTo(string file) => Run("VACUUM INTO $1", file);

    /// None when there is none.
    public T? Read<T>(string kind, string id) where T : class =>
        Ask("SELECT json FROM record WHERE kind = $1 AND id = $2", row => ServerJson.Read<T>(row.GetString(0)), kind, id).FirstOrDefault();

    /// The player whom others know by this name.
    public T? Shown<T>(string publicId) where T : class =>
        Ask("SELECT json FROM record WHERE kind = 'player' AND json ->> 'publicId' = $1", row => ServerJson.Read<T>(row.GetString(0)), publicId).FirstOrDefault();

    /// All players whose names contain it. Small and capital letters are alike in Latin.
    public List<T> Called<T>(string name) => Ask("SELECT json FROM record WHERE kind = 'player' AND instr(lower(json ->> 'nickname'), lower($1)) > 0 ORDER BY id",
        row => ServerJson.Read<T>(row.GetString(0)), name);

    public List<string> Ids(string kind) => Ask("SELECT id FROM record WHERE kind = $1 ORDER BY id", row => row.GetString(0), kind);

    /// In the order of their ids.
    public List<T> All<T>(string kind) => Ask("SELECT json FROM record WHERE kind = $1 ORDER BY id", row => ServerJson.Read<T>(row.GetString(0)), kind);

    public void Write<T>(string kind, string id, T record) => Run("INSERT OR REPLACE INTO record VALUES ($1, $2, $3)", kind, id, ServerJson.Write(record));

    public void Remove(string kind, string id) => Run("DELETE FROM record WHERE kind = $1 AND id = $2", kind, id);

    /// An answer that was given, for whoever asks the same again.
    public string? Answer(string id) => Ask("SELECT json FROM answer WHERE id = $1", row => row.GetString(0), id).FirstOrDefault();

    /// Forgets those before a time, those as far ahead, which a wrong date had, and all but the last ones of the same owner. None is older than
    /// the one before it: a date may be set back a little.
    public void KeepAnswer(string owner, string id, string json, long time, long before, int most)
    {
        Run("DELETE FROM answer WHERE time < $1 OR time > $2", before, time + (time - before));
        Run("INSERT OR REPLACE INTO answer (id, time, json, owner) VALUES ($1, MAX($2, (SELECT COALESCE(MAX(time) + 1, 0) FROM answer WHERE owner = $4)), $3, $4)", id, time, json, owner);
        Run("DELETE FROM answer WHERE owner = $1 AND id IN (SELECT id FROM answer WHERE owner = $1 ORDER BY time DESC LIMIT -1 OFFSET $2)", owner, most);
    }

    /// What a player reached, in place of what was there. The JSON is for showing.
    public void Set(string name, string player, long value, string json = "") =>
        Run("INSERT OR REPLACE INTO score VALUES ($1, $2, $3, $4)", name, player, value, json);

    /// The best ones first.
    public List<Score> Top(string name, int count) =>
        Ask("SELECT player, value, json FROM score WHERE name = $1 ORDER BY value DESC, player LIMIT $2",
            row => new Score(row.GetString(0), row.GetInt64(1), row.GetString(2)), name, count);

    /// How many players reached it. Where they are many, the number may be some seconds old.
    public int CountAtLeast(string name, long value)
    {
        lock (gate)
        {
            if (counts.TryGetValue((name, value), out var known) && Environment.TickCount64 - known.Time < Seconds * 1000) return known.Count;
            int count = Ask("SELECT COUNT(*) FROM score WHERE name = $1 AND value >= $2", row => row.GetInt32(0), name, value)[0];
            if (count > Exact) counts[(name, value)] = (count, Environment.TickCount64);
            return count;
        }
    }

    List<T> Ask<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        lock (gate)
        {
            using var rows = Command(sql, values).ExecuteReader();
            var all = new List<T>();
            while (rows.Read()) all.Add(read(rows));
            return all;
        }
    }

    void Run(string sql, params ReadOnlySpan<object> values)
    {
        lock (gate) Command(sql, values).ExecuteNonQuery();
    }

    /// Each is prepared once.
    SqliteCommand Command(string sql, ReadOnlySpan<object> values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            for (int i = 1; i <= values.Length; i++) command.Parameters.Add(new() { ParameterName = "$" + i });
            commands.Add(sql, command);
        }
        for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i];
        return command;
    }

    /// A work that waits for its turn, and then for whoever is told how it ended.
    abstract class Job
    {
        public abstract void Do(Store store);

        /// Fault: why nothing was kept, or none.
        public abstract void Tell(Exception? fault);
    }

    sealed class Job<T>(Func<T> work) : Job
    {
        readonly TaskCompletionSource<T> end = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T result = default!;
        Exception? error;

        public Task<T> End => end.Task;

        public override void Do(Store store)
        {
            try { result = store.Together(work); }
            catch (Exception why) { error = why; }
        }

        public override void Tell(Exception? fault)
        {
            if ((error ?? fault) is { } why) end.SetException(why);
            else end.SetResult(result);
        }
    }
}

public readonly record struct Score(string Player, long Value, string Json);
