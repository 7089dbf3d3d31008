/// Where a shared object came from, and what was said about it.
public readonly record struct RelayMessageInfo(RelayPlayer Sender, RelayView View, object?[] Data);

/// What a member wants all others to have: the template, whether it is the room's, and what is said about it.
public readonly record struct RelayThing(RelayPlayer From, string Path, bool IsRooms, object?[] Data);

/// Hears that its object was made for the whole room.
public interface IRelayMade
{
    void OnRelayInstantiate(RelayMessageInfo info);
}

/// Writes its state where it is controlled, several times a second, and reads it everywhere else.
public interface IRelayStreamed
{
    void OnRelaySerializeView(RelayStream stream, RelayMessageInfo info);
}

/// Values in the order in which they were written.
public sealed class RelayStream
{
    readonly List<object?> written = [];
    object?[]? heard;
    int next;

    public bool IsWriting => heard == null;

    public void SendNext(object? value) => written.Add(value);

    public T ReceiveNext<T>() => next < heard!.Length && heard[next++] is T value ? value : throw new InvalidDataException($"The stream has no {typeof(T).Name} there.");

    internal void Begin(object?[]? heard)
    {
        written.Clear();
        (this.heard, next) = (heard, 0);
    }

    internal object?[]? End() => written.Count == 0 ? null : [.. written];
}
