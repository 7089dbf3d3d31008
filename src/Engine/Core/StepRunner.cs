namespace Engine;

/// All running steps of an application, in the order of their start.
sealed class StepRunner
{
    readonly List<Step> steps = [];

    /// Frame ends so far, the current one included.
    internal long Ends { get; private set; }

    internal int Count => steps.Count;

    internal Step Start(Component owner, IEnumerator<Wait> method)
    {
        var step = new Step(owner, method);
        steps.Add(step);
        owner.Remember(step);
        step.Advance();
        return step;
    }

    /// Those that are due go on. New ones have already run their first part when they started.
    internal void Frame() => Run(atEnd: false);

    internal void FrameEnd()
    {
        Ends++;
        Run(atEnd: true);
    }

    /// Whoever waited for this one goes on at once.
    internal void Ended(Step ended)
    {
        for (int i = 0; i < steps.Count; i++)
            if (steps[i].WaitsFor(ended)) steps[i].Advance();
    }

    void Run(bool atEnd)
    {
        int count = steps.Count;
        for (int i = 0; i < count; i++)
            if (steps[i].Running) steps[i].GoOn(atEnd);
        int kept = 0;
        for (int i = 0; i < steps.Count; i++)
            if (steps[i].Running) steps[kept++] = steps[i];
        steps.RemoveRange(kept, steps.Count - kept);
    }
}
