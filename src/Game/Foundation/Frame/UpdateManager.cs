namespace ZP.Game.Common;

/// Turns the engine's frame into an ordered pass over everything that registered. Registration counts at once, removal from
/// the next pass on, so a member may take itself out while it is being updated.
[Order(100)]
public sealed class UpdateManager : SingletonComponent<UpdateManager>
{
    readonly UpdateSet preCommonUpdateableObjects = new();
    readonly UpdateSet commonUpdatableObjects = new();
    readonly UpdateSet postCommonUpdateableObjects = new();
    readonly UpdateSet frameUpdaterableObjects = new();
    readonly UpdateSet secondUpdaterableObjects = new();
    readonly Dictionary<IUpdateableObject, Action?> removeDoneCallback = [];
    readonly Action<IUpdateableObject> tellRemoved;
    Step? frameUpdater, secondUpdater;
    float updaterTime = 1 / 30f;
    double prevTime, prevInvokTime;

    public UpdateManager() => tellRemoved = TellRemoved;

    protected override void Created()
    {
        prevTime = prevInvokTime = App.Clock.Now;
        frameUpdater = Run(FrameUpdater());
        secondUpdater = Run(SecondUpdater());
    }

    protected override void Frame()
    {
        ApplyRemovals();
        updaterTime = Elapsed(ref prevTime);
        UpdateAll(updaterTime);
    }

    protected override void Destroyed()
    {
        frameUpdater?.Stop();
        secondUpdater?.Stop();
    }

    public void RegisterAtPreCommonUpdater(IUpdateableObject obj) => preCommonUpdateableObjects.Add(obj);

    public void DeregisterAtPreCommonUpdater(IUpdateableObject obj) => preCommonUpdateableObjects.QueueRemoval(obj);

    public bool RegisterAtCommonUpdater(IUpdateableObject obj)
    {
        commonUpdatableObjects.Add(obj);
        return true;
    }

    public void DeregisterAtCommonUpdater(IUpdateableObject obj) => commonUpdatableObjects.QueueRemoval(obj);

    public void RegisterAtPostCommonUpdater(IUpdateableObject obj) => postCommonUpdateableObjects.Add(obj);

    public void DeregisterAtPostCommonUpdater(IUpdateableObject obj) => postCommonUpdateableObjects.QueueRemoval(obj);

    /// Updated after the frame has been drawn.
    public void RegisterAtFrameUpdater(IUpdateableObject obj) => frameUpdaterableObjects.Add(obj);

    public void DeregisterAtFrameUpdater(IUpdateableObject obj, Action? removeCallback = null) =>
        QueueRemoval(frameUpdaterableObjects, obj, removeCallback);

    /// Updated once a second of real time.
    public void RegisterAtSecondUpdater(IUpdateableObject obj) => secondUpdaterableObjects.Add(obj);

    public void DeregisterAtSecondUpdater(IUpdateableObject obj, Action? removeCallback = null) =>
        QueueRemoval(secondUpdaterableObjects, obj, removeCallback);

    /// One frame pass on demand, with the time since the last one that was asked for.
    public void InvokUpdate()
    {
        ApplyRemovals();
        UpdateAll(Elapsed(ref prevInvokTime));
    }

    void ApplyRemovals()
    {
        preCommonUpdateableObjects.ApplyRemovals();
        commonUpdatableObjects.ApplyRemovals();
        postCommonUpdateableObjects.ApplyRemovals();
        preCommonUpdateableObjects.DropNull();
        commonUpdatableObjects.DropNull();
        postCommonUpdateableObjects.DropNull();
    }

    void UpdateAll(float time)
    {
        preCommonUpdateableObjects.Update(time);
        commonUpdatableObjects.Update(time);
        postCommonUpdateableObjects.Update(time);
    }

    Steps FrameUpdater()
    {
        frameUpdaterableObjects.ApplyRemovals(tellRemoved);
        while (true)
        {
            double noted = App.Clock.Now;
            yield return Wait.FrameEnd;
            Tick(frameUpdaterableObjects, Elapsed(ref noted));
        }
    }

    Steps SecondUpdater()
    {
        secondUpdaterableObjects.ApplyRemovals(tellRemoved);
        while (true)
        {
            yield return Wait.RealSeconds(1);
            Tick(secondUpdaterableObjects, 1);
        }
    }

    /// A member that fails ends this tick, not the updater.
    void Tick(UpdateSet set, float time)
    {
        try { set.Update(time); }
        catch (Exception error) { Log.Error("An updated object failed", error); }
        set.DropNull();
        set.ApplyRemovals(tellRemoved);
    }

    void QueueRemoval(UpdateSet set, IUpdateableObject obj, Action? removeCallback)
    {
        if (set.QueueRemoval(obj)) removeDoneCallback.Add(obj, removeCallback);
    }

    void TellRemoved(IUpdateableObject obj)
    {
        removeDoneCallback.Remove(obj, out var callback);
        try { callback?.Invoke(); }
        catch (Exception error) { Log.Error("The callback of a removal failed", error); }
    }

    float Elapsed(ref double since)
    {
        double now = App.Clock.Now;
        float elapsed = (float)(now - since);
        since = now;
        return elapsed;
    }
}
