using Morvale.Templates;

/// The hand that leads new players, through the lobby and through their first nights, with its words beside it. Neither hides what it speaks of.
public sealed class TQTutorialManager : MonoSingleton<TQTutorialManager>
{
    /// Units by which the thing may move before hand and words follow: buttons beckon.
    const float Slack = 20;

    /// Frames after which it looks whether something else lies there now.
    const int Glance = 30;

    /// How much worse than a word it would be to hide the beginning of a pull, and what may come to lie under hand and words until they leave.
    const float Thing = 3, Worse = 1500;

    public TQTipLayer tipLayer;
    public UITutorialCursor cursor;
    public UITutorialCursorTip tip;

    readonly Clearing room = new();
    readonly List<Area> others = [];

    /// For what hand and words got their places.
    Sight found;

    /// What both hid then.
    float cost;

    /// The frame in which it last looked what lies there.
    long lookedIn;

    /// Popups that were open in the last frame.
    int popups;

    /// Adds what cannot be read, but is to be seen, such as the player's towers: from the middle of its canvas.
    public event Action<List<Area>>? onLook;

    /// The place of its words, from the middle of its canvas; an empty one while it has nothing to say.
    public Area Said => cursor.Object.Active && tip.Object.Active ? said : default;
    Area said;

    protected override void OnAwake()
    {
        tipLayer.Init();
        cursor.Hide();
        tipLayer.AddChild(tip.Object, requireCorrectTransform: true);
        tip.Hide();
    }

    public void OnShowCursor(string? message)
    {
        if (string.IsNullOrEmpty(message)) tip.Hide();
        else tip.Show(message);
    }

    public void OnHideCursor() => tip.Hide();

    protected override void LateFrame()
    {
        LeaveWhatIsCovered();
        if (!cursor.Object.Active || Canvas.Of(cursor.Object) is not { } canvas) return;
        var now = new Sight(cursor.Thing, cursor.Start, tip.Object.Active ? tip.txtLabel.Value : "", canvas.Window.Size);
        bool isNew = !now.IsLike(found);
        if (!isNew && App.Clock.Frames - lookedIn < Glance) return;
        Look(canvas, now);
        if (!isNew && cursor.CostIn(room) + room.CostOf(said) < cost + Worse) return;
        found = now;
        PlaceHand();
        PlaceWords(canvas, now);
    }

    /// What has just opened covers what the hand points at. The next frame tells where it belongs now.
    void LeaveWhatIsCovered()
    {
        int open = App.Only<PopupManager>()?.popupItems?.Count ?? 0;
        if (open > popups && cursor.Object.Active) cursor.Hide();
        popups = open;
    }

    /// Finds all that is not to be hidden.
    void Look(Canvas canvas, in Sight now)
    {
        lookedIn = App.Clock.Frames;
        room.Look(canvas, now.Thing);
        cursor.Surround(room);
        others.Clear();
        App.Only<ToastMessageManager>()?.FindPlaces(others);
        onLook?.Invoke(others);
        foreach (var other in others) room.Keep(other, 1);
        if (now.Start is { } start) room.Keep(start, Thing);
    }

    void PlaceHand()
    {
        cursor.Reach(room);
        cost = cursor.CostIn(room);
    }

    void PlaceWords(Canvas canvas, in Sight now)
    {
        said = default;
        if (!tip.Object.Active) return;
        if (now.Start is { } from) KeepWay(from.Centre - now.Thing.Centre);
        tip.Object.Box!.RebuildNow();
        said = room.FindPlace(tip.Object.Box.Size, now.Thing, cursor.Border, cursor.Hand);
        cost += room.CostOf(said);
        tip.Object.Position = new(said.Corner - canvas.Object.Box!.Corner, 0);
    }

    /// Where the hand passes by when it pulls.
    void KeepWay(Vector2 back)
    {
        const int steps = 6;
        for (int i = 1; i <= steps; i++)
        {
            var (way, hand) = (back * i / steps, cursor.Hand.Finger.With(cursor.Hand.Fist));
            room.Keep(new(hand.Left + way.X, hand.Bottom + way.Y, hand.Right + way.X, hand.Top + way.Y), 1);
        }
    }

    /// What the hand points at, from where it pulls, what is said, and in which window.
    readonly record struct Sight(Area Thing, Area? Start, string Words, Vector2 Window)
    {
        public bool IsLike(in Sight other) =>
            Words == other.Words && Window == other.Window && IsNear(Thing, other.Thing) && IsNear(Start ?? default, other.Start ?? default);

        static bool IsNear(Area one, Area other) => Vector2.Distance(one.Corner, other.Corner) < Slack && Vector2.Distance(one.Size, other.Size) < Slack;
    }
}
