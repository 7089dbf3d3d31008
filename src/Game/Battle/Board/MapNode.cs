using System.Text;

namespace ZP.Game.Battle.Logic.BoardMap;

/// A tile of a board, and its links to others.
public class MapNode(int index, E_NODE_STATE nodeState)
{
    public E_NODE_STATE originNodeState = nodeState;

    /// Its key on the map.
    public int nodeIndex = index;

    /// Indexes of the neighbours, one for each direction; -1 for none.
    public int[] linkedNodes = [];

    /// Parallel to the links.
    public float[] linkedNodeCosts = [];

    public MapNodeCoordinate coordinate;

    public override string ToString()
    {
        var text = new StringBuilder($"Node Index: {nodeIndex}");
        foreach (int link in linkedNodes) text.Append($"\nLinked Index: {link}");
        return text.ToString();
    }

    /// Whether a unit of this kind can stand here. The flag is for boards whose nodes can be taken.
    public virtual bool MovableNode(E_NODE_STATE objectMoveType, bool ignoreNowNodeState) => (originNodeState & objectMoveType) != 0;

    /// Adds all nodes within so many links, depth first, each once.
    public virtual void GetRangeLinkedNode(BaseMap map, int range, List<int> nodes)
    {
        if (range > 0) new RangeWalk(map, nodes).Visit(this, range);
    }

    public void SetOriginNodeState(E_NODE_STATE state) => originNodeState = state;

    public void SetCoordinate(int x, int y, int z) => coordinate = new(x, y, z);

    public void SetLinkedNodes(int[] nodes) => linkedNodes = nodes;

    public void SetLinkedNodeCosts(float[] costs) => linkedNodeCosts = costs;

    /// The lowest float for a node that is not linked.
    public float GetLinkedNodeCost(int nodeNo)
    {
        int link = Array.IndexOf(linkedNodes, nodeNo);
        return link < 0 ? float.MinValue : linkedNodeCosts[link];
    }

    /// A node that was left with some range adds nothing new when it is met again with less: without that, the walk would take
    /// four times as long for each further step.
    readonly struct RangeWalk(BaseMap map, List<int> nodes)
    {
        readonly HashSet<int> added = [.. nodes];
        readonly Dictionary<int, int> left = [];

        public void Visit(MapNode node, int range)
        {
            if (left.GetValueOrDefault(node.nodeIndex) >= range) return;
            foreach (int link in node.linkedNodes)
                if (link != -1 && added.Add(link)) nodes.Add(link);
            if (range > 1)
                foreach (int link in node.linkedNodes)
                    if (link != -1) Visit(map.GetMapNode(link)!, range - 1);
            left[node.nodeIndex] = range;
        }
    }
}
