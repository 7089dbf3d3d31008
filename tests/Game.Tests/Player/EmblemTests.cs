/*
 * Checks which badge counts as worn, which new badge is proposed, and how frames move between
 * slots. The constructor fills the emblem rows, hands the player one badge and puts it in slot 0.
 * The tests then change only `player.gears` or the badge list and read the outcome through
 * `player.emblems`, so both have to agree on the same ids. Replies to `onEquipped` are gathered in
 * `equipped`.
 */
using TQ.DataAsset.RawData;

namespace Game.Tests.Player;

public sealed class EmblemTests : IDisposable
{
    readonly App app = new() { Logged = (_, _) => { } };
    readonly TQPlayer player = new();
    readonly List<long> equipped = [];

    /// Badge 101 is worn and was there before. Of their kinds, 4 is recommended with 40 points, 5 and 6 with 50.
    public EmblemTests()
    {
        EmblemDataManager.Instance.Fill<EmblemDataManager, EmblemJsonData>(
            new EmblemJsonData { id = 4, recommendPoint = 40 }, new EmblemJsonData { id = 5, recommendPoint = 50 }, new EmblemJsonData { id = 6, recommendPoint = 50 });
        player.emblems.Set(player, [new() { id = 101, emblemId = 4 }]);
        player.gears.Set(player, [Gear(0, 101), Gear(-1, 555)]);
        player.gears.onEquipped += gear => equipped.Add(gear.gearId);
    }

    public void Dispose() => app.Dispose();

    static EntityGear Gear(int slot, long id, GEAR_TYPE type = GEAR_TYPE.EMBLEM) => new() { gearType = type, gearSlot = slot, gearId = id };

    [Fact]
    public void TheBestNewBadgeIsRecommended()
    {
        Assert.Null(player.emblems.GetRecommend());
        // All three have 50 points against the 40 of worn badge 101. The tie goes to 102, which
        // comes first and has the lowest id.
        player.emblems.Update([new() { id = 102, emblemId = 5 }, new() { id = 103, emblemId = 6 }, new() { id = 104, emblemId = 5 }]);
        Assert.Equal(102, player.emblems.GetRecommend()!.id);
        Assert.Equal(103, player.emblems.Find(6)!.id);
        player.gears.Equip(Gear(0, 103)); // no better than what is worn
        Assert.Null(player.emblems.GetRecommend());
        // Gear id 0 empties the slot. With nothing worn, 102 is better again.
        player.gears.Equip(Gear(0, 0));
        Assert.Equal(102, player.emblems.GetRecommend()!.id);
    }

    [Fact]
    public void ABadgeTakesThePlaceOfTheOneThatIsWorn()
    {
        player.emblems.Update([new() { id = 102, emblemId = 5 }]);
        Assert.Equal(101, player.emblems.Current!.id);
        player.gears.Equip(Gear(0, 102));
        Assert.Equal((102, 0, -1), (player.emblems.Current!.id, Slot(102), Slot(101)));
        // Slot -1 takes the badge off.
        player.gears.Equip(Gear(-1, 102));
        Assert.Null(player.emblems.Current);
        Assert.Empty(player.gears.GetEquippedList(GEAR_TYPE.EMBLEM));
        player.gears.Equip(Gear(0, 0));
        Assert.Null(player.emblems.Current);
        // Three calls to Equip, but two entries: taking off through slot -1 is not announced,
        // while emptying slot 0 is, even though it was empty already.
        Assert.Equal([102, 0], equipped);
        player.gears.Set(player, [Gear(0, 101)]);
        Assert.Equal(101, player.emblems.Current!.id);

        long Slot(long id) => player.gears.GetEquippedSlot(GEAR_TYPE.EMBLEM, id);
    }

    /// It is not left behind in the slot from which it came.
    [Fact]
    public void AFrameMovesToItsNewSlot()
    {
        player.gears.Set(player, [Gear(0, 7, GEAR_TYPE.FRAME), Gear(1, 8, GEAR_TYPE.FRAME), Gear(2, 9, GEAR_TYPE.FRAME)]);
        // Frame 7 leaves slot 0 and pushes 9 out of slot 2, so only slots 1 and 2 are left.
        player.gears.Equip(Gear(2, 7, GEAR_TYPE.FRAME));
        var frames = player.gears.GetEquippedList(GEAR_TYPE.FRAME);
        Assert.Equal([(1, 8), (2, 7)], frames.Select(gear => (gear.Key, gear.Value.gearId)));
        // The key is the slot, so this is frame 8. The same `frames` is read again below and must
        // already show the removal.
        player.gears.Remove(frames[1]);
        Assert.Equal([2], frames.Keys);
    }
}
