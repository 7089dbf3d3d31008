using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// What MonoGame does not ask of the library that it plays its sounds with: whether there still is somebody who plays them.
static unsafe partial class SoundCard
{
    const string Library = "openal";
    const int Connected = 0x313;

    /// Where headphones were pulled out, or the system's sound began anew, the sound goes on with what there is now.
    public static void FindAgain()
    {
        nint device = GetDevice(GetContext());
        int connected = 1;
        if (device == 0) return;
        GetInteger(device, Connected, 1, &connected);
        if (connected != 0) return;
        fixed (byte* name = "alcReopenDeviceSOFT\0"u8)
            if (GetAddress(device, name) is var reopen and not 0) ((delegate* unmanaged[Cdecl]<nint, byte*, int*, byte>)reopen)(device, null, null);
    }

    [LibraryImport(Library, EntryPoint = "alcGetCurrentContext")]
    private static partial nint GetContext();

    [LibraryImport(Library, EntryPoint = "alcGetContextsDevice")]
    private static partial nint GetDevice(nint context);

    [LibraryImport(Library, EntryPoint = "alcGetIntegerv")]
    private static partial void GetInteger(nint device, int what, int count, int* into);

    [LibraryImport(Library, EntryPoint = "alcGetProcAddress")]
    private static partial nint GetAddress(nint device, byte* name);
}
