using System.Text;

namespace Engine;

/// Keyboard and gamepad. What comes in takes effect in the next frame, in its order.
public sealed class Keys(App app)
{
    enum What { Down, Up, Text, Composition }

    /// Seconds until a held key repeats, and between its repeats.
    const double RepeatAfter = 0.4, RepeatEvery = 0.035;

    readonly record struct Input(What What, Key Key = Key.None, string Text = "");

    readonly List<Input> inputs = [];
    readonly bool[] down = new bool[(int)Key.PadDown + 1], pressed = new bool[(int)Key.PadDown + 1], released = new bool[(int)Key.PadDown + 1];
    Vector2 stick;
    char half;
    Key held;
    double repeatAt;
    ITyping? focus;

    /// What the last field kept: its input method may settle it once more, in the next field.
    string kept = "";

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// A key or button went down.
    public event Action<Key>? Pressed;

    /// The caret's place in window pixels, y up, while somebody types; the window then listens for text.
    public Area? Typing => focus?.Caret;

    /// Copy, paste and their like: Command on a Mac.
    public bool IsCommand => IsDown(Key.Control) || IsDown(Key.Command);

    /// The field in which somebody types.
    public object? Field => focus;

    /// WASD, arrows, cross and left stick in one, up to a length of 1. Nothing while somebody types.
    public Vector2 Direction
    {
        get
        {
            if (focus != null) return Vector2.Zero;
            var way = stick + new Vector2(
                Side(Key.D, Key.Right, Key.PadRight) - Side(Key.A, Key.Left, Key.PadLeft),
                Side(Key.W, Key.Up, Key.PadUp) - Side(Key.S, Key.Down, Key.PadDown));
            float length = way.Length();
            return length > 1 ? way / length : way;
        }
    }

    /// The gamepad was used last, not the keyboard.
    public bool IsPad { get; private set; }

    /// Any of them went down in this frame.
    public bool PressedNow => Array.IndexOf(pressed, true) >= 0;

    public bool IsDown(Key key) => down[(int)key];

    /// Went down in this frame.
    public bool IsPressed(Key key) => pressed[(int)key];

    public bool IsReleased(Key key) => released[(int)key];

    public void HostDown(Key key) => inputs.Add(new(What.Down, key));

    public void HostUp(Key key) => inputs.Add(new(What.Up, key));

    /// The left stick, y up; -1 to 1 on each axis.
    public void HostStick(Vector2 at)
    {
        stick = at.Length() < 0.2f ? Vector2.Zero : at;
        IsPad |= stick != Vector2.Zero;
    }

    public void HostTyped(string text) => inputs.Add(new(What.Text, Text: text));

    /// Characters outside the basic plane arrive in two halves.
    public void HostTyped(char character)
    {
        if (char.IsHighSurrogate(character)) { half = character; return; }
        if (char.IsLowSurrogate(character))
        {
            if (half != 0) HostTyped(new Rune(half, character).ToString());
        }
        else if (!char.IsControl(character)) HostTyped(character.ToString()); // Backspace and its like come as keys
        half = '\0';
    }

    /// What an input method shows before the player settles it; empty when it is done.
    public void HostComposed(string text) => inputs.Add(new(What.Composition, Text: text));

    /// The window lost the keyboard: nobody will tell that keys went up.
    public void HostLeft()
    {
        for (var key = Key.None; key <= Key.PadDown; key++)
            if (down[(int)key]) HostUp(key);
        stick = Vector2.Zero;
    }

    /// For tests and bots.
    public void Tap(Key key)
    {
        HostDown(key);
        HostUp(key);
    }

    /// Something opens over the field in which somebody types: what he types next is not meant for it.
    public void StopTyping() => Focus = null;

    internal int Listeners => App.CountOf(Pressed);

    internal ITyping? Focus
    {
        get => focus;
        set
        {
            if (focus == value) return;
            var before = focus;
            focus = value;
            if (before != null) kept = before.FocusLost();
        }
    }

    internal void Frame()
    {
        Array.Clear(pressed);
        Array.Clear(released);
        if (focus is { Object.ActiveInTree: false }) Focus = null;
        int count = inputs.Count;
        for (int i = 0; i < count; i++)
        {
            app.Hand.Begin(isPress: true);
            try { Take(inputs[i]); }
            catch (Exception error) { Log.Error($"A handler of {inputs[i]} failed", error); }
            finally { app.Hand.End(); }
        }
        inputs.RemoveRange(0, count);
        app.Focus.Frame(stick);
        if (held == Key.None || focus == null || app.Clock.Real < repeatAt) return;
        repeatAt = app.Clock.Real + RepeatEvery;
        try { focus.Press(held); }
        catch (Exception error) { Log.Error($"A handler of {held}, held down, failed", error); }
    }

    /// A press elsewhere ends typing.
    internal void PressedOn(SceneObject? one)
    {
        for (var at = one; at != null; at = at.Parent)
            if (at == focus?.Object) return;
        Focus = null;
    }

    void Take(in Input input)
    {
        switch (input.What)
        {
            case What.Down: Press(input.Key); break;
            case What.Up:
                released[(int)input.Key] = down[(int)input.Key];
                down[(int)input.Key] = false;
                if (held == input.Key) held = Key.None;
                app.Focus.Release(input.Key);
                break;
            case What.Text:
                if (input.Text != kept) focus?.Type(input.Text);
                kept = "";
                break;
            case What.Composition:
                if (input.Text != "") kept = "";
                focus?.Compose(input.Text);
                break;
        }
    }

    void Press(Key key)
    {
        if (down[(int)key]) return; // the system's own repeat
        down[(int)key] = pressed[(int)key] = true;
        IsPad = key >= Key.PadA;
        if (key < Key.Shift) (held, repeatAt) = (key, app.Clock.Real + RepeatAfter);
        // Nobody types with Tab, a gamepad or the function keys: those go on switching the window.
        if (focus != null && key is (< Key.F1 or > Key.F12) and not Key.Tab and < Key.PadA) { focus.Press(key); return; }
        Pressed?.Invoke(key);
        if (key is Key.Escape or Key.PadB) app.GoBack();
        else app.Focus.Press(key);
    }

    float Side(Key a, Key b, Key c) => IsDown(a) || IsDown(b) || IsDown(c) ? 1 : 0;

    /// Where there is no window.
    sealed class OwnClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}
