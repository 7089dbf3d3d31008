using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// The parts of the window library's events that the game hears, where they lie in its 56 bytes.
[StructLayout(LayoutKind.Explicit, Size = 56)]
unsafe struct SdlEvent
{
    public enum Kind : uint
    {
        Quit = 0x100, Window = 0x200, KeyDown = 0x300, KeyUp, Composition, Text,
        MouseMoved = 0x400, MouseDown, MouseUp, Wheel, PadAxis = 0x650, PadDown, PadUp
    }

    /// What a Window event says.
    public const byte MouseLeft = 11, KeysCame = 12, KeysLeft = 13;

    [FieldOffset(0)] public Kind Type;

    /// Milliseconds.
    [FieldOffset(4)] public uint Time;

    [FieldOffset(12)] public byte Window;
    [FieldOffset(12)] public fixed byte Characters[32];

    /// Place of the key, whatever is printed on it; then the character that the layout gives it.
    [FieldOffset(16)] public int Place;
    [FieldOffset(20)] public int Character;
    [FieldOffset(24)] public ushort Modifiers;

    [FieldOffset(20)] public int X;
    [FieldOffset(24)] public int Y;
    [FieldOffset(16)] public byte MouseButton;
    [FieldOffset(32)] public float Notches;

    [FieldOffset(12)] public byte PadPart;
    [FieldOffset(16)] public short PadValue;

    public string Words
    {
        get { fixed (byte* first = Characters) return Marshal.PtrToStringUTF8((nint)first) ?? ""; }
    }
}
