using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// The path search in its plainest form. The platform's dictionary hands out its slots just as the search needs them: it frees and
/// refills them last in, first out, and lists them in order.
static class PlainSearch
{
    sealed record Met(float F, int Parent);

    /// The mode: 0 towers block, 1 they do not, 2 only those beside the listed nodes do not.
    public static (bool Success, List<int> Path) Find(RectMap board, int start, int end, int mode, List<int> from)
    {
        Dictionary<int, Met> open = [], closed = [];
        var goal = board.GetMapNode(end)!;
        float Estimate(int node)
        {
            var place = board.GetMapNode(node)!.coordinate;
            return (float)(Math.Pow(place.x - goal.coordinate.x, 2) + Math.Pow(place.y - goal.coordinate.y, 2));
        }
        open.Add(start, new(Estimate(start), -1));
        int now = start;
        while (!open.ContainsKey(end) && open.Count > 0)
        {
            float best = float.MaxValue;
            foreach (var (node, met) in open)
                if (met.F < best) (best, now) = (met.F, node);
            open.Remove(now, out var element);
            closed.Add(now, element!);
            foreach (int link in board.GetMapNode(now)!.linkedNodes)
            {
                if (link == -1 || closed.ContainsKey(link)) continue;
                if (link != end && !board.GetMapNode(link)!.MovableNode(E_NODE_STATE.MOVEABLE_GROUND, mode == 1 || mode == 2 && from.Contains(now))) continue;
                float score = Estimate(link) + (element!.F + 1);
                if (!open.TryGetValue(link, out var known) || known.F > score) open[link] = new(score, now);
            }
        }
        bool success = open.Remove(end, out var last);
        if (success) closed.Add(now = end, last!);
        var path = new List<int>();
        for (int node = now; node != -1; node = closed[node].Parent) path.Insert(0, node);
        return (success, path);
    }
}
