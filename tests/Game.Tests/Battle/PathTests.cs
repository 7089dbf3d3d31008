/*
 * Checks the board's path search, its open list and the path object a walker follows. Random
 * boards are searched by the board and by PlainSearch, and both must agree node for node, even on
 * failure; small boards drawn by hand pin single rules. Node indexes run from the bottom left, row
 * by row, while boards are drawn from the top.
 */
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

public class PathTests
{
    const E_NODE_STATE Ground = E_NODE_STATE.MOVEABLE_GROUND;

    /// Battles replay on every machine, so of equally good ways it must always be the same one.
    [Fact]
    public void EveryWayIsThatOfThePlainSearch()
    {
        // The fixed seed gives the same boards on each run, so a failure can be repeated.
        var random = new Random(7);
        // Failures are counted in slot 0 and successes in slot 1. Both must pass 100 of the 1800
        // searches, or the comparison would say little about one of them.
        var kinds = new int[2];
        for (int times = 0; times < 600; times++)
        {
            int width = random.Next(1, 24), height = random.Next(2, 24), walls = random.Next(60);
            var board = Boards.Draw([.. Enumerable.Range(0, height).Select(_ => string.Concat(Enumerable.Range(0, width).Select(_ =>
                random.Next(100) < walls ? "#~TT0"[random.Next(5)] : '.')))]);
            // About a third of the nodes, used by mode 2 alone.
            var from = Enumerable.Range(0, width * height).Where(_ => random.Next(3) == 0).ToList();
            for (int mode = 0; mode < 3; mode++)
            {
                int start = random.Next(width * height), end = random.Next(width * height);
                var path = mode switch
                {
                    0 => board.GetPath(start, end, Ground), 1 => board.GetShortPath(start, end, Ground), _ => board.GetIgnorePath(start, end, from, Ground)
                };
                var (success, expected) = PlainSearch.Find(board, start, end, mode, from);
                // A failed search also returns a way, to the node it took last, so the nodes are
                // compared in either case.
                Assert.Equal(expected, path!.pathNodes.Select(node => node.nodeIndex));
                Assert.Equal(success, path.isSuccess);
                kinds[success ? 1 : 0]++;
            }
        }
        Assert.All(kinds, count => Assert.True(count > 100));
    }

    /// <summary>
    /// In the third case walls at 5 and 7 cut off node 8, so the way stops at 2 and its text ends
    /// in an open arrow. In the fourth the goal is itself a tower, which does not block.
    /// </summary>
    [Theory]
    [InlineData("...|...|...", 0, 8, "0>3>4>7>8")]
    [InlineData(".T.|.T.|...", 0, 8, "0>1>2>5>8")]
    [InlineData("##.|..#|...", 0, 8, "0>1>2>")]
    [InlineData("...|.T.|...", 3, 4, "3>4")]
    [InlineData("...|...|...", 4, 4, "4")]
    public void WaysByHand(string rows, int start, int end, string way) =>
        Assert.Equal(way, Boards.Draw(rows.Split('|')).GetPath(start, end, Ground)!.ToString());

    [Fact]
    public void TowersBlockUnlessTheyAreIgnored()
    {
        var board = Boards.Draw("..T..", "##T##");
        MapNodeCoordinate start = new(0, 1), end = new(4, 1);
        Assert.False(board.GetPath(start, end, Ground)!.isSuccess);
        Assert.True(board.GetShortPath(start, end, Ground)!.isSuccess);
        // The list names the tile one steps from, not the tower: (1, 1) opens the tower at (2, 1),
        // while naming (2, 1) itself does not help.
        Assert.True(board.GetIgnorePath(start, end, [new(1, 1)], Ground)!.isSuccess);
        Assert.False(board.GetIgnorePath(start, end, [new(2, 1)], Ground)!.isSuccess);
    }

    [Fact]
    public void OfEqualScoresTheFirstSlotCounts()
    {
        var list = new PathFindList();
        for (int node = 1; node <= 20; node++) list.Add(node, -1, 5, 5);
        list.Remove(3);
        list.Remove(18);
        // Freed slots are refilled last in, first out: 30 takes the slot of 18, and 31 takes that
        // of 3. Once 1 and 2 are gone, 31 is therefore the first among equals.
        list.Add(30, 1, 5, 5);
        list.Add(31, 30, 5, 5);
        Assert.Equal((1, 1), (list.GetMinFNodeNo(), list.GetMaxFNodeNo()));
        list.Remove(1);
        list.Remove(2);
        Assert.Equal((31, 31), (list.GetMinFNodeNo(), list.GetMaxFNodeNo()));
        // A known node accepts a lower score but not a higher one: 20 drops to 4, while 19 stays
        // at 5 and so does not become the maximum.
        list.Add(20, 31, 4, 5);
        list.Add(19, 31, 6, 5);
        Assert.Equal((20, 31), (list.GetMinFNodeNo(), list.GetMaxFNodeNo()));
        list.Clear();
        Assert.Equal((-1, -1), (list.GetMinFNodeNo(), list.GetMaxFNodeNo()));
    }

    [Fact]
    public void AWalkerFollowsHisWay()
    {
        var path = Boards.Draw("....", "....").GetPath(1, 3, Ground)!;
        Assert.Equal((1, 2, 0), (path.GetNowNode()!.nodeIndex, path.GetNextNode()!.nodeIndex, path.GetPrevNodeIndex()));
        path.MoveSequence();
        path.MoveSequence();
        Assert.True(path.IsPathEnd());
        // A step beyond the end changes nothing: the sequence stays at 2, and the next node is the
        // current one.
        path.MoveSequence();
        Assert.Equal((3, 3, 2, 2), (path.GetNowNode()!.nodeIndex, path.GetNextNode()!.nodeIndex, path.GetPrevNodeIndex(), path.GetSequence()));
        Assert.Equal([1, 2, 3], path.GetPathNodeByDIctionary().Keys);
    }

    [Fact]
    public void APathAllocatesOnlyItsResult()
    {
        var board = Boards.Draw([.. Enumerable.Repeat(new string('.', 30), 30)]);
        // The first search runs unmeasured, so one-time allocations do not count; the least of ten
        // then leaves out stray ones.
        board.GetPath(0, 899, Ground);
        long least = long.MaxValue;
        for (int times = 0; times < 10; times++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            var path = board.GetPath(0, 899, Ground)!;
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
            Assert.Equal(59, path.pathNodes.Count);
        }
        // 59 nodes are 29 steps across, 29 up and the start, at 8 bytes a reference, with 150
        // bytes for the objects around them.
        Assert.True(least <= 59 * 8 + 150, $"{least} bytes");
    }

    /// <summary>
    /// Two or three parts are read, and a missing z is 0; any other number of parts here gives the
    /// zero coordinate. Adding drops z, even 5 + 9.
    /// </summary>
    [Theory]
    [InlineData("3|4", 3, 4, 0)]
    [InlineData("3|4|5", 3, 4, 5)]
    [InlineData("-3|4|5", -3, 4, 5)]
    [InlineData("3", 0, 0, 0)]
    [InlineData("1|2|3|4", 0, 0, 0)]
    public void CoordinatesAreReadFromTexts(string text, int x, int y, int z)
    {
        var place = MapNodeCoordinate.MakeCoordinate(text);
        Assert.Equal((x, y, z), (place.x, place.y, place.z));
        Assert.Equal(place, MapNodeCoordinate.MakeCoordinate(place.GetString()));
        Assert.Equal(0, (place + new MapNodeCoordinate(1, 1, 9)).z);
    }
}
