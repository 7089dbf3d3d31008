using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace ZP.Game.Battle.Logic.BoardMap;

/// What a search knows of a node.
struct PathFindElement
{
    /// The search that met it last: what an earlier one knew counts no more.
    internal int search;

    /// Whence it came; -1: the start.
    internal int parentNodeIndex;

    /// The cost of the way to it. Once it has left the list, none is better.
    internal float G;

    /// -1 once it has left the list.
    internal int slot;
}

/// The open nodes of a search, in slots. A removal frees its slot, and the next addition takes the slot that was freed last. Which
/// of several equally good nodes comes first depends on these slots, so all machines that play a battle must fill them alike.
/// It remembers the ways to all nodes that it ever had.
public sealed class PathFindList
{
    /// Stands in free slots: never the lowest score.
    static readonly int free = Rank(float.MaxValue);

    /// By node index.
    PathFindElement[] elements = [];
    int search = 1;

    /// By slot: the scores, as numbers of the same order, which compare faster; and whose they are. A multiple of eight.
    int[] ranks = [], nodes = [];

    int[] freed = [];
    int used, freedCount;

    /// The slot that comes first, and its rank.
    int best = -1, bestRank = free;

    /// Adds a node, or corrects its way when this one is better: g is the cost so far, d the estimate from there to the end.
    public void Add(int nodeNo, int parentNodeNo, float g, float d)
    {
        int rank = Rank(d + g), slot;
        if (nodeNo >= elements.Length) Array.Resize(ref elements, Math.Max(nodeNo + 1, elements.Length * 2));
        ref var element = ref elements[nodeNo];
        if (element.search == search && element.slot >= 0)
        {
            slot = element.slot;
            if (ranks[slot] <= rank) return;
        }
        else
        {
            slot = freedCount > 0 ? freed[--freedCount] : used++;
            if (slot >= ranks.Length) Grow();
        }
        element.search = search;
        element.parentNodeIndex = parentNodeNo;
        element.G = g;
        element.slot = slot;
        (ranks[slot], nodes[slot]) = (rank, nodeNo);
        if (rank < bestRank || rank == bestRank && slot < best) (best, bestRank) = (slot, rank);
    }

    /// Returns its score; not a number when it is not in the list.
    public float Remove(int nodeNo)
    {
        if (!Contains(nodeNo)) return float.NaN;
        ref var element = ref elements[nodeNo];
        int slot = element.slot, rank = ranks[slot];
        (element.slot, element.G) = (-1, float.NegativeInfinity);
        freed[freedCount++] = slot;
        if (slot == best) FindBest(slot);
        ranks[slot] = free;
        return Score(rank);
    }

    public bool Contains(int nodeNo) => HasMet(nodeNo) && elements[nodeNo].slot >= 0;

    /// Whether a way with this cost is no better than the one to the node that is known. It spares most neighbours a closer look.
    public bool Knows(int nodeNo, float g) => HasMet(nodeNo) && elements[nodeNo].G <= g;

    public void Clear()
    {
        search++;
        Array.Fill(ranks, free, 0, used);
        used = 0;
        freedCount = 0;
        best = -1;
        bestRank = free;
    }

    /// The first one in slot order with the lowest score; -1 when there is none.
    public int GetMinFNodeNo() => best == -1 ? -1 : nodes[best];

    /// The first one in slot order with the highest score above 0; -1 when there is none.
    public int GetMaxFNodeNo()
    {
        var (highest, node) = (0f, -1);
        for (int slot = 0; slot < used; slot++)
            if (elements[nodes[slot]].slot == slot && Score(ranks[slot]) > highest) (highest, node) = (Score(ranks[slot]), nodes[slot]);
        return node;
    }

    /// Fills in the way from the start to this node, unless the search never met it.
    public bool GetPathNo(int endNo, List<int> path)
    {
        path.Clear();
        if (!HasMet(endNo)) return false;
        for (int node = endNo; node != -1; node = elements[node].parentNodeIndex) path.Add(node);
        path.Reverse();
        return true;
    }

    bool HasMet(int nodeNo) => (uint)nodeNo < (uint)elements.Length && elements[nodeNo].search == search;

    /// Looks at eight slots at a time, without a branch that could be guessed wrong. The excepted slot is about to be freed.
    void FindBest(int except)
    {
        var (lowest, places, at) = (Vector256.Create(free), Vector256<int>.Zero, Vector256.Create(0, 1, 2, 3, 4, 5, 6, 7));
        var (none, gone) = (lowest, Vector256.Create(except));
        foreach (var row in MemoryMarshal.Cast<int, Vector256<int>>(ranks.AsSpan(0, (used + 7) & ~7)))
        {
            var left = Vector256.ConditionalSelect(Vector256.Equals(at, gone), none, row);
            places = Vector256.ConditionalSelect(Vector256.LessThan(left, lowest), at, places);
            lowest = Vector256.Min(lowest, left);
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

    /// Whole numbers in the order of the floats, and back.
    static int Rank(float score)
    {
        int bits = BitConverter.SingleToInt32Bits(score);
        return bits ^ ((bits >> 31) & int.MaxValue);
    }

    static float Score(int rank) => BitConverter.Int32BitsToSingle(rank ^ ((rank >> 31) & int.MaxValue));

    void Grow()
    {
        int size = Math.Max(64, nodes.Length * 2), before = ranks.Length;
        Array.Resize(ref nodes, size);
        Array.Resize(ref freed, size);
        Array.Resize(ref ranks, size);
        Array.Fill(ranks, free, before, size - before);
    }
}
