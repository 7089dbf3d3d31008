using System.Diagnostics;
using System.Runtime.InteropServices;

namespace WindowTests;

/// A screen in memory, where a real window can be opened and nobody sees it.
sealed partial class VirtualScreen : IDisposable
{
    readonly Process server;

    public string Name { get; }

    public VirtualScreen(int width, int height)
    {
        // The server picks a free number itself, and writes it when it is ready.
        server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-nolisten", "tcp"])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        server.BeginErrorReadLine();
        Name = ":" + server.StandardOutput.ReadLine();
    }

    /// Also for native libraries of this process: they do not see what the runtime sets.
    public void Use()
    {
        Environment.SetEnvironmentVariable("DISPLAY", Name);
        SetNative("DISPLAY", Name, 1);
    }

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetNative(string name, string value, int replace);
}
