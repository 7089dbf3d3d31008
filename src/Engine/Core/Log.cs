namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// The platform's log. Each application may listen to its own lines; without a listener they go to the console.
public static class Log
{
    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);
    public static void Error(string what, Exception error) => Write(LogLevel.Error, $"{what}: {error}");

    static void Write(LogLevel level, string text)
    {
        if (App.Running?.Logged is { } listener) listener(level, text);
        else
            try { (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(text); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // its file lies on a full disk, or its terminal is gone
    }
}
