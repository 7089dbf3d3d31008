namespace Game.Tests;

public class OrbGroupTests
{
    [Fact]
    public void OrbsAreShuffledAlikeForOneSeed()
    {
        var group = new OrbGroupData();
        group.Initialization(new() { orbSkillIds = "1|2|3|4|5|6|7|8" });
        int[] shuffled = group.ShuffleSkillIds(7);
        Assert.Equal(shuffled, group.ShuffleSkillIds(7));
        Assert.NotEqual(shuffled, group.ShuffleSkillIds(8));
        Assert.Equal(group.orbSkillIds, shuffled.Order());
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8], group.orbSkillIds);
    }
}
