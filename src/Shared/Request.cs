using System.Collections.Concurrent;
using System.Reflection;

namespace Shared;

/// A call, as client and server both know it: it is sent by the one and read by the other. Its fields go out by their names and in their
/// order, but not those that are none. Reply: what is answered.
public abstract record Request<TReply> where TReply : class
{
    /// Below the address of its server.
    public virtual string Path => CallAttribute.Of(GetType()).Path;
}

/// Where a request goes.
[AttributeUsage(AttributeTargets.Class)]
public sealed class CallAttribute(string path) : Attribute
{
    static readonly ConcurrentDictionary<Type, CallAttribute> known = [];

    public string Path => path;

    /// It goes out without even an empty body.
    public bool IsBare { get; init; }

    public static CallAttribute Of(Type request) =>
        known.GetOrAdd(request, static one => one.GetCustomAttribute<CallAttribute>() ?? throw new InvalidOperationException($"{one.Name} does not say where it goes: [Call(\"…\")] is missing."));
}
