/*
 * Gives test scenes a column of buttons and a numbered log. Buttons are cloned from a hidden
 * sample, and log rows come from a pool that takes them back in ClearLog. Log only marks the view
 * as behind, and the next Frame sets the scroll position. Created must have run before anything is
 * logged, since it builds the pool.
 */
using Morvale.ObjectPooling;
using Morvale.Utils;

/// The console of the developers' scenes: buttons, and the lines that answer them.
public sealed class TestApiView : Component
{
    /// Ways to sign in for which a button is there: all, unless it says otherwise.
    public sealed class ButtonInfo(string label, Action? send)
    {
        /// <summary>
        /// SetActiveButtons compares this with the kinds it is given; one kind in common is enough
        /// to show the button.
        /// </summary>
        public List<TQAccountAuthInfo.AuthType> displayLoginedType =
            [TQAccountAuthInfo.AuthType.FirebaseGooglePlayGames, TQAccountAuthInfo.AuthType.FirebaseAppleId, TQAccountAuthInfo.AuthType.Guest];
        public Colour color = Colour.White;

        /// Counts more than the colour, if it is one.
        public string colorHex = "";

        public string label = label;
        public Action? send = send;
    }

    const int Ahead = 5;

    public Button sampleButton;
    public SceneObject buttonContainer;
    public TestApiViewItem sampleItem;
    public Scroll scroll;

    readonly List<(ButtonInfo Info, SceneObject Button)> buttons = [];
    readonly List<SceneObject> rows = [];
    MVGameObjectPool pool = null!;
    /// <summary>
    /// Raised by Log and lowered by Frame, so many lines within one frame cost one scroll.
    /// </summary>
    bool isBehind;

    protected override void Created()
    {
        // The sample serves only as a template, so AddButton has to activate each clone itself.
        sampleButton.Object.Active = false;
        pool = new(sampleItem.Object, Ahead, Object);
    }

    /// The new line has its height by now.
    protected override void Frame()
    {
        if (isBehind) scroll.VerticalPart = 0;
        isBehind = false;
    }

    public void AddButton(ButtonInfo info)
    {
        var button = sampleButton.Object.Clone(buttonContainer).Get<Button>();
        button.Object.Active = true;
        button.Object.Get<Picture>().Colour = TryColour(info.colorHex) ?? info.color;
        button.Object.Find<Text>()!.Value = info.label;
        buttons.Add((info, button.Object));
        // A button without an action stays a mere label. The test happens only here, so send must
        // not be set to null later: the click reads it anew.
        if (info.send == null) return;
        button.onClick += () =>
        {
            Log(MVLogger.LogType.Debug, $"[on TestApiView] '{info.label}' Button Clicked");
            info.send();
        };
    }

    public void Log(string message) => Log(MVLogger.LogType.Debug, message);

    public void Log(MVLogger.LogType level, string message)
    {
        string mark = level switch
        {
            MVLogger.LogType.Warning => "<color=#FFEE99>[W]</color>",
            MVLogger.LogType.Error => "<color=#FF0000>[E]</color>",
            _ => ""
        };
        var row = pool.Pop();
        row.MoveUnder(scroll.Content);
        rows.Add(row);
        row.Get<TestApiViewItem>().SetText($"{rows.Count}: {mark}{message}");
        isBehind = true;
    }

    public void ClearLog(string moduleName)
    {
        // The rows go back to the pool before the list forgets them; cleared first, they could not
        // be returned or reused.
        rows.ForEach(pool.Push);
        rows.Clear();
        Log($"[{moduleName}]");
    }

    /// Hides none.
    public void SetActiveButtons(params TQAccountAuthInfo.AuthType[] kinds)
    {
        // A button that shares no kind is left as it was. Without any kinds nothing changes.
        foreach (var (info, button) in buttons)
            if (info.displayLoginedType.Intersect(kinds).Any()) button.Active = true;
    }

    public void OnToggle(bool on) => buttonContainer.Active = on;

    static Colour? TryColour(string hex)
    {
        // "#80B980" has 7 characters and is read. An empty text or one without "#" gives null, and
        // so do wrong digits through the catch; AddButton then falls back on the plain colour.
        try { return hex.StartsWith('#') && hex.Length is 7 or 9 ? Colour.FromHex(hex) : null; }
        catch (FormatException) { return null; }
    }
}

/// One line.
public sealed class TestApiViewItem : Component
{
    public Text txt;

    public void SetText(string text) => txt.Value = text;
}
