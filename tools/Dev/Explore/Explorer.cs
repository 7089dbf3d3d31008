using System.Numerics;
using Engine;
using Morvale.UI;
using ZP.Game.Common;

namespace Dev;

/// Presses everything that can be pressed in the lobby, on every screen and in every popup, as deep as it goes. Each press must do
/// something that a player notices. Then come the keys: the back key must answer what lies on top and nothing below it, and Enter pressed
/// again and again must cost nothing that can't be had back.
sealed class Explorer
{
    /// Frames after which a press must have shown something: at once, or when a button has filled or a server has answered.
    static readonly int[] patience = [2, 4, 10, 20, 40, 60];

    /// Frames until a popup that opens takes touches, and a button that fills has led on.
    const int Settling = 34;

    /// What looks like a fault and is none: a part of the control's name or of the log's line, and why.
    static readonly (string Control, string Reason)[] Exceptions =
    [
        ("layerMain/box[0]/box[1]", "the patient waves, which is a movement"),
        ("rewards: cover/back", "until all cards are turned over, a touch beside them only hurries"),
        ("rewards: back key", "the same"),
        ("PopupScenarioCutScene: back key", "a story can't be cut short before its button comes"),
        ("PopupCapsuleMachine: back key", "it stays until the prizes are the player's"),
        ("SHOP: layerMain/row/topCurrency/", "the shelf to which it leads is seen already"),
        ("selectedButton/style-", "this page is open already"),
        ("SkillCardChangeDeck()", "the game's own remark"),
        ("TQRootV2 는", "the lobby asks the game to begin again, which it has done")
    ];

    /// Units by which the wheel's notch moves a list.
    const float Notch = 120;

    /// Units of a list that are worth a turn of the wheel.
    const float Least = 60;

    /// Marks a list of which there is more to see.
    const string Further = " further from ";

    /// What is done by keys in each place.
    const string Back = "back key", Hurry = "Enter again and again";

    /// Presses of somebody who can't wait, and the frames between them.
    const int Hurries = 12, Fastest = 6, Slowest = 40;

    /// Frames that anything may take to come.
    const int Longest = 1200;

    /// Steps that it takes at most towards a place where something was left.
    const int Returns = 60;

    readonly LobbyStage stage;
    readonly Action<string>? follow;
    readonly HashSet<string> pressed = [], restless = [], visited = [];

    /// What can be pressed at each place, and to which place each press led the last time.
    readonly Dictionary<string, HashSet<string>> places = [];
    readonly Dictionary<string, string> ways = [];
    readonly Dictionary<string, int> returns = [];
    readonly Queue<string> told = [];
    readonly Random chance = new(1);
    bool isHasty;
    int backs;

    public Explorer(LobbyStage stage, Action<string>? follow = null) => (this.stage, this.follow) = (stage, follow);

    /// A control without an effect, or what the log said after a press: where, and what.
    public List<string> Faults { get; } = [];

    public int Presses { get; private set; }

    /// Leaves out those who press Enter again and again.
    public bool IsPatient { get; init; }

    /// Told of each place at the first visit.
    public Action<string>? Arrived { get; init; }

    /// Controls that were seen and never reached again.
    public IEnumerable<string> Left => places.Values.SelectMany(static one => one).Distinct().Where(one => !pressed.Contains(one)).Order();

    /// Popups that were open at some time.
    public HashSet<string> Popups { get; } = [];

    /// Without an object: keys.
    readonly record struct Control(string Name, SceneObject? One, Vector2 At);

    App App => stage.App;

    /// A warning or an error that the game logged.
    public void Hear(string text) => told.Enqueue(text);

    public void Run(int most)
    {
        Settle();
        while (Presses < most)
        {
            var here = LookAround(out string place);
            if (here.Find(one => IsNew(one.Name)) is { Name: not null } next) Press(next);
            else if (WayTo(place) is { } way && here.Find(one => one.Name == way) is { Name: not null } again) Press(again);
            else if (GoBack(place)) continue;
            else if (isHasty || IsPatient) return;
            else isHasty = true;
        }
    }

    /// Whoever can't wait comes last: he uses up what others would still have looked at.
    bool IsNew(string name) => !pressed.Contains(name) && (isHasty || !name.EndsWith(Hurry));

