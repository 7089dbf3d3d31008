namespace Engine;

/// Plays clips by name, for the figure on its object and for the objects below it. Numbers decide what it does at rest:
/// "Depth" 1 plays the clip "Depth-1", "IsWalk" 1 plays "IsWalk"; the number that was set last goes first, and without any
/// it plays "idle". Rules may wait for its clips: they last as long without a window, and one that is missing is over in the next frame.
public sealed class ClipPlayer : Component
{
    /// Seconds in which a figure glides from one clip into the next.
    const float Glide = 0.1f;

    /// Part of its time by which each one is further in a clip of rest than the one made before it.
    const float Stagger = 0.37f;

    /// Seconds.
    const float LongRest = 10;

    /// A file of content/clips, without its ending.
    [Saved] string clips = "";
    [Saved] ClipSet? set;
    [Saved] float speed = 1;

    readonly List<(string Name, int Value)> numbers = [];
    readonly List<(double Left, long Since, Action Then)> waiting = [];
    Clip? clip, before;
    ClipCalls? calls;
    ClipObjects? objects;
    Action? then;
    double time;
    float timeBefore, gliding;
    int nextEvent;
    long born;
    bool over, returns, advancing;

    /// 0 stands still, 1 is natural speed.
    public float Speed { get => speed; set => speed = Math.Max(0, value); }

    /// What the running clip is called; none where there is no such clip.
    public string? Playing => clip?.Name;

    /// Seconds of the running clip at speed 1. Right from the call that started it.
    public float Length => clip?.Seconds ?? 0;

    /// From 0 to 1. Setting it jumps there, and calls nothing on the way.
    public float Progress
    {
        get => clip == null ? 1 : (float)(time / clip.Seconds);
        set => Jump(Math.Clamp(value, 0, 1));
    }

    public ClipSet Clips
    {
        get => set ??= clips.Length > 0 ? ClipSet.Load(clips) : ClipSet.Empty;
        set
        {
            this.set = value;
            Reset();
        }
    }

    /// A number or, with 0 and 1, a switch. 0 until it is set.
    public int this[string name]
    {
        get
        {
            int at = IndexOf(name);
            return at < 0 ? 0 : numbers[at].Value;
        }
        set
        {
            int at = IndexOf(name);
            if (at >= 0 && numbers[at].Value == value) return;
            var rest = Resting();
            if (at >= 0) numbers.RemoveAt(at);
            numbers.Add((name, value));
            if (!returns && Resting() is var next && next != rest) Start(next, 0, null, goesBack: false);
        }
    }

    protected override void Created()
    {
        if (clip == null && then == null) Rest();
    }

    protected override void Frame()
    {
        double left = App.Clock.Delta * speed;
        gliding = Math.Max(0, gliding - App.Clock.Delta);
        if (left == 0) return;
        CallWaiting(left);
        if (born == App.Clock.Frames) return;
        advancing = true;
        try { Advance(left); }
        finally { advancing = false; }
        objects?.Show(clip, Progress);
    }

    /// Plays a clip from a part of its time on, and stays with it: at its end, if it does not loop.
    public void Play(string name, float from = 0, Action? whenOver = null) => Start(Clips.Find(name), from, whenOver, goesBack: false);

    /// Plays a clip once, also when it is just playing, and goes back to rest. Without such a clip it goes on with what it does.
    public void Trigger(string name, Action? whenOver = null)
    {
        if (Clips.Find(name) is { } found) Start(found, 0, whenOver, goesBack: true);
        else if (whenOver != null) waiting.Add((0, App.Clock.Frames, whenOver));
    }

    /// Forgets its numbers and all who wait, and rests: for what comes out of a pool.
    public void Reset()
    {
        numbers.Clear();
        waiting.Clear();
        then = null;
        Rest();
        gliding = 0;
    }

    /// How the running clip puts a part of a figure.
    public Pose PoseOf(string part)
    {
        if (clip == null) return new();
        var pose = clip.PoseOf(part, Progress);
        return gliding > 0 && before != null ? Pose.Mix(pose, before.PoseOf(part, timeBefore), gliding / Glide) with { Look = pose.Look } : pose;
    }

    void Start(Clip? next, float from, Action? whenOver, bool goesBack)
    {
        if (then != null) waiting.Add((Length - time, -1, then));
        if (clip != null) (before, timeBefore, gliding) = (clip, Progress, Glide);
        clip = next;
        then = whenOver;
        returns = goesBack;
        over = false;
        if (!advancing) born = App.Clock.Frames;
        Jump(from);
    }

    void Jump(float to)
    {
        (time, nextEvent, over) = (to * Length, 0, false);
        while (to > 0 && nextEvent < clip?.Events.Length && (clip.Events[nextEvent].At < to || to == 1)) nextEvent++;
        if (clip is { MovesObjects: true }) objects ??= new(Object);
        objects?.Show(clip, Progress);
    }

    /// From event to event, from round to round and into the next clip, until no time is left.
    void Advance(double left)
    {
        while (!over)
        {
            var events = clip?.Events ?? [];
            bool calling = nextEvent < events.Length;
            double stop = calling ? events[nextEvent].At * clip!.Seconds : Length;
            if (time + left < stop - Clock.Rounding) { time += left; return; }
            left = Math.Max(0, time + left - stop);
            time = stop;
            if (calling) (calls ??= new(Object)).Call(events[nextEvent++]);
            else End();
            if (clip == null) return;
        }
    }

    void End()
    {
        var last = then;
        then = null;
        if (returns) Rest();
        else if (clip is { Loops: true }) (time, nextEvent) = (0, 0);
        else over = true;
        Call(last);
    }

    /// Whoever waits for a clip that another replaced is still called when it would have ended: a hit must not undo a death.
    void CallWaiting(double left)
    {
        for (int i = 0, count = waiting.Count; i < count && i < waiting.Count; i++)
        {
            var (time, since, call) = waiting[i];
            if (since == App.Clock.Frames) continue;
            waiting[i] = (time - left, since, call);
            if (time - left > Clock.Rounding) continue;
            waiting.RemoveAt(i--);
            count--;
            Call(call);
        }
    }

    /// Nobody breathes or blinks in step with his neighbour. Long clips tell something, from its beginning.
    void Rest()
    {
        var idle = Resting();
        Start(idle, idle is { Loops: true, Name: "idle", Seconds: < LongRest } ? Serial * Stagger % 1 : 0, null, goesBack: false);
    }

    Clip? Resting()
    {
        for (int i = numbers.Count - 1; i >= 0; i--)
        {
            var (name, value) = numbers[i];
            if (Clips.Find(name, value) is { } found) return found;
        }
        return Clips.Find("idle");
    }

    int IndexOf(string name)
    {
        for (int i = 0; i < numbers.Count; i++)
            if (numbers[i].Name == name) return i;
        return -1;
    }

    void Call(Action? whoWaits)
    {
        try { whoWaits?.Invoke(); }
        catch (Exception error) { Log.Error($"What waited for a clip of {this} failed", error); }
    }
}
