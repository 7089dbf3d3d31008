using Morvale.Templates;

namespace Morvale.Utils;

/// Runs steps for objects that are no scene components.
public static class MVCoroutineUtil
{
    /// The hidden component that hosts them.
    public sealed class MVCoroutinDelegator : MonoSingleton<MVCoroutinDelegator>;

    /// In a tool, where no application runs, the steps run to their end at once, and there is no handle. Nor is there one
    /// while the application ends: nothing starts then.
    public static Step? StartCoroutine(Steps steps)
    {
        if (App.Running != null) return MVCoroutinDelegator.Instance?.Run(steps);
        WaitCoroutine(steps);
        return null;
    }

    /// Runs steps to their end without waiting for frames. Whatever needs time to pass stops them.
    public static void WaitCoroutine(Steps steps) => RunThrough(steps);

    static bool RunThrough(Steps steps)
    {
        while (steps.MoveNext())
            switch (steps.Current.What)
            {
                case Wait.Kind.Frame:
                    break;
                case Wait.Kind.Inner:
                    if (!RunThrough((Steps)steps.Current.On!)) return false;
                    break;
                case Wait.Kind.Seconds:
                    Log.Warning("A timed wait was skipped: use a real-time wait.");
                    return false;
                default:
                    return false;
            }
        return true;
    }
}
