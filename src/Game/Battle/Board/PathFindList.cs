using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace ZP.Game.Battle.Logic.BoardMap;

/// A node that a search has met: the cost of the way to it, the estimate from there to the end, and whence it came (-1: the start).
public readonly record struct PathFindElement(int nodeIndex, int parentNodeIndex, float G, float D)
{
    public float F => D + G;
}

/// The nodes of a search, in slots. A removal frees its slot, and the next addition takes the slot that was freed last. Which of
/// several equally good nodes comes first depends on these slots, so all machines that play a battle must fill them alike.
public sealed class PathFindList
{
    /// Stands in free slots: never the lowest score.
    static readonly int free = Rank(float.MaxValue);

    PathFindElement[] elements = [];

    /// Scores by slot, as numbers of the same order: those compare faster. A multiple of eight.
    int[] ranks = [];

    int[] freed = [];
    int used, freedCount;

    /// Slot + 1 by node index; 0 for a node that is not in the list.
    int[] slots = [];

    public int Count => used - freedCount;

    /// Adds a node, or corrects its way when this one is better.
    public void Add(int nodeNo, int parentNodeNo, float g, float d)
    {
        var element = new PathFindElement(nodeNo, parentNodeNo, g, d);
        if (!Contains(nodeNo)) Add(nodeNo, element);
        else if (elements[slots[nodeNo] - 1].F > element.F) Put(slots[nodeNo] - 1, element);
    }

    public void Add(int nodeNo, in PathFindElement aStarLogic)
    {
        if (Contains(nodeNo)) return;
        int slot = freedCount > 0 ? freed[--freedCount] : used++;
        if (slot >= elements.Length) Grow();
        if (nodeNo >= slots.Length) Array.Resize(ref slots, Math.Max(nodeNo + 1, slots.Length * 2));
        slots[nodeNo] = slot + 1;
        Put(slot, aStarLogic);
    }

    public PathFindElement? Remove(int nodeNo)
    {
        if (!Contains(nodeNo)) return null;
        int slot = slots[nodeNo] - 1;
        slots[nodeNo] = 0;
        ranks[slot] = free;
        freed[freedCount++] = slot;
        return elements[slot];
    }

    public bool Contains(int nodeNo) => (uint)nodeNo < (uint)slots.Length && slots[nodeNo] != 0;

    public void Clear()
    {
        Array.Clear(slots);
        Array.Fill(ranks, free, 0, used);
        (used, freedCount) = (0, 0);
    }

    /// The first one in slot order with the lowest score; -1 when there is none.
    public int GetMinFNodeNo()
    {
        var rows = MemoryMarshal.Cast<int, Vector256<int>>(ranks.AsSpan(0, (used + 7) & ~7));
        var lowest = Vector256.Create(free);
        foreach (var row in rows) lowest = Vector256.Min(lowest, row);
        var half = Vector128.Min(lowest.GetLower(), lowest.GetUpper());
        half = Vector128.Min(half, Vector128.Shuffle(half, Vector128.Create(2, 3, 0, 1)));
        half = Vector128.Min(half, Vector128.Shuffle(half, Vector128.Create(1, 0, 3, 2)));
        if (half.ToScalar() == free) return -1;
        lowest = Vector256.Create(half.ToScalar());
        for (int i = 0; ; i++)
        {
            uint equal = Vector256.Equals(rows[i], lowest).ExtractMostSignificantBits();
            if (equal != 0) return elements[i * 8 + BitOperations.TrailingZeroCount(equal)].nodeIndex;
        }
    }

    /// The first one in slot order with the highest score above 0; -1 when there is none.
    public int GetMaxFNodeNo()
    {
        var (best, node) = (0f, -1);
        for (int slot = 0; slot < used; slot++)
            if (slots[elements[slot].nodeIndex] == slot + 1 && elements[slot].F > best) (best, node) = (elements[slot].F, elements[slot].nodeIndex);
        return node;
    }

    /// Fills in the way from the start to this node, unless the node is not in the list.
    public bool GetPathNo(int endNo, List<int> path)
    {
        path.Clear();
        if (!Contains(endNo)) return false;
        for (int node = endNo; node != -1; node = elements[slots[node] - 1].parentNodeIndex) path.Add(node);
        path.Reverse();
        return true;
    }

    void Put(int slot, in PathFindElement element) => (elements[slot], ranks[slot]) = (element, Rank(element.F));

    /// Whole numbers in the order of the floats.
    static int Rank(float score)
    {
        int bits = BitConverter.SingleToInt32Bits(score);
        return bits ^ ((bits >> 31) & int.MaxValue);
    }

    void Grow()
    {
        int size = Math.Max(64, elements.Length * 2), before = ranks.Length;
        Array.Resize(ref elements, size);
        Array.Resize(ref freed, size);
        Array.Resize(ref ranks, size);
        Array.Fill(ranks, free, before, size - before);
    }
}
