namespace Engine;

/// What a text field needs of the text that it shows in one line.
public interface ITextLine
{
    SceneObject Object { get; }

    string Text { get; set; }

    /// Where the character at an index begins, in the object's own units.
    float PlaceOf(int index);

    /// The index between characters that lies nearest to a place.
    int IndexAt(float place);
}

/// A line that the player writes. Its object holds a text, and perhaps a placeholder that is seen while it is empty.
/// An object around the text keeps it off the field's frame.
public sealed class TextField : Looks, ITyping
{
    /// Units.
    const float CaretWidth = 3, Margin = 4;

    /// Seconds that the caret is seen, and then not.
    const double Blink = 0.5;

    public Event<string> onChange = new();

    /// Enter was pressed.
    public Event<string> onSubmit = new();

    [Saved] SceneObject? placeholder;
    [Saved] int limit;

    /// Nobody else may read it: dots are shown, and it cannot be copied.
    [Saved] bool secret;
    [Saved] string text = "";
    [Saved] Colour ink = Colour.Black, marked = new(0.4f, 0.75f, 1, 0.6f);

    readonly TextEdit edit = new();
    string composed = "";
    ITextLine? line;
    double since;

    /// What the text is seen through: the object around it, which may be the field's own.
    SceneObject window = null!;

    public string Text
    {
        get => edit.Text;
        set
        {
            if (value == edit.Text) return;
            edit.Set(value);
            Show();
            onChange.Raise(edit.Text);
        }
    }

    /// Most characters that fit, counted as Text.Length does; 0 for any number.
    public int Limit { get => limit; set => limit = edit.Limit = value; }

    public SceneObject? Placeholder { get => placeholder; set => placeholder = value; }

    /// Colours of the caret and of the selection.
    public Colour Ink { get => ink; set => ink = value; }
    public Colour Marked { get => marked; set => marked = value; }

    public string Selected => edit.Selected;

    public bool HasFocus => App.Keys.Focus == this;

    public void Focus()
    {
        App.Keys.Focus = this;
        since = App.Clock.Real;
        Show();
    }

    Area ITyping.Caret
    {
        get
        {
            var at = Place(edit.Caret + composed.Length);
            var box = window.Box!;
            return new Area(at, box.Corner.Y, at + CaretWidth, box.Corner.Y + box.Size.Y).In(Canvas.PlaceOf(window) ?? window.World);
        }
    }

    protected override void Created()
    {
        edit.Limit = limit;
        if (edit.Text == "") edit.Set(text);
        line = Object.Find<ITextLine>(inactiveToo: true);
        window = line == null || line.Object == Object ? Object : line.Object.Parent!;
        if (window.Own<Mask>() == null) window.Add<Mask>();
        Show();
    }

    protected override void Hidden()
    {
        if (HasFocus) App.Keys.Focus = null;
    }

    protected override void Pressed(Touch touch)
    {
        Focus();
        edit.MoveTo(IndexAt(touch), App.Keys.IsDown(Key.Shift));
        Show();
    }

    protected override void DragStarted(Touch touch) => Dragged(touch);

    protected override void Dragged(Touch touch)
    {
        edit.MoveTo(IndexAt(touch), selects: true);
        Show();
    }

    void ITyping.Type(string typed)
    {
        composed = "";
        Change(() => edit.Insert(typed));
    }

    void ITyping.Compose(string typed)
    {
        if (typed != "" && edit.HasSelection) Change(() => edit.Insert(""));
        composed = typed;
        Show();
    }

    /// The last syllable of a Korean word is settled only by the next key: for its reader it is written.
    string ITyping.FocusLost()
    {
        var last = composed;
        if (last != "") ((ITyping)this).Type(last);
        edit.MoveTo(edit.Caret, selects: false);
        Show();
        return last;
    }

    void ITyping.Press(Key key)
    {
        if (composed != "") return; // the input method's own keys
        var keys = App.Keys;
        bool selects = keys.IsDown(Key.Shift), command = keys.IsCommand;
        switch (key)
        {
            case Key.Left: edit.Move(-1, selects, command); break;
            case Key.Right: edit.Move(1, selects, command); break;
            case Key.Home or Key.Up: edit.MoveTo(0, selects); break;
            case Key.End or Key.Down: edit.MoveTo(edit.Text.Length, selects); break;
            case Key.Backspace: Change(() => edit.Erase(-1, command)); break;
            case Key.Delete: Change(() => edit.Erase(1, command)); break;
            case Key.A when command: edit.SelectAll(); break;
            case Key.C or Key.X when command && edit.HasSelection && !secret:
                keys.Clipboard.Text = edit.Selected;
                if (key == Key.X) Change(() => edit.Insert(""));
                break;
            case Key.V when command: Change(() => edit.Insert(keys.Clipboard.Text)); break;
            case Key.Enter: onSubmit.Raise(edit.Text); break;
            case Key.Escape: keys.Focus = null; break;
        }
        Show();
    }

    protected internal override void Draw(Pen pen)
    {
        if (!HasFocus || line == null) return;
        var box = window.Box!;
        if (window != Object) pen.Place = window.Local * pen.Place;
        float height = box.Size.Y * 0.7f, bottom = box.Corner.Y + (box.Size.Y - height) / 2;
        if (edit.HasSelection)
        {
            float from = MathF.Max(Place(edit.Selection.From), box.Corner.X), to = MathF.Min(Place(edit.Selection.To), box.Corner.X + box.Size.X);
            pen.Fill(from, bottom, to - from, height, (pen.Tint * marked).Pack());
        }
        float caret = Place(edit.Caret + composed.Length);
        if (composed != "") pen.Fill(Place(edit.Caret), bottom, caret - Place(edit.Caret), 2, (pen.Tint * ink).Pack());
        if ((App.Clock.Real - since) % (2 * Blink) < Blink) pen.Fill(caret, bottom, CaretWidth, height, (pen.Tint * ink).Pack());
    }

    void Change(Action change)
    {
        var before = edit.Text;
        change();
        Show();
        if (edit.Text != before) onChange.Raise(edit.Text);
    }

    /// The text with what the input method composes, moved so that the caret stays in sight.
    void Show()
    {
        since = App.Clock.Real;
        if (line == null) return;
        line.Text = secret ? new('•', edit.Text.Length + composed.Length) : composed == "" ? edit.Text : edit.Text.Insert(edit.Caret, composed);
        placeholder?.Active = line.Text == "";
        var shown = line.Object;
        if (window.Box is not { Size.X: > 0 } box || shown == window) return;
        float caret = Place(edit.Caret + composed.Length), end = Place(line.Text.Length), shift = 0;
        float left = Place(0) - shown.Position.X, right = box.Corner.X + box.Size.X - Margin - CaretWidth;
        if (caret > right) shift = right - caret;
        else if (caret < left) shift = left - caret;
        else if (shown.Position.X < 0 && end < right) shift = MathF.Min(right - end, -shown.Position.X);
        shown.Position.X += shift;
    }

    /// From an index of the shown text to the window's own units.
    float Place(int index) => line == null ? 0 : Vector2.Transform(new(line.PlaceOf(index), 0), line.Object.Local).X;

    int IndexAt(Touch touch) => line?.IndexAt(touch.In(line.Object).X) ?? 0;
}
