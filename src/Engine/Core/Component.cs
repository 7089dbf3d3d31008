namespace Engine;

/// Behaviour of a scene object. Hooks say what has happened; they run in the order that App.Frame lists.
/// A failing hook is logged and stops neither the others nor the next frame.
public abstract class Component
{
    /// By which components of one application can be told apart: the earlier ones have the lower numbers.
    public long Serial { get; internal set; }

    internal bool WasCreated, WasStarted, Gone, Queued, IsBuried;
    internal Component? Twin;
    bool shown;
    Kind? kind;
    Step? steps;

    public SceneObject Object { get; internal set; } = null!;

    public App App => Object.App;

    /// False from the moment that it or its object was destroyed, though others may still hold it.
    public bool IsGone => Gone || Object.Gone;

    /// A component that is off gets no Frame, LateFrame, FixedFrame and no pointer.
    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) CallShown(); else CallHidden();
        }
    } = true;

    /// On, in a tree that is on, and not destroyed.
    public bool IsLive => Enabled && WasCreated && !Gone && Object.ActiveInTree;

    internal Kind Kind { get => kind ??= Kind.Of(GetType()); set => kind = value; }

    /// Starts steps that run across frames, at once up to their first wait. They end when the object is switched off.
    public Step Run(IEnumerator<Wait> steps)
    {
        if (Gone || !Object.ActiveInTree) Log.Warning($"{this} is switched off: its steps do not start.");
        var step = App.Steps.Start(this, Gone || !Object.ActiveInTree ? Nothing() : steps);
        return step;
    }

    public void StopSteps()
    {
        while (steps is { } step) step.Stop();
    }

    /// Takes this component off its object, at the end of the frame.
    public void Destroy()
    {
        if (Gone) return;
        CallHidden();
        StopSteps();
        Gone = true;
        App.Doom(this);
    }

    public override string ToString() => $"{GetType().Name} of '{Object?.Path}'";

    /// Right after it was added to an object that is on; otherwise when the object is first switched on.
    protected virtual void Created() { }

    /// Before its first frame, after every Created of the scene.
    protected virtual void Started() { }

    /// Each time that it is switched on.
    protected virtual void Shown() { }

    protected virtual void Hidden() { }

    protected virtual void Frame() { }

    /// After steps and tweens.
    protected virtual void LateFrame() { }

    /// Every 0.02 s of game time.
    protected virtual void FixedFrame() { }

    /// No frames run from now on, or again: the window was minimised and came back, or the machine slept. Clock.Real tells how long.
    protected virtual void Paused(bool paused) { }

    protected virtual void Quitting() { }

    /// At the end of the frame in which it was destroyed, parents first.
    protected virtual void Destroyed() { }

    protected virtual void Pressed(Touch touch) { }
    protected virtual void Released(Touch touch) { }
    protected virtual void Clicked(Touch touch) { }
    protected virtual void Entered(Touch touch) { }
    protected virtual void Exited(Touch touch) { }
    protected virtual void DragStarted(Touch touch) { }
    protected virtual void Dragged(Touch touch) { }
    protected virtual void DragEnded(Touch touch) { }

    internal void CallCreated()
    {
        if (WasCreated || Gone || !Object.ActiveInTree) return;
        WasCreated = true;
        try { Created(); }
        catch (Exception error) { Log.Error($"{nameof(Created)} of {this} failed", error); }
    }

    internal void CallShown()
    {
        if (shown || !IsLive) return;
        shown = true;
        if (!WasStarted) App.Hooks.Await(this);
        try { Shown(); }
        catch (Exception error) { Log.Error($"{nameof(Shown)} of {this} failed", error); }
    }

    internal void CallHidden()
    {
        if (!shown) return;
        shown = false;
        try { Hidden(); }
        catch (Exception error) { Log.Error($"{nameof(Hidden)} of {this} failed", error); }
    }

    internal void CallDestroyed()
    {
        if (!WasCreated) return;
        WasCreated = false; // once
        try { Destroyed(); }
        catch (Exception error) { Log.Error($"{nameof(Destroyed)} of {this} failed", error); }
    }

    internal void CallStarted() => Started();
    internal void CallFrame() => Frame();
    internal void CallLateFrame() => LateFrame();
    internal void CallFixedFrame() => FixedFrame();
    internal void CallPaused(bool paused) => Paused(paused);
    internal void CallQuitting() => Quitting();

    /// The pointer's hooks, by name, so that the pointer can hand any of them to any component.
    internal void Hear(TouchPhase phase, Touch touch)
    {
        try
        {
            switch (phase)
            {
                case TouchPhase.Pressed: Pressed(touch); break;
                case TouchPhase.Released: Released(touch); break;
                case TouchPhase.Clicked: Clicked(touch); break;
                case TouchPhase.Entered: Entered(touch); break;
                case TouchPhase.Exited: Exited(touch); break;
                case TouchPhase.DragStarted: DragStarted(touch); break;
                case TouchPhase.Dragged: Dragged(touch); break;
                case TouchPhase.DragEnded: DragEnded(touch); break;
            }
        }
        catch (Exception error) { Log.Error($"{phase} of {this} failed", error); }
    }

    internal void Remember(Step step)
    {
        step.NextOfOwner = steps;
        steps = step;
    }

    internal void Forget(Step step)
    {
        if (steps == step) { steps = step.NextOfOwner; return; }
        for (var s = steps; s != null; s = s.NextOfOwner)
            if (s.NextOfOwner == step) { s.NextOfOwner = step.NextOfOwner; return; }
    }

    static IEnumerator<Wait> Nothing() { yield break; }
}
