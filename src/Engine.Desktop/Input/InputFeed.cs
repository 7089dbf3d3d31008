using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Hands mouse, keys, gamepad and typed text to the engine, each event in its order. MonoGame tells only what is held when it
/// is asked: a quick tap between two frames would be lost.
sealed unsafe class InputFeed : IClipboard, IDisposable
{
    /// Milliseconds between a window's coming to the front and the click that brought it there, at most.
    const uint Waking = 120;

    readonly App app;
    readonly Key[] held = new Key[KeyPlaces.Count];
    GCHandle self;
    System.Numerics.Vector2 stick;
    object? field;
    Area? typing;
    uint cameAt;

    public InputFeed(App app)
    {
        this.app = app;
        self = GCHandle.Alloc(this);
        app.Keys.Clipboard = this;
        Sdl.StopTextInput();
        Sdl.AddEventWatch(&Hear, GCHandle.ToIntPtr(self));
    }

    public void Dispose()
    {
        Sdl.DelEventWatch(&Hear, GCHandle.ToIntPtr(self));
        self.Free();
    }

    string IClipboard.Text { get => Sdl.Clipboard; set => Sdl.Clipboard = value; }

    /// Switches input methods on while somebody types, and tells them where: else they would swallow keys that steer.
    public void Frame()
    {
        var (now, place) = (app.Keys.Field, app.Keys.Typing);
        if (now != field && field != null) Sdl.StopTextInput(); // else a syllable would go on in the next field
        if (place is { } caret && place != typing)
            Sdl.SetTextInputRect([(int)caret.Left, (int)(app.Host.Graphics!.Height - caret.Top), (int)caret.Width, (int)caret.Height]);
        if (now != field && now != null) Sdl.StartTextInput();
        (field, typing) = (now, place);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Hear(nint feed, SdlEvent* happened)
    {
        ((InputFeed)GCHandle.FromIntPtr(feed).Target!).Take(in *happened);
        return 0;
    }

    void Take(in SdlEvent e)
    {
        var (pointer, keys) = (app.Pointer, app.Keys);
        switch (e.Type)
        {
            case SdlEvent.Kind.MouseMoved: pointer.HostMoved(e.X, e.Y); break;
            case SdlEvent.Kind.MouseDown when e.MouseButton == 1:
                pointer.HostMoved(e.X, e.Y);
                if (!app.IgnoresWakingClick || cameAt == 0 || e.Time - cameAt > Waking) pointer.HostPressed();
                break;
            case SdlEvent.Kind.MouseUp when e.MouseButton == 1:
                pointer.HostMoved(e.X, e.Y);
                pointer.HostReleased();
                break;
            case SdlEvent.Kind.Wheel: pointer.HostTurned(e.Notches); break;
            case SdlEvent.Kind.KeyDown when (uint)e.Place < held.Length:
                // A repeat keeps the key that went down, though Control may have come to it.
                if (held[e.Place] == Key.None) held[e.Place] = KeyPlaces.Of(e.Place, e.Character, e.Modifiers);
                Press(held[e.Place]);
                break;
            case SdlEvent.Kind.KeyUp when (uint)e.Place < held.Length:
                keys.HostUp(held[e.Place]);
                held[e.Place] = Key.None;
                break;
            case SdlEvent.Kind.Text: keys.HostTyped(e.Words); break;
            case SdlEvent.Kind.Composition: keys.HostComposed(e.Words); break;
            case SdlEvent.Kind.PadDown: Press(KeyPlaces.OfButton(e.PadPart)); break;
            case SdlEvent.Kind.PadUp: keys.HostUp(KeyPlaces.OfButton(e.PadPart)); break;
            case SdlEvent.Kind.PadAxis when e.PadPart < 2:
                if (e.PadPart == 0) stick.X = e.PadValue / 32767f; else stick.Y = -e.PadValue / 32767f;
                keys.HostStick(stick);
                break;
            case SdlEvent.Kind.Window when e.Window == SdlEvent.MouseLeft: pointer.HostLeft(); break;
            case SdlEvent.Kind.Window when e.Window == SdlEvent.KeysCame: cameAt = e.Time; break;
            case SdlEvent.Kind.Window when e.Window == SdlEvent.KeysLeft:
                Array.Clear(held);
                keys.HostLeft();
                break;
        }
    }

    void Press(Key key)
    {
        if (key != Key.None) app.Keys.HostDown(key);
    }
}
