using System.Reflection;

namespace Engine;

/// What a prefab binds to an event: a method of a component, by name, with an optional constant.
public sealed record Binding(Component Target, MethodInfo Method, object? Constant = null)
{
    internal Binding On(Component target) => this with { Target = target };
}

/// The two lists of listeners apart: those that the prefab binds go along with a clone, those added by code do not.
public abstract class EventBase
{
    List<Binding>? bound;
    bool ready;

    /// Listeners bound by the prefab, whatever was added at run time.
    public int BoundCount => bound?.Count ?? 0;

    public IReadOnlyList<Binding> Bound => bound ?? (IReadOnlyList<Binding>)[];

    public void Bind(Binding binding)
    {
        (bound ??= []).Add(binding);
        ready = false;
    }

    /// The types of the values that an event of this class carries.
    internal static Type[] ValuesOf(Type kind)
    {
        while (kind.BaseType is { } above && above != typeof(EventBase)) kind = above;
        return kind.GetGenericArguments();
    }

    /// Delegates are made when the event is first raised: most clones never raise most of theirs.
    protected void Prepare()
    {
        if (ready) return;
        ready = true;
        foreach (var binding in Bound) AddBound(binding);
    }

    protected abstract void AddBound(Binding binding);

    internal abstract EventBase CloneBound(Func<Component, Component> twin);

    protected T CopyTo<T>(T copy, Func<Component, Component> twin) where T : EventBase
    {
        foreach (var binding in Bound) copy.Bind(binding.On(twin(binding.Target)));
        return copy;
    }
}

/// Listeners are called in the order of their arrival, the prefab's first.
public sealed class Event : EventBase
{
    Action? fromPrefab, fromCode;

    public void operator +=(Action listener) => fromCode += listener;
    public void operator -=(Action listener) => fromCode -= listener;

    public void Raise()
    {
        Prepare();
        fromPrefab?.Invoke();
        fromCode?.Invoke();
    }

    /// Forgets the listeners added by code.
    public void Clear() => fromCode = null;

    protected override void AddBound(Binding binding) => fromPrefab += Call.Make(binding);

    internal override EventBase CloneBound(Func<Component, Component> twin) => CopyTo(new Event(), twin);
}

/// The same with a value. A bound method that takes no value is called without it.
public class Event<T> : EventBase
{
    Action<T>? fromPrefab, fromCode;

    public void operator +=(Action<T> listener) => fromCode += listener;
    public void operator -=(Action<T> listener) => fromCode -= listener;

    public void Raise(T value)
    {
        Prepare();
        fromPrefab?.Invoke(value);
        fromCode?.Invoke(value);
    }

    public void Clear() => fromCode = null;

    protected override void AddBound(Binding binding)
    {
        if (binding.Constant == null && binding.Method.GetParameters().Length == 1)
            fromPrefab += binding.Method.CreateDelegate<Action<T>>(binding.Target);
        else
        {
            var call = Call.Make(binding);
            fromPrefab += _ => call();
        }
    }

    internal override EventBase CloneBound(Func<Component, Component> twin) =>
        CopyTo(GetType() == typeof(Event<T>) ? new Event<T>() : (Event<T>)Activator.CreateInstance(GetType())!, twin);
}

/// The same with two values: who it was, and what happened.
public class Event<T1, T2> : EventBase
{
    Action<T1, T2>? fromPrefab, fromCode;

    public void operator +=(Action<T1, T2> listener) => fromCode += listener;
    public void operator -=(Action<T1, T2> listener) => fromCode -= listener;

    public void Raise(T1 first, T2 second)
    {
        Prepare();
        fromPrefab?.Invoke(first, second);
        fromCode?.Invoke(first, second);
    }

    public void Clear() => fromCode = null;

    protected override void AddBound(Binding binding)
    {
        if (binding.Method.GetParameters().Length == 2)
            fromPrefab += binding.Method.CreateDelegate<Action<T1, T2>>(binding.Target);
        else
        {
            var call = Call.Make(binding);
            fromPrefab += (_, _) => call();
        }
    }

    internal override EventBase CloneBound(Func<Component, Component> twin) =>
        CopyTo((Event<T1, T2>)Activator.CreateInstance(GetType())!, twin);
}

static class Call
{
    internal static Action Make(Binding binding)
    {
        var (target, method, constant) = binding;
        if (method.GetParameters().Length == 0 && method.ReturnType == typeof(void)) return method.CreateDelegate<Action>(target);
        object?[] arguments = method.GetParameters().Length == 0 ? [] : [constant];
        return () => method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}
