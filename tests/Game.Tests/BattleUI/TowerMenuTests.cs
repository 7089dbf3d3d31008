using TQ.DataAsset.RawData;
using ZP.Game.Battle.Logic;

namespace Game.Tests;

public class TowerMenuTests
{
    static TowerData Row(int id) => TowerDataManager.Instance.FindObject(id);

    /// Half of 20 comes back, or of what the next level costs on top.
    [Fact]
    public void AnUpgradeIsPaidAndTheLastLevelCanOnlyBeSold()
    {
        using var stage = new MenuStage();
        var turret = stage.Build(BenchRows.Turret);
        var menu = stage.Open<UpgradeUI>(turret);
        Assert.Equal(("#1", "#2", "40", "+10"), (menu.nowTowerItem.txtLevel.Value, menu.nextTowerItem.txtLevel.Value,
            menu.nextTowerItem.btnUpgrade.txtGold.Value, menu.sellTowerItem.btnSell.txtGold.Value));
        Assert.False(menu.nowTowerItem.btnUpgrade.Object.Active || menu.nextTowerItem.btnUpgradeAd.Object.Active);
        stage.Side.playerGold = 39;
        stage.Press(menu.nextTowerItem.btnUpgrade);
        Assert.True(menu.IsShowed && stage.Said.StartsWith("NOT_ENOUGH_MORE"));
        stage.Side.playerGold = 1000;
        stage.Press(menu.nextTowerItem.btnUpgrade);
        Assert.Equal((BenchRows.BetterTurret, false), (turret.templateID, menu.IsShowed));
        Assert.InRange(stage.Side.playerGold, 960, 965);

        var last = stage.Open<RemoveUI>(turret);
        Assert.Equal("+30", last.sellItem.btnSell.txtGold.Value);
        stage.Press(last.sellItem.btnSell);
        Assert.False(stage.Node(2, 5).HasTileOwner || last.IsShowed);
        Assert.InRange(stage.Side.playerGold, 990, 1000);
    }

    [Fact]
    public void ACardPaysForOneUpgrade()
    {
        using var stage = new MenuStage();
        var turret = stage.Build(BenchRows.Turret);
        stage.Side.cardSystem!.freeUpgradeCategoryList.Add(TOWER_CATEGORY.ATTACK);
        stage.Side.playerGold = 0;
        var next = stage.Open<UpgradeUI>(turret).nextTowerItem;
        Assert.True(next.btnUpgrade.Object.Active && next.btnUpgradeAd.free.Active);
        stage.Press(next.btnUpgradeAd);
        Assert.Equal((BenchRows.BetterTurret, 0), (turret.templateID, stage.Side.cardSystem.freeUpgradeCategoryList.Count));
    }

    /// A skill lifts the tower while its menu is open.
    [Fact]
    public void AnOpenMenuFollowsItsTower()
    {
        using var stage = new MenuStage();
        var door = stage.Door;
        var menu = stage.Open<UpgradeUI>(door);
        foreach (int level in new[] { BenchRows.Door, BenchRows.BetterDoor })
        {
            Assert.Equal($"#{Row(level).level}", menu.nextTowerItem.txtLevel.Value);
            stage.Battle.UpgradeTowerEvent(door.GetObjectID());
            stage.Menus.OnUpdate();
            stage.Run();
        }
        Assert.Equal((false, MainProcessUIType.Remove), (menu.IsShowed, stage.Menus.GetActiveUI()));
        Assert.False(((RemoveUI)stage.Menus.mainUIDictionary[MainProcessUIType.Remove]).sellItem.Object.Active); // doors stay
    }

    [Theory]
    [InlineData(333, 166)]
    [InlineData(6_000_000_000, 3_000_000_000)]
    public void SellingPaysAPartOfEveryPrice(long price, long refund)
    {
        using var stage = new MenuStage(_ => Row(BenchRows.Pharmacy).costGold = price);
        Assert.Equal(refund, stage.Open<RemoveUI>(stage.Build(BenchRows.Pharmacy)).sellItem.btnSell.costGold);
    }

