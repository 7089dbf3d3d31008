using System.Globalization;
using System.Text;

namespace Engine;

/// A line of text being edited. The caret stands only between characters as the reader sees them: never inside a surrogate
/// pair, between a letter and its accent, or within a Korean syllable made of parts.
sealed class TextEdit
{
    public string Text { get; private set; } = "";

    /// Index into Text.
    public int Caret { get; private set; }

    /// Where the selection began; the caret is its other end.
    public int Anchor { get; private set; }

    /// Most UTF-16 units that fit; 0 for any number.
    public int Limit { get; set; }

    public (int From, int To) Selection => (Math.Min(Caret, Anchor), Math.Max(Caret, Anchor));

    public bool HasSelection => Caret != Anchor;

    public string Selected => Text[Selection.From..Selection.To];

    /// Puts the caret at the end.
    public void Set(string text)
    {
        text = Clean(text);
        Text = Limit > 0 ? text[..Fitting(text, Limit)] : text;
        Caret = Anchor = Text.Length;
    }

    /// Replaces the selection by as much as fits.
    public void Insert(string text)
    {
        text = Clean(text);
        var (from, to) = Selection;
        int room = Limit > 0 ? Math.Max(0, Limit - (Text.Length - (to - from))) : int.MaxValue;
        if (text.Length > room) text = text[..Fitting(text, room)];
        Text = string.Concat(Text.AsSpan(0, from), text, Text.AsSpan(to));
        Caret = Anchor = from + text.Length;
    }

    public void Erase(int direction, bool word = false)
    {
        if (!HasSelection) MoveTo(Next(direction, word), selects: true);
        Insert("");
    }

    /// One character, or a word, to either side. Without selecting, a selection first collapses to that side.
    public void Move(int direction, bool selects, bool word = false)
    {
        if (HasSelection && !selects) MoveTo(direction < 0 ? Selection.From : Selection.To, selects: false);
        else MoveTo(Next(direction, word), selects);
    }

    public void MoveTo(int index, bool selects)
    {
        Caret = Fitting(Text, Math.Clamp(index, 0, Text.Length));
        if (!selects) Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    int Next(int direction, bool word)
    {
        if (!word) return direction > 0 ? Caret + Length(Text, Caret) : Fitting(Text, Caret - 1);
        int at = Caret;
        if (direction > 0)
        {
            while (at < Text.Length && !char.IsWhiteSpace(Text[at])) at++;
            while (at < Text.Length && char.IsWhiteSpace(Text[at])) at++;
        }
        else
        {
            while (at > 0 && char.IsWhiteSpace(Text[at - 1])) at--;
            while (at > 0 && !char.IsWhiteSpace(Text[at - 1])) at--;
        }
        return at;
    }

    /// The last place between characters that is not beyond an index.
    static int Fitting(string text, int index)
    {
        if (index <= 0) return 0;
        int at = 0;
        while (at < text.Length && at + Length(text, at) <= index) at += Length(text, at);
        return at;
    }

    static int Length(string text, int at) => at < text.Length ? StringInfo.GetNextTextElementLength(text, at) : 0;

    /// One line, without control characters and halves of characters. Joiners stay: scripts and emoji need them.
    static string Clean(string text)
    {
        var clean = new StringBuilder(text.Length);
        foreach (var rune in text.EnumerateRunes())
            if (rune.Value is '\n' or '\t') clean.Append(' ');
            else if (rune != Rune.ReplacementChar && !Rune.IsControl(rune)) clean.Append(rune);
        return clean.ToString();
    }
}