    /// Everything that a press can reach, and the name of this state of the game.
    List<Control> LookAround(out string place)
    {
        string around = Where();
        if (visited.Add(around)) Arrived?.Invoke(around);
        List<Control> here = [];
        HashSet<string> names = [];
        foreach (var (one, at) in App.Pointer.Reachable())
        {
            if (!IsControl(one)) continue;
            string name = $"{around}: {NameOf(one)}";
            if (names.Add(name)) here.Add(new(name, one, at));
        }
        foreach (var scroll in App.All<Scroll>())
            if (Rest(scroll) > Least && App.Pointer.Shows(scroll.Object) is { } at && names.Add($"{around}: {NameOf(scroll.Object)}{Further}{Page(scroll)}"))
                here.Add(new($"{around}: {NameOf(scroll.Object)}{Further}{Page(scroll)}", scroll.Object, at));
        foreach (string keys in (string[])[Back, Hurry])
            if (names.Add($"{around}: {keys}")) here.Add(new($"{around}: {keys}", null, default));
        place = string.Join('\n', names.Order());
        places[place] = names;
        return here;
    }

    void Press(Control control)
    {
        Presses++;
        bool isNew = pressed.Add(control.Name);
        if (isNew) backs = 0;
        follow?.Invoke((isNew ? "" : "  again ") + control.Name);
        var before = new Sight(App);
        var pile = Pile.Of(App);
        var (opened, hasQuit) = (stage.Opened.Count, App.Quits);
        if (control.One == null) Type(control.Name);
        else if (control.One.Own<Scroll>() is { } scroll && control.Name.Contains(Further)) Turn(scroll, control.At);
        else
        {
            App.Pointer.Press(control.At);
            App.Pointer.HostReleased(); // as from a touchpad: within one frame
        }
        string? effect = null;
        int frames = 0;
        foreach (int until in patience)
        {
            for (; frames < until; frames++) Frame();
            Answer();
            effect = control.One is { } one && (!one.Exists || !one.ActiveInTree) ? "is gone" : App.Quits && !hasQuit ? "quits" : stage.Opened.Count > opened ? "browser" : new Sight(App).Against(before, restless) ?? (Pile.Of(App).SequenceEqual(pile) ? null : "what lies on top");
            if (effect != null) break;
        }
        if (control.One.Exists && control.One!.Own<TextField>() is { HasFocus: true } field) field.Text = "Bobo";
        Settle();
        if (isNew && effect == null && !control.Name.EndsWith(Hurry) && !Exceptions.Any(one => control.Name.Contains(one.Control))) Faults.Add($"nothing happens    {control.Name}");
        while (told.TryDequeue(out string? text))
            if (!Exceptions.Any(one => text.Contains(one.Control))) Faults.Add($"{text}    after {control.Name}");
        if (!stage.IsInLobby) Return();
        LookAround(out string now);
        if (!control.Name.EndsWith(Hurry)) ways[control.Name] = now;
    }

    void Type(string what)
    {
        if (what.EndsWith(Back))
        {
            if (Pile.GoBack(App, Frame) is { } fault) Faults.Add(fault);
            return;
        }
        var before = Treasure;
        for (int i = 0; i < Hurries && stage.IsInLobby; i++)
        {
            App.Keys.Tap(Key.Enter);
            for (int frame = chance.Next(Fastest, Slowest); frame > 0; frame--) Frame();
        }
        Answer();
        var after = Treasure;
        if (after.Gems < before.Gems || after.Letters < before.Letters) Faults.Add($"{before} became {after}    after {what}");
    }

    static (long Gems, int Letters) Treasure => (TQRootV2.Instance.player.GetOwned(TQCostType.Cash, -1), TQRootV2.Instance.player.mails.GetAllItems().Count);

    /// Units that are still to come.
    static float Rest(Scroll scroll) => scroll.Vertical ? scroll.Furthest.Y - scroll.Offset.Y : scroll.Furthest.X - scroll.Offset.X;

    static int Page(Scroll scroll) => (int)MathF.Round(scroll.Vertical ? scroll.Offset.Y / scroll.ViewSize.Y : scroll.Offset.X / scroll.ViewSize.X);

