/*
 * Plays the user and the desktop for tests, by putting events into SDL's own queue and by resizing
 * or hiding the real windows. Events and sizes go through SDL. Minimising goes past it to the X
 * server, over a connection that the call opens and closes itself. Nothing is kept between calls.
 */
using System.Runtime.InteropServices;
using Engine.Desktop;

namespace WindowTests;

/// Does to the window what a person and a desktop do.
static partial class WindowSystem
{
    const string Library = "libSDL2-2.0.so.0", Desktop = "libX11.so.6";

    public static void Push(SdlEvent.Kind kind, int place = 0, int character = 0, ushort modifiers = 0, byte window = 0) =>
        Push(new SdlEvent { Type = kind, Place = place, Character = character, Modifiers = modifiers, Window = window });

    /// <summary>
    /// SDL copies the event into its queue, so the address of a parameter that dies with this call
    /// is enough.
    /// </summary>
    public static unsafe void Push(SdlEvent happened) => PushEvent(&happened);

    public static void Resize(int width, int height)
    {
        // SDL counts window ids up from 1 and answers 0 for an id without a window, so the gaps
        // are passed over.
        for (uint id = 1; id < 5; id++)
            if (WindowAt(id) is not 0 and var window) SetWindowSize(window, width, height);
    }

    /// As a window manager does it, which this screen has none of.
    public static void Minimise(bool away)
    {
        // A null name means the display that the DISPLAY variable names.
        nint display = OpenDisplay(0);
        Assert.NotEqual(0, display);
        // Without a window manager to wrap them in frames, the game's windows are direct children
        // of the root.
        _ = QueryTree(display, RootWindow(display), out _, out _, out nint windows, out uint count);
        for (int i = 0; i < count; i++)
        {
            nint window = Marshal.ReadIntPtr(windows, i * nint.Size);
            if (FetchName(display, window, out nint name) == 0) continue; // helpers that nobody sees have none
            _ = Free(name);
            _ = away ? UnmapWindow(display, window) : MapWindow(display, window);
        }
        // Xlib allocates the list for the caller, who has to free it.
        _ = Free(windows);
        // Closing also sends the requests that are still buffered; without it the windows might
        // stay as they were.
        _ = CloseDisplay(display);
    }

    [LibraryImport(Desktop, EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(nint name);

    [LibraryImport(Desktop, EntryPoint = "XDefaultRootWindow")]
    private static partial nint RootWindow(nint display);

    [LibraryImport(Desktop, EntryPoint = "XQueryTree")]
    private static partial int QueryTree(nint display, nint window, out nint root, out nint parent, out nint children, out uint count);

    [LibraryImport(Desktop, EntryPoint = "XFetchName")]
    private static partial int FetchName(nint display, nint window, out nint name);

    [LibraryImport(Desktop, EntryPoint = "XMapWindow")]
    private static partial int MapWindow(nint display, nint window);

    [LibraryImport(Desktop, EntryPoint = "XUnmapWindow")]
    private static partial int UnmapWindow(nint display, nint window);

    [LibraryImport(Desktop, EntryPoint = "XFree")]
    private static partial int Free(nint memory);

    [LibraryImport(Desktop, EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport(Library, EntryPoint = "SDL_PushEvent")]
    private static unsafe partial int PushEvent(SdlEvent* happened);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFromID")]
    private static partial nint WindowAt(uint id);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowSize")]
    private static partial void SetWindowSize(nint window, int width, int height);
}
