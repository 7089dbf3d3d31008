using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Windows opens a console for whoever starts the program with a double click. It would stand behind the game, and closing it would end it.
public static partial class OwnConsole
{
    /// Before anything is written. A console that other programs share stays.
    public static void Close()
    {
        if (OperatingSystem.IsWindows() && GetConsoleProcessList(new uint[2], 2) == 1) FreeConsole();
    }

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList([Out] uint[] processes, uint count);

    [LibraryImport("kernel32")]
    private static partial int FreeConsole();
}