    void Turn(Scroll scroll, Vector2 at)
    {
        App.Pointer.Move(at);
        float view = scroll.Vertical ? scroll.ViewSize.Y : scroll.ViewSize.X;
        App.Pointer.Turn(-MathF.Max(1, MathF.Floor(view * 0.8f / Notch)));
        for (int i = 0; i < 40; i++) Frame();
    }

    /// Battles and rooms are others' business.
    void Return()
    {
        follow?.Invoke($"  back from {App.Scene.Name}");
        stage.GoToLobby();
        Settle();
    }

    /// The first press on the shortest way to something that was not pressed yet.
    string? WayTo(string from)
    {
        Dictionary<string, string?> first = new() { [from] = null };
        Queue<string> next = new([from]);
        while (next.TryDequeue(out string? at))
        {
            if (at != from && places[at].Any(IsNew) && returns.GetValueOrDefault(at) < Returns)
            {
                returns[at] = returns.GetValueOrDefault(at) + 1;
                return first[at];
            }
            foreach (string way in places[at])
                if (ways.TryGetValue(way, out string? to) && first.TryAdd(to, first[at] ?? way)) next.Enqueue(to);
        }
        return null;
    }

    /// Out of a popup, or home. False: there is nothing left anywhere.
    bool GoBack(string from)
    {
        follow?.Invoke("  back");
        if (++backs > Returns) return false; // something can't be left
        if (App.Only<TQ.Ads.TQAdDummyView>() is { } ad) ad.OnClose();
        else if (PopupManager.Instance.popupItems.Count > 0)
        {
            int before = PopupManager.Instance.popupItems.Count;
            App.GoBack();
            Settle();
            if (PopupManager.Instance.popupItems.Count >= before) PopupManager.Instance.CloseAllPopup();
        }
        else if (Where() != Home) App.Only<TQMainScene>()!.OnReturnToMain();
        else return false;
        Settle();
        LookAround(out string now);
        return now != from || Where() != Home;
    }

    void Settle()
    {
        for (int i = 0; i < Settling; i++) Frame();
        Answer();
        while (PopupManager.Instance.popupItems is [.., { IsStartling: true }]) Frame();
        foreach (var popup in PopupManager.Instance.popupItems) Popups.Add(popup.GetType().Name);
        var still = new Sight(App);
        for (int i = 0; i < 4; i++) Frame();
        if (Where() != Home || App.Only<TQMainScene>() != null) new Sight(App).Note(still, restless);
    }

    void Frame() => App.Frame(LobbyStage.Frame);

    /// An advertisement or a room may take longer to come.
    void Answer()
    {
        for (int i = 0; i < Longest && TQLoadingLayer.Instance.IsActivating; i++) Frame();
    }

    const string Home = "HOME";

    /// What lies on top.
    string Where() => Pile.Of(App, covers: true)[^1];

    /// What flies to its counter is caught by nobody. What is off looks like it. Empty rows are no controls, nor are those for reading, to
    /// which nobody listens. What is chosen already can't be chosen.
    static bool IsControl(SceneObject one)
    {
        if (one.Own<Toggle>() is { On: true, Group: not null } || one.Own<Button>() is { On: false }) return false;
        if (one.Parent == TQRewardGettingLayer.Instance.Object && one.Own<UIItemIcon>() != null) return false;
        if (one.Own<MVListItem>() is not { } row) return true;
        return row.GetData() is { } data && row.parentList is MVList { onSelectListItem.BoundCount: > 0 } list && !list.GetSelectedDatas().Contains(data);
    }

    /// From the screen's root down. Rows are told apart by their place in the list, others by their place among those of the same name.
    static string NameOf(SceneObject one)
    {
        string name = Plain(one);
        if (one.Parent is not { } above) return name;
        if (one.Own<MVListItem>() is { } row) name += $"[{row.index}]";
        else if (above.Children.Count(other => Plain(other) == name) > 1) name += $"[{above.Children.TakeWhile(other => other != one).Count(other => Plain(other) == name)}]";
        return above.Own<Canvas>() != null || one.Own<PopupItem>() != null ? name : $"{NameOf(above)}/{name}";
    }

    /// Copies have numbers.
    static string Plain(SceneObject one) => one.Name.Split(" #")[0];
}
