using System.Text.RegularExpressions;

namespace Morvale.Utils;

/// The in-house logger: every service has one with a name of its own. It filters by type, counts what it lets through, and
/// writes one line a message to the console, to memory, and to whoever listens.
public sealed partial class MVLogger
{
    [Flags]
    public enum LogType { None = 0, Debug = 1, Warning = 2, Error = 4 }

    [Flags]
    public enum OutputType { None = 0, Console = 1, Memory = 2 }

    const string LOG_TEMPLATE = "[{0}]: [{1}] {2}";
    const int ChunkLength = 1000;

    readonly LogType types;
    readonly string _loggerName;
    readonly string _label;
    readonly OutputType _outputTypes;
    readonly List<string>? _outputLogs;
    int logCount;

    /// Hears every line of every logger, rich-text tags included.
    public static event Action<LogType, string>? onLog;

    public MVLogger(string? name, LogType types, OutputType outputTypes)
    {
        _loggerName = name ?? "";
        _label = _loggerName;
        (this.types, _outputTypes) = (types, outputTypes);
        if (outputTypes.HasFlag(OutputType.Memory)) _outputLogs = [];
    }

    /// Has no effect: the label stays the plain name.
    public void SetLabelColor(float r, float g, float b, float a) { }

    public void Debug(object? message) => Log(LogType.Debug, message);
    public void Warning(object? message) => Log(LogType.Warning, message);
    public void Error(object? message) => Log(LogType.Error, message);

    public void Log(LogType type, object? message)
    {
        if ((type & ~types) != 0) return;
        logCount = (logCount + 1) % int.MaxValue;
        string line = string.Format(LOG_TEMPLATE, _label, logCount, message);
        if (_outputTypes.HasFlag(OutputType.Console)) LogToConsole(type, line);
        _outputLogs?.Add($"[{type}] {line}");
        onLog?.Invoke(type, line);
    }

    public string GetLogsInMemory() => string.Join("\n", _outputLogs ?? []);

    public int GetLogsCountInMemory() => _outputLogs?.Count ?? 0;

    public static void LogToConsole(LogType type, string line)
    {
        foreach (string text in GetMsgList(line))
            switch (type)
            {
                case LogType.Debug: Engine.Log.Info(text); break;
                case LogType.Warning: Engine.Log.Warning(text); break;
                case LogType.Error: Engine.Log.Error(text); break;
            }
    }

    /// The line without its tags, cut into pieces that the platform's log takes whole.
    public static List<string> GetMsgList(string line)
    {
        string text = Tag().Replace(line, "");
        if (text.Length <= ChunkLength) return [text];
        int count = (text.Length + ChunkLength - 1) / ChunkLength;
        Engine.Log.Info($"Log Size: {text.Length} / Size Per Chunk: {ChunkLength} / Chunk Count: {count}");
        var chunks = new List<string>(count);
        for (int i = 0; i < count; i++)
        {
            string chunk = text[(i * ChunkLength)..Math.Min(text.Length, (i + 1) * ChunkLength)];
            chunks.Add($"[chunk {i + 1} of {count}] <---\n{chunk}\n--->");
        }
        return chunks;
    }

    public static string GetStackTrace() => Environment.StackTrace;

    [GeneratedRegex("<.*?>")]
    private static partial Regex Tag();
}
