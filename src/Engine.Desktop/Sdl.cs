using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// What MonoGame does not pass on of the library that it makes its window with.
static unsafe partial class Sdl
{
    const string Library = "SDL2";
    const uint Minimised = 0x40, Maximised = 0x80, ErrorSign = 0x10;

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Resolve);

    /// True where the library found no screen and would draw into memory.
    public static bool IsBlind => Marshal.PtrToStringUTF8(GetCurrentVideoDriver()) is "offscreen" or "dummy" or "evdev";

    public static bool IsMinimised(nint window) => (GetWindowFlags(window) & Minimised) != 0;

    public static bool IsMaximised(nint window) => (GetWindowFlags(window) & Maximised) != 0;

    /// The screen without its task bar, or nothing where the platform does not say.
    public static (int Width, int Height) UsableScreen()
    {
        int* bounds = stackalloc int[4];
        return GetDisplayUsableBounds(0, bounds) == 0 ? (bounds[2], bounds[3]) : (0, 0);
    }

    public static string Clipboard
    {
        get
        {
            nint text = GetClipboardText();
            try { return Marshal.PtrToStringUTF8(text) ?? ""; }
            finally { Free(text); }
        }
        set => SetClipboardText(value);
    }

    /// A square of RGBA pixels.
    public static void SetIcon(nint window, byte[] pixels, int size)
    {
        fixed (byte* first = pixels)
        {
            nint surface = CreateSurface(first, size, size, 32, size * 4, 0xFF, 0xFF00, 0xFF0000, 0xFF000000);
            SetWindowIcon(window, surface);
            FreeSurface(surface);
        }
    }

    /// In a small window of the system's, which needs no graphics. Waits until it is closed.
    public static void Tell(string text) => _ = ShowMessage(ErrorSign, AppDomain.CurrentDomain.FriendlyName, text, 0);

    /// Draws into memory from now on, also where there is a screen. Call it before any window.
    public static void DrawIntoMemory() => SetHint("SDL_VIDEODRIVER", "offscreen");

    /// A click that brings the window to the front is heard too: the application says what it is worth. Call it before any window.
    public static void HearFirstClick() => SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1");

    /// Windows would else blow up a small picture on dense screens. Call it before any window.
    public static void UseEveryPixel() => SetHint("SDL_WINDOWS_DPI_AWARENESS", "permonitorv2");

    /// What task bars, volume controls and the list of windows call the program on Linux; else that is the runtime's name. Call it before any window.
    public static void SetProgram(string name)
    {
        SetVariable("SDL_VIDEO_X11_WMCLASS", name, 0);
        SetVariable("SDL_VIDEO_WAYLAND_WMCLASS", name, 0);
        SetVariable("PULSE_PROP_application.name", name, 0);
    }

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowMinimumSize")]
    public static partial void SetLeastSize(nint window, int width, int height);

    [LibraryImport(Library, EntryPoint = "SDL_MaximizeWindow")]
    public static partial void Maximise(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_DisableScreenSaver")]
    public static partial void KeepAwake();

    [LibraryImport(Library, EntryPoint = "SDL_EnableScreenSaver")]
    public static partial void AllowSleep();

    [LibraryImport(Library, EntryPoint = "SDL_StartTextInput")]
    public static partial void StartTextInput();

    [LibraryImport(Library, EntryPoint = "SDL_StopTextInput")]
    public static partial void StopTextInput();

    /// Left, top, width and height, in pixels of the window.
    [LibraryImport(Library, EntryPoint = "SDL_SetTextInputRect")]
    public static partial void SetTextInputRect(ReadOnlySpan<int> rectangle);

    /// As if the player had closed the window. From any thread.
    public static void Close()
    {
        var quit = new SdlEvent { Type = SdlEvent.Kind.Quit };
        _ = PushEvent(&quit);
    }

    /// The listener hears each event as it arrives, on the thread that asks for events.
    [LibraryImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static partial void AddEventWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> listener, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_DelEventWatch")]
    public static partial void DelEventWatch(delegate* unmanaged[Cdecl]<nint, SdlEvent*, int> listener, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_PushEvent")]
    private static partial int PushEvent(SdlEvent* happened);

    [LibraryImport(Library, EntryPoint = "SDL_SetHint", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetHint(string name, string value);

    [LibraryImport(Library, EntryPoint = "SDL_setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver")]
    private static partial nint GetCurrentVideoDriver();

    [LibraryImport(Library, EntryPoint = "SDL_ShowSimpleMessageBox", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int ShowMessage(uint kind, string title, string text, nint window);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    private static partial uint GetWindowFlags(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayUsableBounds")]
    private static partial int GetDisplayUsableBounds(int display, int* bounds);

    [LibraryImport(Library, EntryPoint = "SDL_GetClipboardText")]
    private static partial nint GetClipboardText();

    [LibraryImport(Library, EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetClipboardText(string text);

    [LibraryImport(Library, EntryPoint = "SDL_CreateRGBSurfaceFrom")]
    private static partial nint CreateSurface(byte* pixels, int width, int height, int depth, int row, uint red, uint green, uint blue, uint alpha);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowIcon")]
    private static partial void SetWindowIcon(nint window, nint surface);

    [LibraryImport(Library, EntryPoint = "SDL_FreeSurface")]
    private static partial void FreeSurface(nint surface);

    [LibraryImport(Library, EntryPoint = "SDL_free")]
    private static partial void Free(nint memory);

    static nint Resolve(string name, Assembly assembly, DllImportSearchPath? path) => name != Library ? 0 : NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0", assembly, path);
}
