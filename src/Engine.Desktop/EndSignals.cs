using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Ctrl+C, a terminal that closes and a machine that shuts down. The first time they ask the program to end, so that everything is saved;
/// the second time they end the process.
public sealed class EndSignals : IDisposable
{
    readonly PosixSignalRegistration[] all;
    readonly Action end;
    volatile bool heard, held;

    /// The action comes from another thread.
    public EndSignals(Action end)
    {
        this.end = end;
        all = [.. ((PosixSignal[])[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP]).Select(one => PosixSignalRegistration.Create(one, Hear))];
    }

    void Hear(PosixSignalContext signal)
    {
        signal.Cancel = !heard;
        heard = true;
        held = OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT;
        end();
        if (held) Thread.Sleep(Timeout.Infinite); // with the answer Windows ends the process, whatever it is; without one it waits for some seconds
    }

    /// While Windows waits for an answer nobody can stop listening.
    public void Dispose()
    {
        if (held) return;
        foreach (var one in all) one.Dispose();
    }
}
