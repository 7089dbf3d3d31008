using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// What orders change: owners, rooms, add-ons, buffs and shots.
public class CommandTests
{
    static TowerObject At(Battle battle, int x, int y) => (TowerObject)battle.FindObject(battle.battleMap!.GetMapNode<GameMapNode>(new MapNodeCoordinate(x, y))!.tileOwner)!;

    /// Of the two wards: the bed in a corner, and the door in the wall.
    static readonly MapNodeCoordinate ownBed = new(1, 6), otherBed = new(5, 6);

    [Fact]
    public void WhoLiesDownOwnsTheRoom()
    {
        using var bench = new BattleBench();
        bench.Start();
        bench.Run(0.1);
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        var (bed, door) = (At(battle, 1, 6), At(battle, 1, 3));
        int id = bed.GetObjectID();
        battle.SwapBedEvent(id, 1);
        bench.Run(0.1);
        Assert.Equal((1, 1, BenchRows.Bed, id), (bed.ownedPlayerID, door.ownedPlayerID, bed.templateID, bed.GetObjectID()));
        Assert.Same(bed, side.linkedBedObject);
        Assert.Equal([door], side.linkedDoorObject);
        Assert.Equal((10, ownBed, false), (side.OwnedTiles!.Count, side.mainPlayerObject!.Location, side.mainPlayerObject.Object.Active));
        Assert.Equal([otherBed], battle.Neutral!.bedTowerNodes.Select(node => node.coordinate));
        Assert.Equal((ToastMessageType.INFO, "BATTLE_NOTI_HIDE_ME".GetML()), Assert.Single(bench.UI.Toasts));
        long gold = side.playerGold;
        bench.Run(3);
        Assert.InRange(side.playerGold - gold, 1, 4);
    }

    /// Of two who want the same bed the second stays up.
    [Fact]
    public void ATakenBedStaysWithWhoCameFirst()
    {
        using var bench = new BattleBench();
        bench.Night.allyAITypes = [0];
        bench.Start(1, BenchRows.Patient);
        bench.Run(0.1);
        var battle = bench.Battle;
        var bed = At(battle, 1, 6);
        battle.SwapBedEvent(bed.GetObjectID(), 2);
        battle.SwapBedEvent(bed.GetObjectID(), 1);
        bench.Run(0.1);
        Assert.Equal(2, bed.ownedPlayerID);
        Assert.Null(battle.MainPlayer!.linkedBedObject);
        Assert.True(battle.MainPlayer.mainPlayerObject!.Object.Active);
    }

    /// Of the second ward.
    static (BattleBench Bench, TowerObject Turret, UnitObject Monster) Shooting()
    {
        var bench = new BattleBench();
        bench.Start();
        return (bench, bench.Battle.MakeTowerObject(1, BenchRows.Turret, new(6, 5), false), bench.Battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(6, 2)));
    }

    static BulletData Shot(TowerObject from, BattleObject at, SkillCardLevelData? card) => new()
    {
        damageSet = new(from.GetObjectID(), at.GetObjectID(), 1, 40, 1, 0, 0.5f, false, false), cardData = card, fireLocation = from.Object.WorldPosition
    };

    [Fact]
    public void AShotThatArrivesHitsOrHeals()
    {
        var (bench, turret, monster) = Shooting();
        using var _ = bench;
        var battle = bench.Battle;
        var others = new[] { 1, 2, 3 }.Select(_ => battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(6, 2))).ToArray();
        var splash = new SkillCardLevelData { moduleEffectType = ModuleEffectType.SPLASH, moduleEffectValue = 0.5f, moduleEffectTargetNum = 2 };
        Assert.Equal([160], Hit(null));
        Assert.Equal([120, 180, 180, 200], Hit(splash));
        battle.AddAbnormalState(AbnormalState.Hacked, -1, turret.GetObjectID(), 10, false, 0, true);
        Assert.Equal([140], Hit(null));

        long[] Hit(SkillCardLevelData? card)
        {
            battle.HitBulletEvent(Shot(turret, monster, card), 1, false);
            for (int update = 0; update < 2; update++) battle.BattleEventManager.OnUpdate(0);
            return card == null ? [monster.NowHP] : [monster.NowHP, .. others.Select(one => one.NowHP)];
        }
    }

    /// The price is paid only for what is really there.
    [Theory]
    [InlineData(true, 10, 90, ADDON_STATE.ACTIVATE)]
    [InlineData(false, 10, 100, ADDON_STATE.NONE)]
    [InlineData(true, 1000, 100, ADDON_STATE.DEACTIVATE)]
    public void AddOnsCostOnlyWhenTheyAreFixed(bool hasSkill, int price, long left, ADDON_STATE state)
    {
        using var bench = new BattleBench();
        var skill = new SpecialSkillData { id = 7, trigger = SpecialSkillTrigger.DAMAGED, triggerTarget = SpecialSkillTriggerTarget.ADDON_EM_BELL, effectValue = 5 };
        BenchRows.Fill<SpecialSkillDataManager, TQ.DataAsset.RawData.SpecialSkillJsonData, SpecialSkillData, int>(SpecialSkillDataManager.Instance, hasSkill ? [skill] : []);
        TowerAddonDataManager.Instance.RegisterObject(new() { towerType = TOWER_CATEGORY.BARRICATE, addOnType = ADDON_TYPE.EM_BELL, fixCostGold = price, specialSkillId = 7 });
        bench.Start();
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        var wall = battle.MakeTowerObject(1, BenchRows.Barricade, new(1, 4), false);
        foreach (int _ in new[] { 1, 2 })
        {
            battle.ActiveAddon(wall.GetObjectID(), ADDON_TYPE.EM_BELL);
            battle.BattleEventManager.OnUpdate(0);
        }
        Assert.Equal((left, state), (side.playerGold, wall.addonSystem!.IsActivatedAddon(ADDON_TYPE.EM_BELL)));
    }

    /// A row that may not stand beside itself counts once, and goes with whoever gave it.
    [Fact]
    public void TowersGiveBuffsOnce()
    {
        using var bench = new BattleBench();
        bench.Start();
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        var turret = battle.MakeTowerObject(1, BenchRows.Turret, new(1, 4), false);
        long Attack() => side.towerManager.towerBuffHolder.AdjustBuff_Long(turret.towerTemplate, BuffType.ATK, 10, turret.GetObjectID());
        battle.AddBuffEvent(BenchRows.Stronger, 5, 1);
        battle.AddBuffByBuffTower(BenchRows.Stronger, 6, 1, SpecialTowerType.None);
        Assert.Equal(15, Attack());
        battle.AddBuffByBuffTowerToTargetTower(BenchRows.Stronger, 7, turret.GetObjectID(), SpecialTowerType.None);
        Assert.Equal(20, Attack());
        side.towerManager.towerBuffHolder.RemoveBuff(5);
        Assert.Equal(15, Attack());
    }
}
