namespace Engine.Tests;

/// Writes down which hooks ran, in the order in which they did.
public class Probe : Component
{
    public string name = "";
    public static readonly PerApp<List<string>> Seen = new(() => []);
    [NotSaved] public Action? onCreated, onFrame, onDestroyed;

    protected override void Created() { Write("created"); onCreated?.Invoke(); }
    protected override void Started() => Write("started");
    protected override void Shown() => Write("shown");
    protected override void Hidden() => Write("hidden");
    protected override void Frame() { Write("frame"); onFrame?.Invoke(); }
    protected override void LateFrame() => Write("late");
    protected override void Destroyed() { Write("destroyed"); onDestroyed?.Invoke(); }

    public static string TakeLog()
    {
        string log = string.Join(" ", Seen.Value);
        Seen.Value.Clear();
        return log;
    }

    public static void Write(string name, string what) => Seen.Value.Add(name.Length > 0 ? $"{name}.{what}" : what);

    void Write(string what) => Write(name.Length > 0 ? name : Object.Name, what);
}

[Order(100)]
public class LateProbe : Component
{
    protected override void Frame() => Probe.Write(Object.Name, "last");
}
