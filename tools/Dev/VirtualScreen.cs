using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Dev;

/// A screen in memory, for machines without one.
public sealed partial class VirtualScreen : IDisposable
{
    readonly Process server;

    VirtualScreen(int width, int height)
    {
        // The server picks a free number itself and writes it when it is ready.
        server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", $"{width}x{height}x24", "-nolisten", "tcp"])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        }) ?? throw new InvalidOperationException("Xvfb does not start.");
        string display = ":" + server.StandardOutput.ReadLine();
        if (display == ":") throw new InvalidOperationException($"Xvfb does not start: {server.StandardError.ReadToEnd()}");
        server.ErrorDataReceived += static (_, _) => { };
        server.BeginErrorReadLine();
        Environment.SetEnvironmentVariable("DISPLAY", display);
        SetNative("DISPLAY", display, 1);
    }

    /// None where the machine has a screen of its own.
    public static VirtualScreen? IfNeeded() =>
        !OperatingSystem.IsLinux() || Has("DISPLAY") || Has("WAYLAND_DISPLAY") ? null : new(1920, 1920);

    public void Dispose()
    {
        server.Kill();
        server.WaitForExit();
        server.Dispose();
    }

    static bool Has(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };

    /// The runtime keeps a copy of the environment: native libraries do not see what is set there.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetNative(string name, string value, int replace);
}
