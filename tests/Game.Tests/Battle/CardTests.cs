using ZP.Game.Battle.Logic;

namespace Game.Tests;

/// What cards bring into a battle, and what moments of it fire.
public class CardTests
{
    const int Card = 5;

    static int ids;

    static SpecialSkillData Skill(SpecialSkillTriggerTarget what, int value = 0, float effect = 0, float chance = 1, int tower = -1, SpecialSkillTrigger when = SpecialSkillTrigger.BUILD) => new()
    {
        id = ++ids, targetTowerCategory = TOWER_CATEGORY.ALL, targetTowerId = tower, castProbability = chance, effectValue = effect,
        trigger = when, triggerTarget = what, triggerValue = value, locNotice = "N/A"
    };

    /// The player holds one card with these skills.
    static BattleBench Holding(params SpecialSkillData[] skills) => Holding(new SkillCardLevelData(), skills);

    static BattleBench Holding(SkillCardLevelData card, params SpecialSkillData[] skills)
    {
        var bench = new BattleBench();
        BenchRows.Fill<SpecialSkillDataManager, TQ.DataAsset.RawData.SpecialSkillJsonData, SpecialSkillData, int>(SpecialSkillDataManager.Instance, skills);
        var steps = SkillCardLevelDataManager.Instance.Initialization([]);
        while (steps.MoveNext()) { }
        (card.id, card.level, card.activeSkillId, card.specialBuffIds) = (Card, 1, "N/A", [.. skills.Select(skill => skill.id)]);
        SkillCardLevelDataManager.Instance.RegisterObject(card);
        bench.Start();
        bench.Battle.MainPlayer!.cardSystem!.InsertCard(bench.Battle.MainPlayer, Card, 1);
        return bench;
    }

    static void Fire(BattleBench bench, BattleObject? at, BattleObject? on, bool isMaster = true) =>
        bench.Battle.MainPlayer!.cardSystem!.TriggeredSkillActive(SpecialSkillTrigger.BUILD, bench.Battle.MainPlayer, at, 0, isMaster, on);

