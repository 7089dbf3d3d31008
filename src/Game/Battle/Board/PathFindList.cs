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

    /// The slot that comes first, and its rank.
    int best = -1, bestRank = free;

    /// Slot + 1 by node index; 0 for a node that is not in the list.
    int[] slots = [];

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
        if (slot == best) FindBest();
        return elements[slot];
    }

    public bool Contains(int nodeNo) => (uint)nodeNo < (uint)slots.Length && slots[nodeNo] != 0;

    public void Clear()
    {
        Array.Clear(slots);
        Array.Fill(ranks, free, 0, used);
        (used, freedCount, best, bestRank) = (0, 0, -1, free);
    }

    /// The first one in slot order with the lowest score; -1 when there is none.
    public int GetMinFNodeNo() => best == -1 ? -1 : elements[best].nodeIndex;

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

    void Put(int slot, in PathFindElement element)
    {
        int rank = Rank(element.F);
        (elements[slot], ranks[slot]) = (element, rank);
        if (rank < bestRank || rank == bestRank && slot < best) (best, bestRank) = (slot, rank);
    }

    /// Looks at eight slots at a time, without a branch that could be guessed wrong.
    void FindBest()
    {
        var (lowest, places, at) = (Vector256.Create(free), Vector256<int>.Zero, Vector256.Create(0, 1, 2, 3, 4, 5, 6, 7));
        foreach (var row in MemoryMarshal.Cast<int, Vector256<int>>(ranks.AsSpan(0, (used + 7) & ~7)))
        {
            places = Vector256.ConditionalSelect(Vector256.LessThan(row, lowest), at, places);
            lowest = Vector256.Min(lowest, row);
            at += Vector256.Create(8);
        }
        bestRank = Lowest(lowest);
        best = bestRank == free ? -1 : Lowest(Vector256.ConditionalSelect(Vector256.Equals(lowest, Vector256.Create(bestRank)), places, Vector256.Create(int.MaxValue)));
    }

    static int Lowest(Vector256<int> of)
    {
        var half = Vector128.Min(of.GetLower(), of.GetUpper());
        half = Vector128.Min(half, Vector128.Shuffle(half, Vector128.Create(2, 3, 0, 1)));
        return Vector128.Min(half, Vector128.Shuffle(half, Vector128.Create(1, 0, 3, 2))).ToScalar();
    }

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
