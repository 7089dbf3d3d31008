namespace Engine;

/// What its page is there for: whoever plays by keys begins here. What somebody points at goes before that.
public interface IMain
{
    bool IsMain { get; }
    bool IsPointedAt => false;
}

/// Arrows move something in it first, such as a slider. False: they lead on to what lies beside it.
public interface ITurns { bool Turn(Vector2 way); }

/// The way through an interface for keyboard and gamepad, wherever there is something to press. Tab and the shoulder buttons go on and
/// back, arrows, cross and stick to what lies on that side; Enter, Space and A press as the pointer does. Only what the pointer could
/// press counts. Whatever opens over the rest says so, and keeps the keys inside.
public sealed class Focus(App app)
{
    /// The stick counts as pushed, and as let go.
    const float Pushed = 0.7f, LetGo = 0.4f;

    /// Part of a control that may reach into the line or column beside it.
    const float Overlap = 0.3f;

    /// So many times as far up or down as aside.
    const float Steep = 2;

    /// Units: further than anything can be. Another row is nearer than another list.
    const float OtherRow = 1e5f, Endless = 1e6f;

    /// Frames in which what has just opened still writes its rows.
    const int Writing = 4;

    /// What was chosen, where it was, and what it lay in, the nearest first.
    sealed record Spot(SceneObject One, Vector2 Place, List<SceneObject> Around)
    {
        public bool IsLost { get; private set; }

        /// Whatever was switched off is lost, even if it is on again later: lists use their rows for other data.
        public void Lose()
        {
            IsLost |= !One.ActiveInTree;
            for (int i = Around.Count - 1; i >= 0; i--)
                if (!Around[i].ActiveInTree) Around.RemoveAt(i);
        }
    }

    readonly List<SceneObject> found = [];

    /// What lies over the rest, the latest last, and what was chosen when it opened.
    readonly List<(SceneObject Over, Spot? Before)> open = [];

    /// What is chosen, and what was before something that has closed since.
    Spot? at, before;

    /// The last way that an arrow led: the opposite one leads back.
    (SceneObject From, SceneObject To, Vector2 Way) last;

    /// Somebody pointed at it before the last press: the player did it, or wants something else.
    SceneObject? settled;

    Key held;
    bool isPushed, isByKeys, isLed;
    long steered, openedAt;

    /// What the player has chosen by keys; none while he uses the pointer.
    public SceneObject? At => at is { IsLost: false, One: { Exists: true, ActiveInTree: true } one } ? one : null;

    /// He led the keys to what he pressed last, and so means it. They also go on by themselves, and whoever only presses again and again
    /// has chosen nothing.
    public bool IsChosen { get; private set; }

    /// This lies over the rest until it is switched off. The keys begin at what it is there for, and go back when it closes.
    public void Open(SceneObject over)
    {
        int known = open.FindIndex(one => one.Over == over);
        var chosen = known < 0 ? before ?? at : open[known].Before;
        if (known >= 0) open.RemoveAt(known);
        open.Add((over, chosen));
        (at, before, openedAt) = (null, null, app.Clock.Frames);
    }

    /// Chooses what somebody points at or the page is there for, else its first.
    public void Begin()
    {
        Find();
        if (found.Count > 0) Go(First());
    }

    /// The stick, arrows and cross belong to whoever asks, in this frame and the next.
    public Vector2 Steer()
    {
        steered = app.Clock.Frames;
        var way = app.Keys.Direction;
        if (way != default) (at, before, isByKeys) = (null, null, true); // he walks: nothing is chosen
        return way;
    }

    Vector2 Window => app.Host.Graphics is { } graphics ? new(graphics.Width, graphics.Height) : Fitting.Standard;

    /// The player took to the pointer.
    internal void Leave()
    {
        (at, before, isByKeys, isLed, IsChosen) = (null, null, false, false, false);
        for (int i = 0; i < open.Count; i++) open[i] = (open[i].Over, null);
    }

