namespace ZP.Game.Common;

/// Members in the order of their arrival, each at most once. One that arrives during a pass is updated from the next on.
sealed class UpdateSet
{
    readonly List<IUpdateableObject?> members = [];
    readonly HashSet<IUpdateableObject?> known = [];
    readonly List<IUpdateableObject> removals = [];

    internal void Add(IUpdateableObject? member)
    {
        if (known.Add(member)) members.Add(member);
    }

    /// Takes it out when the removals are next applied. False when it is no member or already on its way out.
    internal bool QueueRemoval(IUpdateableObject member)
    {
        if (!known.Contains(member) || removals.Contains(member)) return false;
        removals.Add(member);
        return true;
    }

    internal void ApplyRemovals(Action<IUpdateableObject>? removed = null)
    {
        for (int i = 0; i < removals.Count; i++)
        {
            var member = removals[i];
            known.Remove(member);
            members.Remove(member);
            removed?.Invoke(member);
        }
        removals.Clear();
    }

    /// A plain null test: a destroyed component stays until it deregisters.
    internal void DropNull()
    {
        if (known.Remove(null)) members.Remove(null);
    }

    internal void Update(float time)
    {
        int count = members.Count;
        for (int i = 0; i < count; i++) members[i]?.OnUpdate(time);
    }
}
