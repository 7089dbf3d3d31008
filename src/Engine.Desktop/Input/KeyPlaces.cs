namespace Engine.Desktop;

/// From the numbers that the window library gives to keys and pad buttons to the engine's.
static class KeyPlaces
{
    const int Control = 0xC0, Command = 0xC00;

    static readonly Key[] places = MakePlaces();

    static readonly Key[] buttons =
    [
        Key.PadA, Key.PadB, Key.PadX, Key.PadY, Key.PadBack, Key.None, Key.PadStart, Key.None, Key.None,
        Key.PadLeftShoulder, Key.PadRightShoulder, Key.PadUp, Key.PadDown, Key.PadLeft, Key.PadRight
    ];

    public static int Count => places.Length;

    /// Keys go by their place, so that WASD lie together everywhere. With Control they go by their letter, as people know Copy.
    public static Key Of(int place, int character, int modifiers) =>
        (modifiers & (Control | Command)) != 0 && character is >= 'a' and <= 'z' ? Key.A + (character - 'a')
        : (uint)place < places.Length ? places[place] : Key.None;

    public static Key OfButton(int button) => button < buttons.Length ? buttons[button] : Key.None;

    static Key[] MakePlaces()
    {
        var all = new Key[232];
        void Row(int first, params ReadOnlySpan<Key> keys) => keys.CopyTo(all.AsSpan(first));
        for (int i = 0; i < 26; i++) all[4 + i] = Key.A + i;
        for (int i = 0; i < 10; i++) all[30 + i] = Key.D0 + (i + 1) % 10;
        for (int i = 0; i < 12; i++) all[58 + i] = Key.F1 + i;
        Row(40, Key.Enter, Key.Escape, Key.Backspace, Key.Tab, Key.Space, Key.Minus, Key.Equal);
        Row(53, Key.Grave);
        Row(73, Key.Insert, Key.Home, Key.PageUp, Key.Delete, Key.End, Key.PageDown, Key.Right, Key.Left, Key.Down, Key.Up);
        Row(88, Key.Enter);
        Row(224, Key.Control, Key.Shift, Key.Alt, Key.Command, Key.Control, Key.Shift, Key.Alt, Key.Command);
        return all;
    }
}
