/// The player's own side.
public sealed class ActivePlayer : BattlePlayer
{
    /// What the server learns about the battle.
    public TQServerApiGame.CampaignRecord campaignRecord { get; }

    public ActivePlayer(Battle battle, int playerId, int unitId, int unitLevel, long startGold, long startEnergy)
        : base(battle, playerId, unitId, unitLevel, startGold, startEnergy)
    {
        var account = IBattleAccount.Current;
        playerSkillHolder = new(this);
        cardSystem = new(account.DeckCards, unitId, unitLevel);
        cardSystem.AdjustBuff(this);
        playerSkillHolder.SetPlayerSkill(cardSystem.GetActiveSkillDatas());
        var (gold, energy) = cardSystem.GetStartResources();
        PassiveBuffMaker.AdjustStats(this, account);
        campaignRecord = battle is MissionBattle ? new TQServerApiGame.ChallengeRecord() : new();
        var constants = TQRootV2.Instance.constManager;
        long startsWith = constants.GetLong("CAMPAIGN_START_GOLD", 0), energyToo = constants.GetLong("CAMPAIGN_START_ENERGY", 0);
        (campaignRecord.startGold, campaignRecord.startEnergy) = ((int)startsWith, (int)energyToo);
        UpdateGold(gold + startsWith);
        UpdateEnergy(energy + energyToo);
    }

    /// Where a tower goes that was not bought.
    public GameMapNode? GetFreeTowerBuildCoordinate(int towerId, RandomGenerator? generator)
    {
        if (TowerDataManager.Instance.FindObject(towerId).towerType == TOWER_CATEGORY.ATTACK) return GetRandomEmptyTile(generator);
        return mainPlayerObject is { } character && character.IsAlive() ? GetNearestEmptyNode(character.Location) : null;
    }

    /// One of its room, or the empty one next to it.
    public GameMapNode? GetRandomEmptyTile(RandomGenerator? generator)
    {
        if (OwnedTiles is not { Count: > 0 } tiles) return null;
        int drawn = generator?.GetRandom(0, tiles.Count) ?? 0;
        foreach (var node in tiles.Values)
            if (drawn-- == 0) return node.HasTileOwner ? GetNearestEmptyNode(node.coordinate) : node;
        return null;
    }
}
