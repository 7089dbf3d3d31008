/// What the player orders, at the prices that the menus showed.
public sealed partial class BattleUIManager
{
    public void BuildEvent(int towerId, long costGold, long costEnergy, GameMapNode node)
    {
        var battle = linkedBattle!;
        if (!node.HasTileOwner)
        {
            var side = battle.GetMyPlayer()!;
            // A tower that was discounted to nothing is no gift of a card.
            bool isFree = costGold == 0 && costEnergy == 0 && side.cardSystem?.CanBuildFreeTower(towerId) == true;
            if (battle.OrderBuild(side, TowerDataManager.Instance.FindObject(towerId), node, costGold, costEnergy, isFree))
                SoundManager.Instance?.PlayUIEffect(UIEffectType.BUILD_TOWER);
        }
        Finish(node);
    }

    /// The template id is the one that the menu saw: when the tower is another one by now, nothing happens.
    public void UpgradeEvent(int towerObjectId, int towerId, long costGold, long costEnergy, GameMapNode node)
    {
        if (node.HasTileOwner)
        {
            if (FindTower(towerObjectId) is not { } tower || tower.templateID != towerId) return;
            if (linkedBattle!.OrderUpgrade(linkedBattle.GetMyPlayer()!, tower, costGold, costEnergy)) SoundManager.Instance?.PlayUIEffect(UIEffectType.UPGRADE_TOWER);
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
            if (linkedBattle!.OrderFreeUpgrade(tower)) SoundManager.Instance?.PlayUIEffect(UIEffectType.UPGRADE_TOWER);
        }
        Finish(node);
    }

    public void RemoveEvent(int towerObjectId, long gold, long energy, GameMapNode node)
    {
        if (FindTower(towerObjectId) is not { } tower) return;
        if (linkedBattle!.OrderSell(tower, gold, energy)) SoundManager.Instance?.PlayUIEffect(UIEffectType.REMOVE_TOWER);
        Finish(node);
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
        if (!node.HasTileOwner)
        {
            if (!linkedBattle!.IsDoorway(node)) return MainProcessUIType.Build;
            ShowToastMessage(ToastMessageType.WARNING_RED, "DOORWAY".GetML());
            return MainProcessUIType.None;
        }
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
}
