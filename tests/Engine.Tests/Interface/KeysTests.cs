namespace Engine.Tests;

public class KeysTests
{
    /// Ten units a character.
    sealed class Line : Component, ITextLine
    {
        public string Text { get; set; } = "";
        public float PlaceOf(int index) => index * 10;
        public int IndexAt(float place) => (int)MathF.Round(Math.Clamp(place / 10, 0, Text.Length));
    }

    static (Stage, TextField, Line) Field(string text = "", int limit = 0)
    {
        var stage = new Stage();
        var one = stage.Put("field", 0, 0, 100, 40);
        var line = stage.Put("text", -40, 0, 80, 40, one).Add<Line>();
        var field = one.Add<TextField>(field => (field.Limit, field.Text) = (limit, text));
        field.Focus();
        return (stage, field, line);
    }

    [Fact]
    public void TheDirectionJoinsKeysAndStickUpToALengthOfOne()
    {
        using var app = new App();
        app.Keys.HostDown(Key.W);
        app.Keys.HostDown(Key.Right);
        app.Frame(0.1);
        Assert.Equal(1, app.Keys.Direction.Length(), 5);
        Assert.Equal(app.Keys.Direction.X, app.Keys.Direction.Y);
        Assert.True(app.Keys.IsPressed(Key.W));
        app.Keys.HostLeft();
        app.Keys.HostStick(new(0, -0.5f));
        app.Frame(0.1);
        Assert.Equal(new Vector2(0, -0.5f), app.Keys.Direction);
        Assert.Equal((false, true), (app.Keys.IsDown(Key.W), app.Keys.IsReleased(Key.W)));
    }

    [Fact]
    public void AListenerThatFailsDoesNotEndAHeldKey()
    {
        var (stage, field, _) = Field("abcdef");
        using (stage)
        {
            int failures = 0;
            stage.App.Logged = (_, text) => failures += text.Contains("boom") ? 1 : 0;
            field.onChange += _ => throw new InvalidOperationException("boom");
            stage.App.Keys.HostDown(Key.Backspace);
            stage.Frames(1);
            Assert.Equal(("", 6), (field.Text, failures));
        }
    }

    [Fact]
    public void BackAsksOneHandlerAfterTheOther()
    {
        using var app = new App();
        string asked = "";
        app.Back += () => { asked += "a"; return false; };
        app.Back += () => { asked += "b"; return true; };
        app.Back += () => { asked += "c"; return true; };
        app.Keys.Tap(Key.Escape);
        app.Frame(0.1);
        Assert.Equal("ab", asked);
    }

    [Theory]
    [InlineData("한국어", "Backspace", "한국")]
    [InlineData("a👨‍👩‍👧b", "Left Backspace", "ab")]
    [InlineData("ab", "Home Delete", "b")]
    [InlineData("e\u0301x", "Left Backspace", "x")]
    [InlineData("one two", "^Backspace", "one ")]
    [InlineData("one two", "+Home ^X End ^V ^V", "one twoone two")]
    [InlineData("abc", "^A ^C Backspace ^V", "abc")]
    [InlineData("abc", "+Left +Left Left Delete", "ac")]
    public void KeysEditWholeCharacters(string text, string keys, string expected)
    {
        var (stage, field, line) = Field(text);
        using var _ = stage;
        foreach (var word in keys.Split(' '))
        {
            var with = word[0] == '+' ? Key.Shift : word[0] == '^' ? Key.Control : Key.None;
            if (with != Key.None) stage.App.Keys.HostDown(with);
            stage.App.Keys.Tap(Enum.Parse<Key>(word.TrimStart('+', '^')));
            if (with != Key.None) stage.App.Keys.HostUp(with);
        }
        stage.Frame();
        Assert.Equal(expected, field.Text);
        Assert.Equal(expected, line.Text);
    }

    [Fact]
    public void TypedTextIsLimitedWithoutSplittingCharacters()
    {
        var (stage, field, _) = Field("ab", limit: 4);
        using var __ = stage;
        int changes = 0;
        field.onChange += _ => changes++;
        foreach (char half in "c\b😀") stage.App.Keys.HostTyped(half);
        stage.Frame();
        Assert.Equal(("abc", 1), (field.Text, changes));
        field.Text = "line\nbreak";
        Assert.Equal("line", field.Text);
    }

