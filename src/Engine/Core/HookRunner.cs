namespace Engine;

/// Calls the hooks that run every frame, oldest component first.
sealed class HookRunner
{
    readonly List<Component> fresh = [];
    readonly Roster frame = new(Hook.Frame), late = new(Hook.LateFrame), fixedFrame = new(Hook.FixedFrame),
        paused = new(Hook.Paused), quitting = new(Hook.Quitting);

    internal void Add(Component component)
    {
        if (component.Kind.Hooks == Hook.None) return;
        frame.Add(component);
        late.Add(component);
        fixedFrame.Add(component);
        paused.Add(component);
        quitting.Add(component);
    }

    internal void Remove(Component component)
    {
        if (component.Kind.Hooks == Hook.None) return;
        frame.Remove(component);
        late.Remove(component);
        fixedFrame.Remove(component);
        paused.Remove(component);
        quitting.Remove(component);
    }

    /// Its Started is due before the next hook that runs every frame.
    internal void Await(Component component)
    {
        if (component.Queued) return;
        component.Queued = true;
        fresh.Add(component);
    }

    internal void Start()
    {
        for (int i = 0; i < fresh.Count; i++)
        {
            var component = fresh[i];
            component.Queued = false;
            if (component.WasStarted || !component.IsLive) continue;
            component.WasStarted = true;
            if ((component.Kind.Hooks & Hook.Started) == 0) continue;
            try { component.CallStarted(); }
            catch (Exception error) { Log.Error($"Started of {component} failed", error); }
        }
        fresh.Clear();
    }

    internal void Frame()
    {
        // These are hardly ever called, and would keep all that ever lived until then.
        paused.Update();
        quitting.Update();
        frame.Call(static component => component.CallFrame());
    }

    internal void LateFrame() => late.Call(static component => component.CallLateFrame());
    internal void FixedFrame() => fixedFrame.Call(static component => component.CallFixedFrame());
    internal void Quit() => quitting.Call(static component => component.CallQuitting());

    internal void Pause(bool pausing)
    {
        if (pausing) paused.Call(static component => component.CallPaused(true));
        else paused.Call(static component => component.CallPaused(false));
    }

    /// The components that have one of the hooks.
    sealed class Roster(Hook hook)
    {
        readonly List<Component> members = [], arrivals = [];
        int left;

        internal void Add(Component component)
        {
            if ((component.Kind.Hooks & hook) != 0) arrivals.Add(component);
        }

        internal void Remove(Component component)
        {
            if ((component.Kind.Hooks & hook) != 0) left++;
        }

        internal void Call(Action<Component> call)
        {
            Update();
            for (int i = 0; i < members.Count;) i = CallFrom(i, call);
        }

        /// A try inside the loop would cost half of its speed, so a failure leaves the loop and the next call goes on behind it.
        int CallFrom(int i, Action<Component> call)
        {
            try
            {
                for (; i < members.Count; i++)
                {
                    var component = members[i];
                    if (component.WasStarted && component.IsLive) call(component);
                }
            }
            catch (Exception error) { Log.Error($"{hook} of {members[i++]} failed", error); }
            return i;
        }

        internal void Update()
        {
            if (left > 0) members.RemoveAll(static component => component.IsBuried);
            left = 0;
            foreach (var component in arrivals)
            {
                if (component.IsBuried) continue;
                int at = members.Count;
                while (at > 0 && Before(component, members[at - 1])) at--;
                members.Insert(at, component);
            }
            arrivals.Clear();
        }

        static bool Before(Component a, Component b) =>
            a.Kind.Order != b.Kind.Order ? a.Kind.Order < b.Kind.Order : a.Serial < b.Serial;
    }
}
