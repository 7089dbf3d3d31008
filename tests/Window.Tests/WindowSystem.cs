using System.Runtime.InteropServices;
using Engine.Desktop;

namespace WindowTests;

/// Does to the window what a person and a desktop do.
static partial class WindowSystem
{
    const string Library = "libSDL2-2.0.so.0";

    public static void Push(SdlEvent.Kind kind, int place = 0, int character = 0, ushort modifiers = 0, byte window = 0) =>
        Push(new SdlEvent { Type = kind, Place = place, Character = character, Modifiers = modifiers, Window = window });

    public static unsafe void Push(SdlEvent happened) => PushEvent(&happened);

    public static void Resize(int width, int height)
    {
        for (uint id = 1; id < 5; id++)
            if (WindowAt(id) is not 0 and var window) SetWindowSize(window, width, height);
    }

    [LibraryImport(Library, EntryPoint = "SDL_PushEvent")]
    private static unsafe partial int PushEvent(SdlEvent* happened);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFromID")]
    private static partial nint WindowAt(uint id);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowSize")]
    private static partial void SetWindowSize(nint window, int width, int height);
}
