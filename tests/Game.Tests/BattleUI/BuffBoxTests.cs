using TQ.DataAsset.RawData;

namespace Game.Tests;

/// A tower whose card lets the player choose between three boosts for 60 gold and 5 pills.
public sealed class BuffBoxTests : IDisposable
{
    const int Card = 7;

    readonly MenuStage stage = new(_ =>
    {
        TowerDataManager.Instance.FindObject(BenchRows.Pharmacy).linkedSkillCardId = Card;
        BenchRows.Fill<BuffBoxDataManager, BuffBoxJsonData, BuffBoxData, int>(BuffBoxDataManager.Instance,
            [new() { id = 1, buffBoxItemIds = [11, 12, 13], costGold = 60, costEnergy = 5 }]);
        BenchRows.Fill<BuffBoxItemDataManager, BuffBoxItemJsonData, BuffBoxItemData, int>(BuffBoxItemDataManager.Instance,
            [Item(11, BenchRows.Stronger), Item(12, BenchRows.Quicker), Item(13, 3)]);
    });

    readonly TowerObject tower;

    public BuffBoxTests()
    {
        stage.Side.cardSystem!.GetEquipedSkillCards().Add(new() { id = Card, level = 1, buffBoxId = 1 });
        tower = stage.Build(BenchRows.Pharmacy);
        stage.Battle.AddBuffEvent(BenchRows.Stronger, tower.GetObjectID(), 1);
    }

    public void Dispose() => stage.Dispose();

    static BuffBoxItemData Item(int id, int buff) => new() { id = id, buffIds = [buff] };

    static List<UIBuffSelectItem> Choices(UIBuffSelectView view) => view.buffItemListParent.All<UIBuffSelectItem>();

    [Fact]
    public void AnotherBoostReplacesTheOneThatIsThere()
    {
        stage.Side.playerEnergy = 10;
        var view = stage.Open<RemoveUI>(tower).buffSelectView;
        view.Show();
        var choices = Choices(view);
        Assert.Equal([true, false, false], choices.ConvertAll(one => one.IsApplied()));
        stage.Press(view.buffCostBtn);
        Assert.Equal("MICROSCOPE_BUFF_NOT_SELECTED", stage.Said);
        stage.Press(choices[2]);
        stage.Press(choices[1]);
        stage.Press(choices[0]);
        Assert.Equal("MICROSCOPE_BUFF_ALREADY_APPLIED", stage.Said);
        Assert.Equal([false, true, false], choices.ConvertAll(one => one.IsSelected()));
        stage.Press(view.buffCostBtn);
        Assert.Equal([BenchRows.Quicker], stage.Side.towerManager.towerBuffHolder.GetInGameBuffs(tower.GetObjectID()));
        Assert.Equal((5, MainProcessUIType.None), (stage.Side.playerEnergy, stage.Menus.GetActiveUI()));
    }

    [Fact]
    public void NothingIsBoughtWithoutThePillsAndOtherTowersHaveNoBox()
    {
        stage.Side.playerEnergy = 4;
        var view = stage.Open<RemoveUI>(tower).buffSelectView;
        stage.Press(Choices(view)[1]);
        stage.Press(view.buffCostBtn);
        Assert.StartsWith("NOT_ENOUGH_MORE", stage.Said);
        Assert.Equal([BenchRows.Stronger], stage.Side.towerManager.towerBuffHolder.GetInGameBuffs(tower.GetObjectID()));
        stage.Open<RemoveUI>(stage.Build(BenchRows.Producer, 3, 5));
        Assert.False(view.buffItemListParent.Active);
    }
}
