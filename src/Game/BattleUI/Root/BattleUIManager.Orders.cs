/// What the player orders. The menus worked out the prices; alone the player pays here, in a room its handler takes over.
public sealed partial class BattleUIManager
{
    static IBattleRoom Room => IBattleRoom.Instance;

    public void BuildEvent(int towerId, long costGold, long costEnergy, GameMapNode node)
    {
        var battle = linkedBattle!;
        if (!node.HasTileOwner)
        {
            var side = battle.GetMyPlayer()!;
            // A tower that was discounted to nothing is no gift of a card.
            bool isFree = costGold == 0 && costEnergy == 0 && side.cardSystem?.CanBuildFreeTower(towerId) == true;
            if (Room.IsInRoom) Room.BuildRPCEventCall(battle.MainPlayerID, towerId, costGold, costEnergy, node.coordinate, isFree);
            else
            {
                Pay(side, costGold, costEnergy);
                battle.MakeTowerEvent(battle.MainPlayerID, towerId, node.coordinate, isFree);
                battle.OnBuildTower(TowerDataManager.Instance.FindObject(towerId));
            }
            SoundManager.Instance?.PlayUIEffect(UIEffectType.BUILD_TOWER);
        }
        Finish(node);
    }

    /// The template id is the one that the menu saw: when the tower is another one by now, nothing happens.
    public void UpgradeEvent(int towerObjectId, int towerId, long costGold, long costEnergy, GameMapNode node)
    {
        var battle = linkedBattle!;
        if (node.HasTileOwner)
        {
            if (FindTower(towerObjectId) is not { } tower || tower.templateID != towerId) return;
            if (Room.IsInRoom) Room.UpgradeRPCEventCall(battle.MainPlayerID, towerObjectId, towerId, costGold, costEnergy, false);
            else
            {
                Pay(battle.GetMyPlayer()!, costGold, costEnergy);
                battle.UpgradeTowerEvent(towerObjectId);
                battle.OnUpgradeTower(tower.towerTemplate);
            }
            SoundManager.Instance?.PlayUIEffect(UIEffectType.UPGRADE_TOWER);
        }
        Finish(node);
    }

    /// A card pays for it.
    public void UpgradeFreeEvent(int towerObjectId, GameMapNode node)
    {
        if (node.HasTileOwner)
        {
            if (FindTower(towerObjectId) is not { } tower) return;
            Deselect(node);
            if (Room.IsInRoom) Room.UpgradeRPCEventCall(linkedBattle!.MainPlayerID, towerObjectId, tower.templateID, 0, 0, true);
            else linkedBattle!.UpgradeTowerImmediatlyEvent(towerObjectId, tower.templateID, false);
            SoundManager.Instance?.PlayUIEffect(UIEffectType.UPGRADE_TOWER);
        }
        Finish(node);
    }

    public void RemoveEvent(int towerObjectId, long gold, long energy, GameMapNode node)
    {
        var battle = linkedBattle!;
        if (FindTower(towerObjectId) is not { } tower) return;
        if (Room.IsInRoom) Room.RefundRPCEventCall(battle.MainPlayerID, towerObjectId, gold, energy);
        else
        {
            var side = battle.GetPlayer(tower.ownedPlayerID)!;
            side.UpdateEnergy(energy);
            side.UpdateGold(gold);
            tower.isSold = true;
            battle.RemoveTowerEvent(towerObjectId, 0);
            battle.MainPlayer!.campaignRecord.removeTowerCount++;
            battle.OnSellTower(tower.towerTemplate);
        }
        Finish(node);
        SoundManager.Instance?.PlayUIEffect(UIEffectType.REMOVE_TOWER);
    }

    /// Takes the mark off a tile whose menu closes.
    public void Deselect(GameMapNode? node)
    {
        if (node != null) linkedBattle?.SetSelectedTile(node.coordinate, false);
    }

    /// Of the player's own side.
    public TowerObject? FindTower(int objectId) => linkedBattle?.GetMyPlayer()?.towerManager.battleObjects.GetValueOrDefault(objectId);

    public MainProcessUIType OpenUIType(GameMapNode? node)
    {
        if (node == null || pauseReasonLayer is { Active: true }) return MainProcessUIType.None;
        if (!node.HasTileOwner) return MainProcessUIType.Build;
        if (mainProcessUI.GetSelectedTower() is not { } tower || tower.ownedPlayerID != linkedBattle!.MainPlayerID && !tower.IsCommonTower)
            return MainProcessUIType.None;
        if (tower.towerTemplate.towerType == TOWER_CATEGORY.GENERATOR) return MainProcessUIType.Generator;
        return tower.towerTemplate.nextTowerId == -1 ? MainProcessUIType.Remove : MainProcessUIType.Upgrade;
    }

    void Finish(GameMapNode node)
    {
        Deselect(node);
        mainProcessUI.HideAll();
    }

    static void Pay(BattlePlayer side, long gold, long energy)
    {
        side.UpdateGold(-gold);
        side.UpdateEnergy(-energy);
    }
}
