namespace Engine;

/// The components of a tree as they stood when they were collected, parents first: hooks may change the tree meanwhile.
/// All collections of an application share one list, the later ones behind the earlier.
readonly struct Collected : IDisposable
{
    readonly List<Component> list;
    readonly int from, to;

    internal Collected(List<Component> list, SceneObject root)
    {
        (this.list, from) = (list, list.Count);
        Collect(list, root);
        to = list.Count;
    }

    public Enumerator GetEnumerator() => new(list, from, to);

    public void Dispose() => list.RemoveRange(from, to - from);

    static void Collect(List<Component> list, SceneObject from)
    {
        list.AddRange(from.ComponentList);
        foreach (var child in from.ChildList) Collect(list, child);
    }

    internal struct Enumerator(List<Component> list, int from, int to)
    {
        int at = from - 1;
        public readonly Component Current => list[at];
        public bool MoveNext() => ++at < to;
    }
}
