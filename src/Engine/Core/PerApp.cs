namespace Engine;

/// A static field of which each application has its own: clients that share a process do not share state.
public sealed class PerApp<T>(Func<T> make)
{
    readonly int slot = App.NewSlot();

    public PerApp() : this(() => default!) { }

    public T Value
    {
        get => Cell.Value;
        set => Cell.Value = value;
    }

    Box Cell => (Box)(App.Current.Slot(slot) ??= new Box { Value = make() });

    sealed class Box { public T Value = default!; }
}
