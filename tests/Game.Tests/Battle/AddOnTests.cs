/*
 * Takes a door through fitting an add-on, being hit and what the add-on then does. Begin prepares
 * the rows and hands the main player a ward with its door, Fix activates an add-on, and Hit sends
 * damage from a monster. Battle changes are given time by a short Run after each step, so
 * assertions come only after it. The caller of Begin owns the bench and disposes it.
 */
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Game.Tests;

/// What a door can be given, from the price to its use.
public class AddOnTests
{
    static SpecialSkillData Skill(int id, SpecialSkillTrigger when, SpecialSkillTriggerTarget what) => new()
    {
        id = id, trigger = when, triggerTarget = what, targetTowerCategory = TOWER_CATEGORY.DOOR, targetTowerId = -1, castProbability = 0.3f, effectValue = 5, locNotice = "N/A"
    };

    static (BattleBench Bench, TowerObject Door) Begin(ADDON_TYPE type, int fixes)
    {
        // The bench comes first, because its constructor empties the add-on table that is filled
        // below.
        var bench = new BattleBench();
        BenchRows.Fill<SpecialSkillDataManager, TQ.DataAsset.RawData.SpecialSkillJsonData, SpecialSkillData, int>(SpecialSkillDataManager.Instance,
            [Skill(1, SpecialSkillTrigger.DAMAGED, SpecialSkillTriggerTarget.ADDON_EM_BELL), Skill(2, SpecialSkillTrigger.BREAK_OBJECT, SpecialSkillTriggerTarget.ADDON_REVIVE)]);
        // fixCount runs from 0 to fixes - 1, one row for each time a test calls Fix. The skill id
        // is the number of the add-on type, so the ids of the skill rows above have to agree with
        // it.
        for (int fix = 0; fix < fixes; fix++)
            TowerAddonDataManager.Instance.RegisterObject(new() { towerType = TOWER_CATEGORY.DOOR, addOnType = type, fixCount = fix, specialSkillId = (int)type });
        bench.Start();
        bench.Run(0.1);
        var battle = bench.Battle;
        // Tile (1, 6) is the bed of the left ward, with rows counted from the bottom of the map.
        // Taking the bed also links the ward's door to player 1.
        battle.SwapBedEvent(battle.battleMap!.GetMapNode<GameMapNode>(new MapNodeCoordinate(1, 6))!.tileOwner, 1);
        bench.Run(0.1);
        return (bench, Assert.Single(battle.MainPlayer!.linkedDoorObject));
    }

    static void Fix(BattleBench bench, TowerObject door, ADDON_TYPE type)
    {
        bench.Battle.ActiveAddon(door.GetObjectID(), type);
        bench.Run(0.1);
        Assert.Equal(type, Assert.Single(door.addonSystem!.GetAllActivatedTypesForIcons()).addOnType);
    }

    static void Hit(BattleBench bench, TowerObject door, long damage)
    {
        // A monster made by an earlier hit is used again; a new one appears in the corridor below
        // the spawner.
        var monster = bench.Battle.Enemy!.GetFirstUnit() ?? bench.Battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(7, 1));
        bench.Battle.DamageEvent(new(monster.GetObjectID(), door.GetObjectID(), bench.Enemy, damage, 1, 0, 0, false, false), 0, DamageOption.None, true);
        bench.Run(0.2);
    }

    /// It is used up each time, and a door of the last level has nothing to become.
    [Fact]
    public void HingesBringABrokenDoorBack()
    {
        var (bench, door) = Begin(ADDON_TYPE.REVIVE, fixes: 2);
        using var _ = bench;
        int first = door.templateID;
        Fix(bench, door, ADDON_TYPE.REVIVE);
        // No door row has more than 1000 health, so 5000 breaks any of them in one blow.
        Hit(bench, door, 5000);
        // The broken door returns as the next row with full health, and the add-on has to be
        // activated anew.
        Assert.Equal((TowerDataManager.Instance.FindObject(first).nextTowerId, door.MaxHP, ADDON_STATE.DEACTIVATE), (door.templateID, door.NowHP, door.addonSystem!.IsActivatedAddon(ADDON_TYPE.REVIVE)));
        while (door.towerTemplate.nextTowerId != -1) door.Upgrade();
        // At the last row nextTowerId is -1, so the same blow is final even with the add-on
        // active.
        Fix(bench, door, ADDON_TYPE.REVIVE);
        Hit(bench, door, 5000);
        Assert.False(door.IsAlive());
    }

    [Fact]
    public void ABellProtectsADoorThatIsNearlyThrough()
    {
        var (bench, door) = Begin(ADDON_TYPE.EM_BELL, fixes: 1);
        using var _ = bench;
        Fix(bench, door, ADDON_TYPE.EM_BELL);
        // The door is still far above 30 % of its health, so this hit must not set off the bell.
        Hit(bench, door, 1);
        Assert.Equal(ADDON_STATE.ACTIVATE, door.addonSystem!.IsActivatedAddon(ADDON_TYPE.EM_BELL));
        // One point below the 0.3 of the skill row: a door of 600 is set to 179.
        door.SetNowHP((long)(door.MaxHP * 0.3f) - 1);
        long left = door.NowHP;
        Hit(bench, door, 1);
        Hit(bench, door, 5000);
        Assert.Equal(ADDON_STATE.FULL_ACTIVATED, door.addonSystem.IsActivatedAddon(ADDON_TYPE.EM_BELL));
        // The hit that sets off the bell may still cost its 1 point, but the 5000 after it must
        // cost nothing.
        Assert.InRange(door.NowHP, left - 1, left);
    }
}
