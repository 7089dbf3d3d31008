/// What single kinds do.
public abstract partial class ReactingTowerAI
{
    /// <summary>
    /// The share is of full health, not of what is left, and the cast drops the fraction: 0.05 of
    /// 1,050 gives 52.
    /// </summary>
    long PartOf(UnitObject enemy) => (long)(EffectValue * enemy.MaxHP);

    int Mirrors() => Owner.towerManager.GetSameCategoryTowers(towerObject.towerTemplate.towerType, towerObject.templateID).Count;

    void OpenBuffBox()
    {
        // Without a card, box data or items nothing happens. The length is the upper bound of the
        // draw, so GetRandom has to exclude it.
        if (Card?.GetBuffBoxData()?.buffBoxItemIds is { Length: > 0 } items) TakeBuffBoxItem(items[Chance.GetRandom(0, items.Length)]);
    }

    /// A sample gives way to the real one.
    void RetireSample()
    {
        var all = Owner.towerManager.specialTowerDic[SpecialTowerType.Sterilizer];
        // A lone sample stays at work; it gives way once a second sterilizer is listed.
        if (all.Count < 2 || all.Find(one => one.isSampleTower) is not { } sample) return;
        battle.Enemy!.unitManager.unitBuffHolder.RemoveBuff(sample.GetObjectID());
        sample.towerAI?.ClearDictionary();
    }

    void BuffAround()
    {
        var map = battle.battleMap!;
        // An effect value of 2.7 becomes 2 and asks for a radius of 3.
        foreach (int index in map.GetRadiusTiles(towerObject.Location, WholeValue + 1))
        {
            var node = map.GetMapNode<GameMapNode>(index)!;
            // Its own tile is not its own yet.
            if ((node.coordinate == towerObject.Location ? towerObject : battle.FindObject(node.tileOwner) as TowerObject) is { } standing) BuffTower(standing);
            if (node.originNodeState != 0 && !battle.blockedTiles.Contains(node)) buffRangeNodes.Add(node);
        }
        battle.SetGlobalBuffTileSet(buffRangeNodes);
    }

    void BuffTower(TowerObject standing)
    {
        foreach (var skill in Card?.GetSpecialSkillDatas() ?? [])
        {
            if (skill.triggerTarget != SpecialSkillTriggerTarget.BUFF_AROUND) continue;
            // Every bit of the tower's type must be in the buff's target mask: type 2 passes mask
            // 6, type 8 does not.
            if ((standing.towerTemplate.towerType & ~BuffDataManager.Instance.FindObject(skill.triggerValue).buffTarget) != 0) continue;
            battle.AddBuffByBuffTowerToTargetTower(skill.triggerValue, Id, standing.GetObjectID(), spTowerType);
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.TOWER_ATK_BUFF, standing.Object.WorldPosition)?.SetLinkObject(battle, Id, standing.GetObjectID());
        }
    }

    /// Once, until the monster has healed.
    bool Execute(UnitObject enemy)
    {
        int id = enemy.GetObjectID();
        // With a rate of 0.2, a monster at 0.15 is hurt and marked, at 0.1 it is left alone, at
        // 0.25 the mark is lifted, and at 0.18 it is hurt again.
        if (enemy.HPRate > EffectRate) useSkillDic[id] = false;
        else if (!useSkillDic.GetValueOrDefault(id))
        {
            // Marked before the blow, so that a hit reported back from Hurt finds the mark set.
            useSkillDic[id] = true;
            Hurt(enemy, PartOf(enemy), IsInRoom ? DamageOption.IgnoreKillCount : DamageOption.None);
            return true;
        }
        return false;
    }

    void Enchant(UnitObject enemy, TowerObject attackTower)
    {
        // In a room the master client alone draws, for a tower of any type; elsewhere the shot
        // must come from an attack tower.
        if (IsInRoom ? !IBattleRoom.Instance.isMasterClient : attackTower.towerTemplate.towerType != TOWER_CATEGORY.ATTACK) return;
        if (Card is { moduleSpTypeValue: not 0 } card && Chance.GetRandomPercentage() < card.moduleEffectProb)
            battle.AddBuffToUnit(card.moduleSpTypeValue, attackTower.GetObjectID(), enemy.GetObjectID(), BuffType.MAX, 0, false);
    }

    void EarnGold(TowerObject attackTower)
    {
        long gold = PerShot(attackTower, BuffType.ATKGOLD);
        Owner.UpdateGold(gold);
        // The gold is credited whichever side this is; text and record follow for the player's own
        // side.
        if (Owner != battle.GetMyPlayer()) return;
        ShowEarned(GameEffectType.EARN_GOLD, attackTower, gold);
        if (IsInRoom) return;
        BaseBattleHandler.Instance?.UpdateProperty();
        var record = battle.MainPlayer!.campaignRecord;
        record.earnAtmMaxGold = (int)Math.Min(Math.Max(record.earnAtmMaxGold, gold), int.MaxValue);
    }

    void EarnEnergy(TowerObject attackTower)
    {
        long energy = PerShot(attackTower, BuffType.ATKENERGY);
        Owner.UpdateEnergy(energy);
        if (Owner != battle.GetMyPlayer()) return;
        // The delay keeps this text from starting together with the gold text, which has none.
        ShowEarned(GameEffectType.EARN_TABLET, attackTower, energy, delay: 0.2f);
        if (!IsInRoom) BaseBattleHandler.Instance?.UpdateProperty();
    }

    /// <summary>
    /// Halves round to the even number: 1.5 at level 3 makes 4.5, which unbuffed becomes 4.
    /// </summary>
    long PerShot(TowerObject attackTower, BuffType type) =>
        (long)MathF.Round(Buffs.AdjustBuff(towerObject.towerTemplate, type, EffectValue * attackTower.towerTemplate.level, -1));
}
