using Morvale.UI;

namespace Game.Tests;

public class SimpleToggleGroupTests
{
    readonly List<int> told = [];

    SimpleToggleGroup Make(bool allOff = false, bool ignores = false)
    {
        var place = new SceneObject("group");
        place.Add<ToggleGroup>().AllOff = allOff;
        for (int i = 0; i < 3; i++) new SceneObject("toggle", place).Add<Toggle>();
        return place.Add<SimpleToggleGroup>(group => group.IgnoreEventNowToggled = ignores);
    }

    static string On(SimpleToggleGroup group) => string.Concat(group.Toggles.Select(toggle => toggle.On ? '1' : '0'));

    [Theory]
    [InlineData(1, false, "010", 1)]
    [InlineData(5, false, "100", 0)]
    [InlineData(-1, false, "100", 0)]
    [InlineData(-1, true, "000", -1)]
    public void SetUpSelectsTheStart(int start, bool allOff, string on, int index)
    {
        using var app = new App();
        var group = Make(allOff);
        group.Setup(start, null, told.Add);
        Assert.Equal((on, index), (On(group), group.ToggledIndex));
        Assert.Equal(index < 0 ? [] : [index], told);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARefusedChangeIsTakenBack(bool ignores)
    {
        using var app = new App();
        var group = Make(ignores: ignores);
        group.Setup(1, index => index != 2, told.Add);
        group.UpdateToggle(2);
        Assert.Equal(("010", 1), (On(group), group.ToggledIndex));
        Assert.Equal(ignores ? [1] : [1, 1], told);
        group.UpdateToggle(0);
        Assert.Equal(("100", 0), (On(group), told[^1]));
        group.Dispose();
        group.UpdateToggle(1);
        Assert.Equal((-1, 0), (group.ToggledIndex, told[^1]));
    }

    [Fact]
    public void WithNothingBeforeARefusalLeavesAllOff()
    {
        using var app = new App();
        var group = Make();
        group.Setup(0, _ => false, told.Add);
        Assert.Equal(("000", -1), (On(group), group.ToggledIndex));
        Assert.Empty(told);
    }
}
