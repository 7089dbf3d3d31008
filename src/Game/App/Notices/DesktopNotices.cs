using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.Json;

/// Notices of a Linux desktop. The next one lies in a file, and a small process of its own waits for its time: the game itself has ended
/// by then. Without the file, or with another one in it, that process ends without a word.
public sealed class DesktopNotices(string folder) : INotificationService
{
    static readonly TimeSpan look = TimeSpan.FromSeconds(5);

    readonly string file = Path.Combine(folder, "notice.json");

    public bool IsAvailable { get; private set; }

    public IPending RequestPermission()
    {
        var asking = Task.Run(static () => OnBus(static bus => bus.Check()));
        return new Question(asking, () => IsAvailable = asking.Result);
    }

    public void RegisterChannel(string id, string name, string description) { }

    public int Send(string channel, string title, string text, DateTime localTime)
    {
        if (!IsAvailable) return 0;
        var notice = new Notice { id = Random.Shared.Next(1, int.MaxValue), title = title, text = text, time = new DateTimeOffset(localTime).ToUnixTimeMilliseconds() };
        AtomicFile.Write(file, System.Text.Encoding.UTF8.GetBytes(Json.Write(notice)), ownerOnly: true, toDisk: false);
        string program = Environment.ProcessPath!, own = Environment.GetCommandLineArgs()[0];
        string[] start = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [own, "notice", file] : ["notice", file];
        // With its own ends: whoever reads what the game writes would else wait for the notice, too.
        Process.Start(new ProcessStartInfo(program, start) { UseShellExecute = false, RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true })?.Dispose();
        return notice.id;
    }

    /// There is never more than one.
    public void Cancel(int id) => CancelAll();

    public void CancelAll()
    {
        try { File.Delete(file); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"The planned notice stays: {error.Message}"); }
    }

    /// The waiting process. It outlives the terminal from which the game was started.
    public static int Wait(string file)
    {
        using var closed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, static signal => signal.Cancel = true);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGINT, static signal => signal.Cancel = true);
        if (Read(file) is not { } notice) return 0;
        while (true)
        {
            var left = DateTimeOffset.FromUnixTimeMilliseconds(notice.time) - DateTimeOffset.UtcNow;
            if (Read(file)?.id != notice.id) return 0;
            if (left <= TimeSpan.Zero) break;
            Thread.Sleep(left < look ? left : look);
        }
        File.Delete(file);
        return OnBus(bus => bus.Show(notice.title, notice.text)) ? 0 : 1;
    }

    static bool OnBus(Action<NoticeBus> act)
    {
        try
        {
            using var bus = new NoticeBus();
            act(bus);
            return true;
        }
        catch (Exception) { return false; } // an odd address, an odd answer: nothing waits for notices
    }

    static Notice? Read(string file)
    {
        try { return Json.Read<Notice>(File.ReadAllText(file)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException) { return null; }
    }

    sealed class Notice
    {
        public int id;
        public string title = "", text = "";

        /// Milliseconds since 1970.
        public long time;
    }

    sealed class Question(Task asking, Action onAnswer) : IPending
    {
        bool told;

        public bool IsDone
        {
            get
            {
                if (!asking.IsCompleted || told) return told;
                onAnswer();
                return told = true;
            }
        }
    }
}