    [Fact]
    public void WhatALevelNeedsStandsOutUntilItIsThere()
    {
        using var stage = new MenuStage(_ => Row(BenchRows.Door).reqTowerId = BenchRows.BetterBed);
        var effects = new SceneObject("effects").Add<BattleEffectManager>(one => one.colorRequiredTower = new(1, 0, 0));
        var next = stage.Open<UpgradeUI>(stage.Door).nextTowerItem;
        Assert.Equal((true, effects.colorRequiredTower, true), (next.txtRequired.Object.Active, next.txtRequired.color, next.btnUpgrade.dimd.Active));
        stage.Press(next.btnUpgrade);
        Assert.Equal(BenchRows.ClosedDoor, stage.Door.templateID);
        stage.Battle.UpgradeTowerEvent(stage.Side.linkedBedObject!.GetObjectID());
        next = stage.Open<UpgradeUI>(stage.Door).nextTowerItem;
        Assert.Equal((next.txtExplain.color, false), (next.txtRequired.color, next.btnUpgrade.dimd.Active));
    }

    [Theory]
    [InlineData("Attack 18, range 4.2.", "Attack 33, range 4.2.", "Attack <b><color=#FF0000>33</color></b>, range 4.2.")]
    [InlineData("공격력 18.", "공격력 18.", "공격력 18.")]
    [InlineData("Stops one.", "Stops one or two.", "Stops one or two.")]
    public void WhatGetsBetterIsColoured(string before, string after, string shown) =>
        Assert.Equal(shown, WordChanges.Colour(before, after, new(1, 0, 0)));

    /// They come after the first night. The second one costs more, and after it there is none.
    [Fact]
    public void AddOnsArePaidShownAndUsedUp()
    {
        using var stage = new MenuStage(_ =>
        {
            BenchRows.Fill<SpecialSkillDataManager, SpecialSkillJsonData, SpecialSkillData, int>(SpecialSkillDataManager.Instance,
                [new() { id = 1, trigger = SpecialSkillTrigger.DAMAGED, triggerTarget = SpecialSkillTriggerTarget.ADDON_EM_BELL, targetTowerCategory = TOWER_CATEGORY.DOOR, targetTowerId = -1, locNotice = "N/A" }]);
            TQRootV2.Instance.player.currentCampaign.Update(new() { maxCampaignId = 1 });
            for (int i = 0; i < 2; i++)
                TowerAddonDataManager.Instance.RegisterObject(new() { towerType = TOWER_CATEGORY.DOOR, addOnType = ADDON_TYPE.EM_BELL, fixCount = i, fixCostGold = 60 * (i + 1), specialSkillId = 1, showInMenu = true });
        });
        var menu = stage.Open<UpgradeUI>(stage.Door);
        var row = Assert.Single(menu.addonItemsParent.All<UpgradeUIAddonItems>());
        foreach (string price in new[] { "60", "120" })
        {
            Assert.Equal((price, false), (row.costButton.txtGold.Value, row.activatingObject.Active));
            stage.Press(row.costButton);
            stage.Menus.OnUpdate();
            Assert.True(row.activatingObject.Active && row.costButton.free.Active);
            stage.Press(row.costButton);
            Assert.Equal("ADDON_COMMENT01", stage.Said);
            stage.Battle.DeactiveAddon(stage.Door.GetObjectID(), 1);
            stage.Menus.OnUpdate();
        }
        Assert.False(row.Object.Active);
        stage.Open<UpgradeUI>(stage.Build(BenchRows.Turret));
        Assert.Empty(menu.addonItemsParent.All<UpgradeUIAddonItems>());
    }

    /// They make a broken door the next one.
    [Fact]
    public void NobodySellsHingesForADoorOfTheLastLevel()
    {
        using var stage = new MenuStage(_ =>
        {
            BenchRows.Fill<SpecialSkillDataManager, SpecialSkillJsonData, SpecialSkillData, int>(SpecialSkillDataManager.Instance,
                [new() { id = 2, trigger = SpecialSkillTrigger.BREAK_OBJECT, triggerTarget = SpecialSkillTriggerTarget.ADDON_REVIVE, targetTowerCategory = TOWER_CATEGORY.DOOR, targetTowerId = -1, locNotice = "N/A" }]);
            TQRootV2.Instance.player.currentCampaign.Update(new() { maxCampaignId = 1 });
            TowerAddonDataManager.Instance.RegisterObject(new() { towerType = TOWER_CATEGORY.DOOR, addOnType = ADDON_TYPE.REVIVE, fixCostGold = 200, specialSkillId = 2, showInMenu = true });
        });
        Assert.Single(stage.Open<UpgradeUI>(stage.Door).addonItemsParent.All<UpgradeUIAddonItems>());
        while (stage.Door.towerTemplate.nextTowerId != -1) stage.Door.Upgrade();
        Assert.Empty(stage.Open<RemoveUI>(stage.Door).addonItemsParent.All<UpgradeUIAddonItems>());
    }
}