    [Fact]
    public void AnInputMethodShowsItsTextBeforeItIsSettled()
    {
        var (stage, field, line) = Field("ab");
        using var _ = stage;
        var keys = stage.App.Keys;
        keys.Tap(Key.Left);
        keys.HostComposed("ㅎ");
        keys.HostComposed("하");
        stage.Frame();
        Assert.Equal(("ab", "a하b"), (field.Text, line.Text));
        keys.HostComposed("");
        keys.HostTyped("하");
        stage.Frame();
        Assert.Equal(("a하b", "a하b"), (field.Text, line.Text));
    }

    [Fact]
    public void AnUnsettledSyllableStaysInItsField()
    {
        var (stage, field, _) = Field("김");
        using var __ = stage;
        var next = stage.Put("next", 0, 100, 100, 40).Add<TextField>();
        var keys = stage.App.Keys;
        keys.HostComposed("보");
        keys.Tap(Key.Tab);
        keys.HostComposed("");
        keys.HostTyped("보"); // late
        stage.Frame();
        Assert.Equal(("김보", "", true), (field.Text, next.Text, next.HasFocus));
        keys.HostComposed("보");
        keys.HostTyped("보");
        stage.Frame();
        Assert.Equal("보", next.Text);
    }

    [Fact]
    public void AFieldHasTheKeysUntilThePlayerPressesElsewhere()
    {
        var (stage, field, line) = Field("abcdefghijklmnop");
        using var _ = stage;
        var keys = stage.App.Keys;
        keys.HostDown(Key.A);
        stage.Frame();
        Assert.Equal(Vector2.Zero, keys.Direction);
        Assert.NotNull(keys.Typing);
        Assert.True(line.Object.Position.X < 0); // the end is in sight
        keys.HostUp(Key.A);
        keys.Tap(Key.Home);
        stage.Frame();
        Assert.Equal(0, line.Object.Position.X);

        stage.App.Pointer.Press(new(341, 640));
        stage.App.Pointer.Move(new(361, 640));
        stage.App.Pointer.Release();
        stage.Frame();
        Assert.Equal("cd", field.Selected);
        stage.App.Pointer.Press(new(100, 100));
        stage.Frame();
        Assert.False(field.HasFocus);
        Assert.Null(keys.Typing);
    }

    [Fact]
    public void OnlyFunctionKeysGoPastAField()
    {
        var (stage, _, _) = Field("ab");
        using var __ = stage;
        var heard = new List<Key>();
        stage.App.Keys.Pressed += heard.Add;
        foreach (var key in new[] { Key.Home, Key.F1, Key.A, Key.F11, Key.Enter }) stage.App.Keys.Tap(key);
        stage.Frame();
        Assert.Equal([Key.F1, Key.F11], heard);
    }

    [Fact]
    public void ALongTextStaysOffTheFieldsFrame()
    {
        using var stage = new Stage();
        var frame = stage.Put("field", 0, 0, 100, 40);
        var window = stage.Put("window", 0, 0, 60, 40, frame);
        stage.Put("text", -20, 0, 80, 40, window).Add<Line>();
        var field = frame.Add<TextField>(field => field.Text = "abcdefghijklmnop");
        field.Focus();
        stage.Frame();
        Assert.InRange(stage.App.Keys.Typing!.Value.Left, 330, 390);
        stage.App.Keys.HostDown(Key.Control);
        stage.App.Keys.Tap(Key.A);
        stage.Frame();
        var (left, _, width, _) = stage.Quad(0);
        Assert.Equal(330, left);
        Assert.InRange(width, 50, 60);
        Assert.NotNull(window.Own<Mask>());
    }

    [Fact]
    public void AHeldKeyRepeats()
    {
        var (stage, field, _) = Field("abcdefghij");
        using var __ = stage;
        stage.App.Keys.HostDown(Key.Backspace);
        stage.Frames(0.3);
        Assert.Equal(9, field.Text.Length);
        stage.Frames(0.2);
        Assert.InRange(field.Text.Length, 4, 8);
        stage.App.Keys.HostUp(Key.Backspace);
        stage.Frame();
        int left = field.Text.Length;
        stage.Frames(0.5);
        Assert.Equal(left, field.Text.Length);
    }
}
