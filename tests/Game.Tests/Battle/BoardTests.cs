using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

public class BoardTests
{
    [Fact]
    public void NodesKnowTheirNeighbours()
    {
        var board = Boards.Draw("...", "...");
        Assert.Equal([3, 1, -1, -1], board.GetMapNode(0)!.linkedNodes);
        Assert.Equal([5, -1, -1, 1], board.GetMapNode(2)!.linkedNodes);
        Assert.Equal([-1, -1, 2, 4], board.GetMapNode(5)!.linkedNodes);
        Assert.Equal([1, float.MaxValue, float.MaxValue, 1], board.GetMapNode(2)!.linkedNodeCosts);
        Assert.Null(board.GetDirectionNode(Boards.At(board, 2), RectMap.BridgeDirection.Right));
        Assert.Null(board.GetMapNode(-1));
    }

    [Fact]
    public void ATowerWithIdZeroTakesItsTileButBlocksNobody()
    {
        var board = Boards.Draw("0T~");
        Assert.Equal([true, false, false], new[] { 0, 1, 2 }.Select(i => Boards.At(board, i).MovableNode(E_NODE_STATE.MOVEABLE_GROUND, false)));
        Assert.Equal([true, true, false], new[] { 0, 1, 2 }.Select(i => Boards.At(board, i).HasTileOwner));
    }

    [Fact]
    public void RadiusAreasGrowStepByStep()
    {
        var board = Boards.Draw([.. Enumerable.Repeat(new string('.', 9), 9)]);
        Assert.Equal([40], board.GetRadiusTiles(new(4, 4), 1));
        Assert.Equal([40, 49, 41, 31, 39], board.GetRadiusTiles(new(4, 4), 2));
        Assert.Equal([40, 49, 41, 31, 39, 58, 50, 48, 42, 32, 22, 30, 38], board.GetRadiusTiles(new(4, 4), 3));
        Assert.Equal(81, board.GetRadiusTiles(new(0, 0), 50).Count);
        Assert.Equal(Walk(board, 0, 6), board.GetRadiusTiles(new(0, 0), 7));
    }

    /// Every step from every node, however often it was met.
    static List<int> Walk(RectMap board, int centre, int range)
    {
        List<int> nodes = [centre];
        void Visit(MapNode node, int range)
        {
            foreach (int link in node.linkedNodes)
                if (link != -1 && !nodes.Contains(link)) nodes.Add(link);
            if (range == 1) return;
            foreach (int link in node.linkedNodes)
                if (link != -1) Visit(board.GetMapNode(link)!, range - 1);
        }
        Visit(board.GetMapNode(centre)!, range);
        return nodes;
    }

    [Fact]
    public void RectanglesEndAtTheEdge()
    {
        var board = Boards.Draw("...", "...", "...");
        Assert.Equal([0, 1, 3, 4], board.GetRectangleTiles(new(0, 0), 1, 1, true));
        Assert.Equal([5, 3, 7, 1, 8, 2, 6, 0], board.GetRectangleTiles(new(1, 1), 1, 1, false));
    }

    [Fact]
    public void BlocksTellWhatIsTaken()
    {
        var board = Boards.Draw("....", ".T..", "....");
        bool blocking = false;
        Assert.Equal([4, -1, 6, 8, 9, 10], board.GetRangeTiles(4, 3, 2, E_NODE_STATE.MOVEABLE_GROUND, ref blocking));
        Assert.True(blocking);
        Assert.Equal([2, 3, 6, 7], board.GetRangeTiles(2, 2, 2, E_NODE_STATE.MOVEABLE_GROUND, ref blocking));
        Assert.False(blocking);
        Assert.Equal([3, -1, 7, -1], board.GetRangeTiles(3, 2, 2, E_NODE_STATE.MOVEABLE_GROUND, ref blocking));
        Assert.Null(board.GetRangeTiles(-1, 2, 1, E_NODE_STATE.MOVEABLE_GROUND, ref blocking));
        Assert.True(blocking);
    }

    sealed class Survey(RectMap board, Dictionary<int, int> neutral) : IRoomSurvey
    {
        public RectMap Board => board;
        public int? GetNeutralCategory(int tower) => neutral.TryGetValue(tower, out int category) ? category : null;
    }

    /// A ward with a bed, two towers and a door, before which the corridor lies.
    [Fact]
    public void ARoomEndsAtItsDoor()
    {
        var board = Boards.Draw(
            "####",
            "#T.#",
            "#TT#",
            "##T#",
            "....");
        var (bed, machine, other, door) = (Boards.At(board, 13), Boards.At(board, 9), Boards.At(board, 10), Boards.At(board, 6));
        bed.SetOwner(1);
        machine.SetOwner(2);
        other.SetOwner(3);
        door.SetOwner(4);
        Dictionary<MapNodeCoordinate, GameMapNode> room = [], all = [];
        List<GameMapNode> doors = [], towers = [];
        bed.GetRoomAreaNodes(new Survey(board, new() { [1] = 4, [2] = 16, [4] = 1 }), room, doors, towers);
        Assert.Equal([14, 6, 9], room.Values.Select(node => node.nodeIndex));
        Assert.Equal((door, machine), (Assert.Single(doors), Assert.Single(towers)));
        bed.GetRoomAreaNodes(board, [door], all);
        Assert.Equal([13, 14, 10, 9], all.Values.Select(node => node.nodeIndex));
    }
}
