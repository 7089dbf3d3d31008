using System.Text;

namespace ZP.Game.Battle.Logic.BoardMap;

/// A way over the board, and how far somebody has walked it. Without success it ends where the search gave up.
public sealed class PathFindResult(int startNode, int endNode)
{
    public List<MapNode> pathNodes = [];
    public readonly int startNo = startNode, endNo = endNode;
    public bool isSuccess;

    Dictionary<int, MapNode>? pathNodeDic;

    /// The walker's place on the way.
    int pathSequence;

    public void SetSuccess(bool success) => isSuccess = success;

    public MapNode? GetNowNode() => pathNodes is { Count: > 0 } ? pathNodes[pathSequence] : null;

    /// The last node follows itself.
    public MapNode? GetNextNode() => pathNodes is { Count: > 0 } ? pathNodes[Math.Min(pathSequence + 1, pathNodes.Count - 1)] : null;

    public void MoveSequence()
    {
        if (pathSequence + 1 < pathNodes.Count) pathSequence++;
    }

    public bool IsPathEnd() => pathSequence + 1 == pathNodes.Count;

    public int GetSequence() => pathSequence;

    /// At the first node: the index one step behind it, as if the walker had come straight on.
    public int GetPrevNodeIndex() =>
        GetNowNode() is not { } now ? -1
        : pathSequence > 0 ? pathNodes[pathSequence - 1].nodeIndex
        : 2 * now.nodeIndex - GetNextNode()!.nodeIndex;

    public Dictionary<int, MapNode> GetPathNodeByDIctionary() => pathNodeDic ??= pathNodes.ToDictionary(node => node.nodeIndex);

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var node in pathNodes) text.Append(node.nodeIndex).Append(node.nodeIndex == endNo ? "" : ">");
        return text.ToString();
    }
}