    /// Something was switched off.
    internal void Lose()
    {
        at?.Lose();
        before?.Lose();
        if (last is { From.ActiveInTree: false } or { To.ActiveInTree: false }) last = default;
        for (int i = open.Count - 1; i >= 0; i--)
        {
            var (over, chosen) = open[i];
            chosen?.Lose();
            if (over.ActiveInTree) continue;
            open.RemoveAt(i);
            if (i < open.Count) open[i] = (open[i].Over, chosen); // it opened the next one, and is gone before that
            else before = chosen;
        }
    }

    /// As one reads, and round at the ends.
    internal void Step(int by)
    {
        Find();
        if (found.Count == 0) return;
        int now = found.IndexOf(app.Keys.Focus?.Object ?? At!);
        if (now < 0 && at != null && SuccessorOf(at) is { } near) now = found.IndexOf(near); // a list moved it below something else
        Go(now >= 0 ? found[(now + by + found.Count) % found.Count] : by > 0 ? First() : found[^1]);
        isLed = now >= 0;
    }

    internal void Press(Key key)
    {
        bool steers = app.Clock.Frames - steered <= 1;
        switch (key)
        {
            case Key.Tab: Step(app.Keys.IsDown(Key.Shift) ? -1 : 1); break;
            case Key.PadLeftShoulder: Step(-1); break;
            case Key.PadRightShoulder: Step(1); break;
            case Key.Left or Key.PadLeft when !steers: Turn(-Vector2.UnitX); break;
            case Key.Right or Key.PadRight when !steers: Turn(Vector2.UnitX); break;
            case Key.Up or Key.PadUp when !steers: Turn(Vector2.UnitY); break;
            case Key.Down or Key.PadDown when !steers: Turn(-Vector2.UnitY); break;
            case Key.Enter or Key.Space or Key.PadA when held == Key.None:
                if (At is { } chosen && app.Pointer.Reaches(chosen))
                {
                    var earlier = settled;
                    settled = null;
                    Find();
                    settled = PointedAt ?? earlier;
                    held = key;
                    (IsChosen, isLed) = (isLed, false);
                    app.Pointer.PressOn(chosen);
                }
                else if (!steers) Choose();
                break;
        }
    }

    internal void Release(Key key)
    {
        if (key != held) return;
        held = Key.None;
        app.Pointer.HostReleased();
    }

    /// What took the place of a row or switch has the choice next, else what somebody points at, what was chosen before something that
    /// closed, and what the page is there for.
    internal void Frame(Vector2 stick)
    {
        if (isPushed && stick.Length() < LetGo) isPushed = false;
        else if (!isPushed && stick.Length() > Pushed)
        {
            isPushed = true;
            if (app.Clock.Frames - steered > 1) Turn(MathF.Abs(stick.X) > MathF.Abs(stick.Y) ? new(MathF.Sign(stick.X), 0) : new(0, MathF.Sign(stick.Y)));
        }
        if (!isByKeys || held != Key.None || app.Clock.Frames % 8 != 0) return;
        if (app.Keys.Focus is { } typing && typing.Object != At) at = SpotOf(typing.Object);
        if (At is { } now && (app.Pointer.Reaches(now) || IsScrolledAway(now))) return;
        if (app.Clock.Frames - steered <= 1) (at, before) = (null, null); // he walks
        if (at == null && before == null && open.Count == 0 || app.Clock.Frames - openedAt < Writing) return;
        Choose();
    }

    void Choose()
    {
        Find();
        if (found.Count > 0) Go(SuccessorOf(at) ?? PointedAt ?? SuccessorOf(before) ?? Main ?? (at == null ? found[0] : Nearest(found, at.Place)!));
    }

    SceneObject? PointedAt => found.Find(one => one != settled && one.ComponentList.Exists(static part => part is IMain { IsPointedAt: true }));

    SceneObject? Main => found.Find(IsMain);

    static bool IsMain(SceneObject one) => one.ComponentList.Exists(static part => part is IMain { IsMain: true });

    /// Where whoever takes to the keys begins.
    SceneObject First() => PointedAt ?? Main ?? found[0];

