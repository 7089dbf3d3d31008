using static Game.Tests.UI.RewardStage;

namespace Game.Tests.UI;

public sealed class RewardViewTests : IDisposable
{
    readonly RewardStage stage = new();
    readonly UIRewardView view;

    public RewardViewTests()
    {
        var row = new SceneObject("rewards", stage.Canvas);
        row.MakeBox().Flow = Flow.Row;
        view = row.Add<UIRewardView>();
    }

    public void Dispose() => stage.Dispose();

    static string Shown(SceneObject under) => string.Join(" ", under.All<UIItemIcon>().Select(icon => $"{icon.itemData!.id}x{icon.amount}"));

    [Fact]
    public void RewardsAreShownByTheirIds()
    {
        view.Draw([99, 1, 2]);
        Assert.Equal($"{Gems}x5 {Hearts}x1", Shown(view.Object));
        Assert.True(view.IsEmpty()); // as it is called
        view.Draw(2);
        Assert.Equal(("", false), (Shown(view.Object), view.IsEmpty()));
    }

    /// What a screen's file laid out for its picture goes to the pools, and what it shows later does not go twice.
    [Fact]
    public void PlaceholdersGoOnce()
    {
        var sample = stage.App.Prefabs.Load("item-icon").Clone(view.Object);
        view.AddList([Gems], [3], [ItemTag.Normal]);
        view.Draw([Got(Hearts, 2), Got(Hidden, 1), Got(Gems, 7)]);
        Assert.Equal($"{Hearts}x2 {Gems}x7", Shown(view.Object));
        Assert.NotSame(view.Object, sample.Parent);
        HashSet<UIItemIcon> idle = [.. Enumerable.Range(0, 8).Select(_ => TQUIResourceManager.Instance.PopItemIcon(UIItemIcon.Style.Default))];
        Assert.Equal(8, idle.Count);
        Assert.Contains(sample.Get<UIItemIcon>(), idle);
    }

    [Fact]
    public void ADestroyedViewGivesItsIconsBack()
    {
        view.Draw(1);
        var icons = view.Object.All<UIItemIcon>();
        view.Object.DestroyNow();
        Assert.All(icons, icon => Assert.True(icon.Exists));
    }

    /// The icons leave from where the player saw them, and the caller is told once.
    [Fact]
    public void IconsFlyFromTheirPlace()
    {
        stage.Mark(ITEM_TYPE.INVENTORY, 300);
        view.Draw([Got(Epic, 1), Got(RewardStage.Box, 1)]);
        stage.Screen.Wait(0.05);
        var box = view.Object.All<UIItemIcon>()[1];
        var (place, told) = (box.Object.WorldPosition, 0);
        view.ClearWithGettingEffect(alreadyTreatmentPre: false, () => told++);
        Assert.Equal((false, 0), (view.IsEmpty(), told));
        Assert.Equal(place, box.Object.WorldPosition);
        stage.Screen.Wait(1);
        Assert.Equal(1, told);
        Assert.Null(box.itemData);
        view.ClearWithGettingEffect(alreadyTreatmentPre: false, () => told++);
        Assert.Equal(2, told);
    }

    [Fact]
    public void ABattlesListOnlyGrows()
    {
        var list = new SceneObject("list", stage.Canvas).Add<UIRewardListView>(one => (one.listItemParent, one.listItemSize) = (view.Object, new(0.5f)));
        list.Draw([Got(Gems, 1)]);
        list.Draw([Got(Hearts, 2)]);
        Assert.Equal($"{Gems}x1 {Hearts}x2", Shown(view.Object));
        Assert.All(view.Object.All<UIItemIcon>(), icon => Assert.Equal(new(0.5f), icon.Object.Scale));
        list.Draw(null);
        Assert.Equal("", Shown(view.Object));
    }
}
