/// Draws what it gives from the box of its card.
[Answers(SpecialTowerType.CommandTower)]
public sealed class CommandAnswer : TowerAnswer
{
    public override void Begin()
    {
        if (Tower.Card?.GetBuffBoxData()?.buffBoxItemIds is { Length: > 0 } items) Tower.TakeBuffBoxItem(items[Tower.Chance.GetRandom(0, items.Length)]);
    }
}

/// Strengthens what stands around it. Of new towers it hears by another way: a protector may keep it from them.
[Answers(SpecialTowerType.AroundBuffTower)]
public sealed class AroundAnswer : TowerAnswer
{
    readonly List<GameMapNode> covered = [];

    public override void Begin()
    {
        var (map, own) = (Battle.battleMap!, Tower.Tower);
        foreach (int index in map.GetRadiusTiles(own.Location, Tower.WholeValue + 1))
        {
            var node = map.GetMapNode<GameMapNode>(index)!;
            // Its own tile is not its own yet.
            if ((node.coordinate == own.Location ? own : Battle.FindObject(node.tileOwner) as TowerObject) is { } standing) Strengthen(standing);
            if (node.originNodeState != 0 && !Battle.blockedTiles.Contains(node)) covered.Add(node);
        }
        Battle.SetGlobalBuffTileSet(covered);
    }

    public override void End()
    {
        if (covered.Count > 0) Battle.RemoveGlobalBuffTileSet(covered);
        covered.Clear();
    }

    public override void TowerBuilt(TowerObject built) =>
        Side.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.BUILD_AROUND, Side, Tower.Tower, Tower.WholeValue, true, built);

    void Strengthen(TowerObject standing)
    {
        foreach (var skill in Tower.Card?.GetSpecialSkillDatas() ?? [])
        {
            if (skill.triggerTarget != SpecialSkillTriggerTarget.BUFF_AROUND) continue;
            if ((standing.towerTemplate.towerType & ~BuffDataManager.Instance.FindObject(skill.triggerValue).buffTarget) != 0) continue;
            Battle.AddBuffByBuffTowerToTargetTower(skill.triggerValue, Id, standing.GetObjectID(), SpecialTowerType.AroundBuffTower);
            BattleEffectManager.Instance?.ShowEffect(GameEffectType.TOWER_ATK_BUFF, standing.Object.WorldPosition)?.SetLinkObject(Battle, Id, standing.GetObjectID());
        }
    }
}
