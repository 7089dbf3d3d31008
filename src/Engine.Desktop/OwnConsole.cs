using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Windows opens a console for whoever starts the program with a double click. It would stand behind the game, and closing it would end it.
public static partial class OwnConsole
{
    /// One that other programs share outlasts the game. In one's own, or in none, nobody reads what is written.
    static bool IsRead => !OperatingSystem.IsWindows() || GetConsoleProcessList(new uint[2], 2) > 1;

    /// Before anything is written. A console that other programs share stays.
    public static void Close()
    {
        if (!IsRead) FreeConsole();
    }

    /// Tells the player why there is no game.
    public static void Explain(string reason)
    {
        Log.Error(reason);
        if (!IsRead) Sdl.Tell(reason);
    }

    [LibraryImport("kernel32")]
    private static partial uint GetConsoleProcessList([Out] uint[] processes, uint count);

    [LibraryImport("kernel32")]
    private static partial int FreeConsole();
}
