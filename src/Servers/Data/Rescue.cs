using System.Diagnostics;
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Servers;

/// Looks after the file with all that players have: each start and each end makes a copy of it, which takes its place once it is damaged.
/// What is damaged is kept aside.
public sealed record Rescue
{
    const string Copy = ".copy";

    /// Of SQLite, for troubles that say nothing about the file: no rights, no memory, no room, a disk that fails, somebody else at work.
    static readonly int[] troubles = [3, 5, 6, 7, 10, 13, 14];

    /// Where the damaged one is now.
    public required string Aside { get; init; }

    /// When the copy was made that players go on with. None: there was no copy, and all of them begin anew.
    public DateTime? CopyTime { get; init; }

    /// Before the file is opened. None when it is sound, or nobody has played here.
    internal static Rescue? Of(string file)
    {
        string copy = file + Copy;
        PutAsideForeignLog(file);
        bool isEmpty = !File.Exists(file) || new FileInfo(file).Length == 0;
        if (isEmpty ? !File.Exists(copy) : IsSound(file)) return null;
        string aside = FreeName(file);
        foreach (string part in (string[])["-shm", "-wal", ""])
            if (File.Exists(file + part)) File.Move(file + part, aside + part);
        if (!File.Exists(copy) || !IsSound(copy)) return new() { Aside = aside };
        File.Copy(copy, file);
        return new() { Aside = aside, CopyTime = File.GetLastWriteTime(copy) };
    }

    /// A copy that took the file's place keeps no log (bytes 18 and 19 of its head say so): the one that lies beside it is that of the file
    /// before it, and would be written over it.
    static void PutAsideForeignLog(string file)
    {
        if (!File.Exists(file) || !File.Exists(file + "-wal")) return;
        byte[] head = new byte[20];
        using (var from = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite))
            if (from.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) < head.Length || head is not [.., 1, 1]) return;
        string aside = FreeName(file + "-wal");
        File.Move(file + "-wal", aside);
        File.Delete(file + "-shm");
    }

    internal static bool HasCopy(string file) => File.Exists(file + Copy);

    /// The last one stays until the new one is whole and sound. Where nobody has an account yet, there is nothing to go on with: no copy says so.
    internal static void MakeCopy(string file, Action<string> log)
    {
        string draft = $"{file}{Copy}.{Environment.ProcessId}";
        try
        {
            ClearDrafts(file);
            using (var database = Open(file))
            {
                if (Ask(database, "SELECT EXISTS(SELECT 1 FROM record WHERE kind = 'account')") == "0") return;
                Secrets.Create(draft);
                Ask(database, "VACUUM INTO $1", draft);
            }
            using (var whole = new FileStream(draft, FileMode.Open, FileAccess.ReadWrite)) whole.Flush(flushToDisk: true);
            if (!IsSound(draft)) throw new IOException("It is damaged.");
            File.Move(draft, file + Copy, overwrite: true);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"There is no new copy of {file}: {error.Message}");
            File.Delete(draft);
        }
    }

    /// Those of processes that were killed over them.
    static void ClearDrafts(string file)
    {
        string start = $"{Path.GetFullPath(file)}{Copy}.";
        foreach (string draft in Directory.GetFiles(Path.GetDirectoryName(start)!))
            if (draft.StartsWith(start, StringComparison.Ordinal) && int.TryParse(draft[start.Length..].Split('-')[0], out int process) && (process == Environment.ProcessId || !IsRunning(process)))
                File.Delete(draft);
    }

    static bool IsRunning(int process)
    {
        try
        {
            using var one = Process.GetProcessById(process);
            return true;
        }
        catch (ArgumentException) { return false; }
    }

    /// A name beside the file that nothing has.
    internal static string FreeName(string file)
    {
        for (int number = 1; ; number++)
            if ($"{file}.damaged{(number == 1 ? "" : number.ToString(CultureInfo.InvariantCulture))}" is var name && !File.Exists(name)) return name;
    }

    /// Whether all of it can be read and written.
    static bool IsSound(string file)
    {
        try
        {
            using var database = Open(file);
            if (Ask(database, "SELECT EXISTS(SELECT 1 FROM record WHERE NOT json_valid(json))") != "0") return false;
            if (Ask(database, "PRAGMA integrity_check(1)") != "ok") return false;
            Ask(database, "BEGIN IMMEDIATE");
            Ask(database, "ROLLBACK");
            return true;
        }
        catch (SqliteException error) when (!troubles.Contains(error.SqliteErrorCode)) { return false; }
    }

    static SqliteConnection Open(string file)
    {
        var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, Mode = SqliteOpenMode.ReadWrite }.ToString());
        database.Open();
        return database;
    }

    static string? Ask(SqliteConnection database, string sql, string? value = null)
    {
        using var command = database.CreateCommand();
        command.CommandText = sql;
        if (value != null) command.Parameters.AddWithValue("$1", value);
        return Convert.ToString(command.ExecuteScalar(), CultureInfo.InvariantCulture);
    }
}
