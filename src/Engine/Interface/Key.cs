namespace Engine;

/// Keys by where they lie on an American keyboard, and a gamepad's buttons. Either of a pair, such as Shift, is the same key.
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Escape, Enter, Space, Tab, Backspace, Delete, Insert, Minus, Equal, Grave,
    Shift, Control, Alt, Command,
    PadA, PadB, PadX, PadY, PadStart, PadBack, PadLeftShoulder, PadRightShoulder, PadLeft, PadRight, PadUp, PadDown
}

/// The system's clipboard; the window fills it in.
public interface IClipboard
{
    string Text { get; set; }
}

/// What the keyboard types into.
interface ITyping
{
    SceneObject Object { get; }

    /// Where the caret is, in window pixels with y up: input methods show their choices beside it.
    Area Caret { get; }

    void Press(Key key);
    void Type(string text);

    /// Text that an input method has not yet settled.
    void Compose(string text);

    /// Returns what an input method had not yet settled: the field keeps it.
    string FocusLost();
}
