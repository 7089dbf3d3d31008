using System.Diagnostics;

namespace Engine;

/// Opens addresses with the system's own program. Addresses may come from a server or hold a player's name, so only web and
/// mail addresses pass, and they are handed over whole, never through a command line.
public static class Browser
{
    /// False, with a log line, for anything else.
    public static bool Open(string address) => Open(address, static start => Process.Start(start)?.Dispose());

    internal static bool Open(string address, Action<ProcessStartInfo> start)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning($"Not a web or mail address, so it is not opened: {address}");
            return false;
        }
        if (App.Running?.Host.Browser is { } own)
        {
            own(uri.AbsoluteUri);
            return true;
        }
        // Windows itself knows who opens an address. Its explorer shows a folder instead where there is a question mark in it.
        var opener = OperatingSystem.IsWindows() ? new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [uri.AbsoluteUri]) { UseShellExecute = false };
        try
        {
            start(opener);
            return true;
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or IOException)
        {
            Log.Error($"{opener.FileName} could not open {uri.AbsoluteUri}", error);
            return false;
        }
    }
}