    [Fact]
    public void ACardBringsItsTowersItsGoldAndMoreRoom()
    {
        using var bench = Holding(new SkillCardLevelData { startGoldAmount = 7, startEnergyAmount = 3, freeTowerId = BenchRows.Turret, invisibleTowerId = 77, freeUpgradeCateogry = TOWER_CATEGORY.DOOR },
            new SpecialSkillData { id = 900, expandBuildCount = 2, targetTowerCategory = TOWER_CATEGORY.ATTACK, targetTowerId = BenchRows.Turret });
        var (side, cards) = (bench.Battle.MainPlayer!, bench.Battle.MainPlayer!.cardSystem!);
        Assert.Equal((107, 13), (side.playerGold, side.playerEnergy));
        cards.InsertCard(side, Card, 1);
        Assert.Equal((5, 1), (side.GetMaxBuildCount(TOWER_CATEGORY.ATTACK, BenchRows.Turret, 1), side.GetMaxBuildCount(TOWER_CATEGORY.ATTACK, BenchRows.Barricade, 1)));
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => cards.BuildFreeTower(BenchRows.Turret)));
        Assert.Empty(cards.invisibleTowerList);
        Assert.True(cards.UpgradeTowerFree(TOWER_CATEGORY.DOOR) && cards.HasSkill(Card));
    }

    /// Strangers publish them: whatever is wrong with one card leaves the others alone.
    [Fact]
    public void AMemberOfARoomBringsThoseOfHisCardsThatExist()
    {
        using var bench = Holding(new SkillCardLevelData { startGoldAmount = 7 });
        Assert.Equal((14, 0), new SkillCardSystem($"{Card}|x|{Card}|{Card}|99|{Card}", "1|1||2|1|1|1", -1, 1).GetStartResources());
        Assert.Equal((0, 0), new SkillCardSystem("", "", -1, 1).GetStartResources());
    }

    /// Two dreams of the same card are one card of the second level. The third does not fit.
    [Fact]
    public void DreamsOfOneCardMakeItStronger()
    {
        using var bench = Holding(new SkillCardLevelData());
        SkillCardLevelDataManager.Instance.RegisterObject(new() { id = Card, level = 2, activeSkillId = "N/A", startGoldAmount = 9 });
        BenchRows.Fill<OrbDataManager, TQ.DataAsset.RawData.OrbJsonData, OrbData, int>(OrbDataManager.Instance,
            [new() { id = 1, orbCost = 2, skillCardId = Card, buffIds = [BenchRows.Stronger] }]);
        BenchRows.Fill<OrbGroupDataManager, TQ.DataAsset.RawData.OrbGroupJsonData, OrbGroupData, int>(OrbGroupDataManager.Instance, [new() { id = 1, orbSkillIds = [1], prefabName = "Orb" }]);
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        side.MaxOrbCosts = 5;
        for (int x = 3; x <= 5; x++) battle.MakeOrbObject(1, 0, OrbType.Fixed, new(x, 1));
        foreach (var orb in battle.orbManager.battleObjects.Values) side.AddObtainOrb(orb);
        side.OverrideResources(0, 0);
        side.SetOrbEffects();
        Assert.Equal((2, 4, 9), (side.obtainedOrbs.Count, side.ObtainOrbCosts, side.playerGold));
        Assert.Equal(15, side.towerManager.towerBuffHolder.AdjustBuff_Long(TowerDataManager.Instance.FindObject(BenchRows.Turret), BuffType.ATK, 10, -1));
    }

    /// Only the kind of tower that a skill names fires it, and what one machine decides does not happen on the others.
    [Fact]
    public void SkillsLookAtWhereItHappened()
    {
        using var bench = Holding(Skill(SpecialSkillTriggerTarget.GOLD, 5), Skill(SpecialSkillTriggerTarget.GOLD, 100, tower: 1500),
            Skill(SpecialSkillTriggerTarget.PAY_BACK, 2), Skill(SpecialSkillTriggerTarget.DAMAGE_ALL, effect: 0.5f), Skill(SpecialSkillTriggerTarget.ENERGY, 1));
        var (battle, side) = (bench.Battle, bench.Battle.MainPlayer!);
        var turret = battle.MakeTowerObject(1, BenchRows.Turret, new(1, 4), false);
        var monster = battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 2));
        side.OverrideResources(0, 0);
        Fire(bench, turret, turret, isMaster: false);
        Assert.Equal((45, 0, monster.MaxHP), (side.playerGold, side.playerEnergy, monster.NowHP));
        Fire(bench, turret, turret);
        bench.Run(0.1);
        Assert.Equal((90, 1, monster.MaxHP / 2), (side.playerGold, side.playerEnergy, monster.NowHP));
        Fire(bench, null, null);
        Assert.Equal((90, 1), (side.playerGold, side.playerEnergy));
    }

    /// A share of the health, which at 1 nobody survives; and one that calls for itself ends where it changes nothing.
    [Theory]
    [InlineData(0.25f, AbnormalState.None, 150)]
    [InlineData(1, AbnormalState.None, 0)]
    [InlineData(0.25f, AbnormalState.Protect, 200)]
    public void AStrikeTakesAShareOfTheHealth(float share, AbnormalState state, long left)
    {
        using var bench = Holding(Skill(SpecialSkillTriggerTarget.DAMAGE_HPRATE, effect: share), Skill(SpecialSkillTriggerTarget.DAMAGE_HPRATE, when: SpecialSkillTrigger.ATTACK_FINISHED));
        var turret = bench.Battle.MakeTowerObject(1, BenchRows.Turret, new(1, 4), false);
        var monster = bench.Battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 2));
        if (state != AbnormalState.None) monster.AddAbnormalState(new(state, 0, 100, false));
        Fire(bench, turret, monster);
        Assert.Equal(left, monster.NowHP);
    }

    /// It reaches only monsters, and only from the tower that it names.
    [Fact]
    public void ADebuffFollowsItsTarget()
    {
        using var bench = Holding(Skill(SpecialSkillTriggerTarget.DEBUFF, 9, chance: -1, tower: BenchRows.Turret));
        BuffDataManager.Instance.RegisterObject(new() { id = 9, buffType = BuffAdjustType.PERCENT, buffTarget = TOWER_CATEGORY.ALL, isDebuff = true, buffAtk = 1 });
        var battle = bench.Battle;
        var (first, second) = (battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(2, 2)), battle.MakeUnitObject(bench.Enemy, BenchRows.Monster, new(3, 2)));
        Fire(bench, battle.MakeTowerObject(1, BenchRows.Barricade, new(2, 4), false), first);
        Fire(bench, battle.MakeTowerObject(1, BenchRows.Turret, new(1, 4), false), first);
        var buffs = battle.Enemy!.unitManager.unitBuffHolder;
        Assert.Equal((5, 10), (buffs.AdjustBuff_Long(first.GetObjectID(), BuffType.ATK, 10, true), buffs.AdjustBuff_Long(second.GetObjectID(), BuffType.ATK, 10, true)));
    }
}