    /// Itself, or in the smallest thing around it that has anything left: what lies in its place, what that is there for, else the nearest.
    SceneObject? SuccessorOf(Spot? spot)
    {
        if (spot == null || !spot.IsLost && found.Contains(spot.One)) return spot?.One;
        foreach (var around in spot.Around)
            if (found.FindAll(one => IsIn(one, around) && one.Own<Button>() is not { IsFinal: true }) is { Count: > 0 } left)
                return Nearest(left.Where(one => AreaOf(one).Contains(spot.Place)), spot.Place) ?? Nearest(left.Where(IsMain), spot.Place) ?? Nearest(left, spot.Place);
        return null;
    }

    static SceneObject? Nearest(IEnumerable<SceneObject> all, Vector2 place) => all.MinBy(one => Vector2.DistanceSquared(AreaOf(one).Centre, place));

    static bool IsIn(SceneObject one, SceneObject around)
    {
        for (var above = one; above != null; above = above.Parent)
            if (above == around) return true;
        return false;
    }

    /// A canvas and what opened over the rest say nothing about a place.
    Spot SpotOf(SceneObject one)
    {
        var around = new List<SceneObject>();
        for (var above = one.Parent; above != null && above.Own<Canvas>() == null && !open.Exists(cover => cover.Over == above); above = above.Parent) around.Add(above);
        return new(one, AreaOf(one).Centre, around);
    }

    /// To what lies nearest on that side. A slider moves instead.
    void Turn(Vector2 way)
    {
        if (way.X != 0 && At?.Own<Slider>() is { } slider)
        {
            slider.Value += way.X * (slider.Step > 0 ? slider.Step : (slider.High - slider.Low) / 20);
            return;
        }
        if (At?.Own<ITurns>()?.Turn(way) == true) return;
        Find();
        var from = app.Keys.Focus?.Object ?? At;
        if (from == null || !found.Contains(from))
        {
            if (found.Count > 0) Go(First());
            return;
        }
        var (here, own) = (AreaOf(from), from.FindAbove<Scroll>());
        if (last.To == from && last.Way == -way && found.Contains(last.From) && (own == null || last.From.FindAbove<Scroll>() == own))
        {
            Lead(last.From);
            return;
        }
        SceneObject? best = null;
        float least = float.PositiveInfinity;
        foreach (var one in found)
        {
            var there = AreaOf(one);
            var apart = there.Centre - here.Centre;
            float along = Vector2.Dot(apart, way);
            if (one == from || along < 1 || way.Y != 0 && IsIn(from, one)) continue; // a row is not below its own button
            // What a list would still have to bring into sight lies, unseen, behind whatever stands beside the list.
            var list = one.FindAbove<Scroll>();
            if (list != null && list != own && IsScrolledAway(one)) continue;
            float aside = way.X != 0 ? Gap(here.Bottom, here.Top, there.Bottom, there.Top) : Gap(here.Left, here.Right, there.Left, there.Right);
            // What stands beside it a little lower is not below it, and what lies high above it not beside it.
            if (aside > 0 && (way.X != 0 ? MathF.Abs(apart.Y) > along * Steep : there.Bottom <= here.Centre.Y && here.Centre.Y <= there.Top)) continue;
            float far = along + (way.X != 0 ? MathF.Abs(apart.Y) : MathF.Abs(apart.X)) * 0.2f;
            if (one.Own<ITurns>() == null) far += aside * 4; // what has ways of its own is wider than the place where it stands
            if (way.X != 0 && aside > 0) far += OtherRow; // a row is gone through to its end first
            // A list is gone through to its end first.
            if (own != null && list != own && (way.Y != 0 ? own.Vertical : own.Horizontal)) far += Endless;
            if (far < least) (least, best) = (far, one);
        }
        if (best != null) Lead(best);

        void Lead(SceneObject to)
        {
            last = (from, to, way);
            Go(to);
            isLed = true;
        }
    }

    internal void Go(SceneObject one)
    {
        (at, before, isByKeys, isLed) = (SpotOf(one), null, true, false);
        if (one.Own<TextField>() is { } field) field.Focus();
        else app.Keys.Focus = null;
        if (one.FindAbove<Scroll>() is not { Content: not null } scroll || Canvas.PlaceOf(scroll.Object) is not { } view || !Matrix3x2.Invert(view, out var back)) return;
        var (seen, there) = (Area.Of(scroll.Object.Box!), AreaOf(one).In(back));
        var apart = IsScrolledAway(one) ? there.Centre - seen.Centre
            : new(Cut(there.Left, there.Right, seen.Left, seen.Right), Cut(there.Bottom, there.Top, seen.Bottom, seen.Top));
        if (apart == default) return;
        scroll.To(scroll.Offset + new Vector2(scroll.Horizontal ? apart.X : 0, scroll.Vertical ? -apart.Y : 0));
    }

    /// All that can be pressed now, and what a list would bring into sight. What opened last may still lie below something else.
    void Find()
    {
        found.Clear();
        Layout.Settle(app);
        for (int i = open.Count - 1; i >= 0 && found.Count == 0; i--) Gather(open[i].Over);
        if (open.Count > 0) return;
        foreach (var view in app.Painter.Sorted)
            if (view is Canvas { World: null } canvas) Gather(canvas.Object);
    }

    /// What lies above or left of everything in its neighbour comes first, wherever it is written: windows of another form have another
    /// order. Returns the area of what was found in it.
    Area? Gather(SceneObject one)
    {
        Area? all = null;
        if (IsForPressing(one) && (new Area(0, 0, Window.X, Window.Y).Contains(AreaOf(one).Centre) && app.Pointer.Reaches(one) || IsScrolledAway(one)))
        {
            found.Add(one);
            all = AreaOf(one);
        }
        List<(Area Area, List<SceneObject> Found)> parts = [];
        int start = found.Count;
        foreach (var child in one.ChildList)
        {
            if (!child.ActiveInTree || child.Own<Canvas>() != null) continue;
            int before = found.Count;
            if (Gather(child) is not { } area) continue;
            all = all?.With(area) ?? area;
            int place = parts.Count;
            while (place > 0 && IsReadBefore(area, parts[place - 1].Area)) place--;
            parts.Insert(place, (area, found[before..]));
        }
        if (parts.Count > 1)
        {
            found.RemoveRange(start, found.Count - start);
            foreach (var part in parts) found.AddRange(part.Found);
        }
        return all != null && one.Own<Scroll>() != null ? AreaOf(one) : all;
    }

    static bool IsReadBefore(in Area one, in Area other)
    {
        float slack = MathF.Min(one.Height, other.Height) * Overlap;
        if (one.Bottom >= other.Top - slack) return true;
        return one.Top > other.Bottom + slack && one.Right <= other.Left + MathF.Min(one.Width, other.Width) * Overlap;
    }

    /// Not what fills most of the window: a touch there means beside everything else, unless it is all that there is to do.
    bool IsForPressing(SceneObject one)
    {
        if (one.Box == null || one.Own<Button>() is { On: false } || one.Own<Toggle>() is { Able: false }) return false;
        if (!Pointer.Hears(one, Hook.Clicked) && one.Own<TextField>() == null && one.Own<Slider>() == null) return false;
        var area = AreaOf(one);
        return area is { Width: > 1, Height: > 1 } && (area.Width * area.Height < Window.X * Window.Y * 0.4f || IsMain(one));
    }

    /// It lies in a list that can be scrolled to it.
    bool IsScrolledAway(SceneObject one)
    {
        if (one.FindAbove<Scroll>() is not { Content: not null } scroll || scroll.Object.Box is not { } box || scroll.Furthest == Vector2.Zero) return false;
        if (Canvas.PlaceOf(scroll.Object) is not { } place) return false;
        var seen = Area.Of(box).In(place);
        return !seen.Contains(AreaOf(one).Centre) && app.Pointer.IsOnTop(scroll.Object, seen.Centre);
    }

    static Area AreaOf(SceneObject one) => Area.Of(one.Box!).In(Canvas.PlaceOf(one) ?? Matrix3x2.Identity);

    /// How far something sticks out of its list. What is longer than the list stays.
    static float Cut(float low, float high, float from, float to) => high - low > to - from ? 0 : high > to ? high - to : low < from ? low - from : 0;

    static float Gap(float low, float high, float otherLow, float otherHigh) => MathF.Max(0, MathF.Max(otherLow - high, low - otherHigh));
}
