/// Builds, upgrades and sales. Whoever asks sees the result at once; the master's answer makes it count, or takes it back.
public sealed partial class MultiPlayBattleHandler
{
    /// The one request that is on its way, and what it cost.
    bool towerRpcEventCall, prevIsFree;
    long prevUsedGold, prevUsedEnergy;

    /// Of a build its tile; of an upgrade none.
    MapNodeCoordinate? prevCoord;
    int prevObjectId = -1;

    static MultiBattlePlayer Own => Instance!.battle.GetMultiBattlePlayer(OwnId)!;

    public void BuildRPCEventCall(int playerId, int towerTemplateId, long costGold, long costEnergy, MapNodeCoordinate tile, bool isFree)
    {
        if (towerRpcEventCall || battle.GetPlayer(playerId) is not { } side) return;
        towerRpcEventCall = true;
        Pay(side, costGold, costEnergy);
        UpdateProperty();
        prevUsedGold = costGold;
        prevUsedEnergy = costEnergy;
        prevCoord = tile;
        prevIsFree = isFree;
        var tower = battle.MakeTower(playerId, side.GetNextPersonalObjectId(), towerTemplateId, tile, isFree);
        prevObjectId = tower.GetObjectID();
        AskToBuild(playerId, tower, costGold, costEnergy, tile, isFree);
    }

    public void UpgradeRPCEventCall(int playerId, int towerObjectId, int towerTemplateId, long costGold, long costEnergy, bool freeUpgrade)
    {
        if (towerRpcEventCall || battle.GetPlayer(playerId) is not { } side || battle.FindObject(towerObjectId) is not TowerObject { towerTemplate.nextTowerId: not -1 } tower) return;
        towerRpcEventCall = true;
        Pay(side, costGold, costEnergy);
        prevUsedGold = costGold;
        prevUsedEnergy = costEnergy;
        prevIsFree = freeUpgrade;
        prevObjectId = towerObjectId;
        UpdateOnlyProperty();
        tower.UpgradeDone(freeUpgrade);
        AskToUpgrade(playerId, towerObjectId, towerTemplateId, tower.templateID, freeUpgrade);
    }

    public void RefundRPCEventCall(int playerId, int towerObjectId, long costGold, long costEnergy) =>
        view.Call(Refund, RelayTarget.Master, playerId, towerObjectId, costGold, costEnergy);

    public void UpgradeFreeNow(int towerObjectId) => view.Call(UpgradeFree, RelayTarget.All, towerObjectId);

    public void UpgradesFreeNow(List<int> towerObjectIds)
    {
        if (towerObjectIds.Count > 0) view.Call(UpgradesFree, RelayTarget.All, string.Join('|', towerObjectIds));
    }

    /// To the new master, who may be this client.
    public void ReSendBuildRPC()
    {
        if (battle.FindObject(prevObjectId) is TowerObject tower && prevCoord is { } tile) AskToBuild(OwnId, tower, prevUsedGold, prevUsedEnergy, tile, prevIsFree);
    }

    public void ResendUpgrade()
    {
        if (battle.FindObject(prevObjectId) is TowerObject tower && TowerDataManager.Instance.GetPrevTowerData(tower.templateID) is { } before)
            AskToUpgrade(OwnId, prevObjectId, before.id, tower.templateID, prevIsFree);
    }

    [RelayCall(Player = 0)]
    void Build(int playerId, int objectNumber, int towerTemplateId, long costGold, long costEnergy, int x, int y, bool isFree)
    {
        if (!Relay.IsMaster || battle.battleMap?.GetMapNode<GameMapNode>(new MapNodeCoordinate(x, y)) is not { } node || battle.GetPlayer(playerId) is not { } side) return;
        if (node.HasTileOwner || !IsMasters && !MayBuild(side, towerTemplateId, node.coordinate, costGold, costEnergy, isFree)) view.Call(BuildFail, Relay.GetRelayPlayer(playerId), objectNumber, node.tileOwner);
        else view.Call(BuildSuccess, RelayTarget.All, playerId, objectNumber, towerTemplateId, costGold, costEnergy, x, y, isFree);
    }

    [RelayCall(FromMaster = true)]
    void BuildSuccess(int playerId, int objectNumber, int towerTemplateId, long costGold, long costEnergy, int x, int y, bool isFree)
    {
        var tile = new MapNodeCoordinate(x, y);
        if (battle.GetPlayer(playerId) is not { } side) return;
        if (playerId == OwnId) ResetTowerRpcCall();
        else
        {
            Pay(side, costGold, costEnergy);
            battle.MakeTower(playerId, objectNumber, towerTemplateId, tile, isFree);
        }
        if (battle.FindObject(battle.battleMap!.GetMapNode<GameMapNode>(tile)!.tileOwner) is not TowerObject tower) return;
        if (side.cardSystem?.invisibleTowerList.Contains(towerTemplateId) == true) return;
        if (isFree) side.cardSystem?.BuildFreeTower(towerTemplateId);
        side.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.BUILD, side, tower, towerTemplateId, Relay.IsMaster, tower);
        Record?.RecordBuild(playerId, TowerDataManager.Instance.FindObject(towerTemplateId));
        foreach (var member in battle.Members) member.WhenBuiltTower(tower);
    }

    [RelayCall(FromMaster = true)]
    void BuildFail(int objectNumber, int tileOwner)
    {
        int id = BattleObject.IdOf(OwnId, objectNumber);
        if (tileOwner != id && battle.FindObject(id) is TowerObject tower)
        {
            var place = tower.Location;
            battle.RemoveTowerObject(id);
            battle.battleMap!.GetMapNode<GameMapNode>(place)!.SetOwner(tileOwner);
            RollBackResource();
        }
        ResetTowerRpcCall();
        UpdateProperty();
    }

    [RelayCall(Player = 0)]
    void Upgrade(int playerId, int towerObjectId, int towerTemplateId, long nowGold, long nowEnergy, bool freeUpgrade)
    {
        if (!Relay.IsMaster || battle.GetPlayer(playerId) is not { } side) return;
        if (battle.FindObject(towerObjectId) is TowerObject tower && tower.templateID == towerTemplateId && tower.towerTemplate.nextTowerId is not -1 and var next
            && (IsMasters || MayUpgrade(side, tower, TowerDataManager.Instance.FindObject(next), nowGold, nowEnergy, freeUpgrade)))
            view.Call(UpgradeSuccess, RelayTarget.All, playerId, towerObjectId, next, nowGold, nowEnergy, freeUpgrade);
        else view.Call(UpgradeFail, Relay.GetRelayPlayer(playerId));
    }

    [RelayCall(FromMaster = true)]
    void UpgradeSuccess(int playerId, int towerObjectId, int towerTemplateId, long nowGold, long nowEnergy, bool freeUpgrade)
    {
        if (battle.GetPlayer(playerId) is not { } side) return;
        var tower = battle.FindObject(towerObjectId) as TowerObject;
        if (playerId == OwnId)
        {
            ResetTowerRpcCall();
            tower?.Renew(tower.MaxHP); // what was on its way to it had hit it before
        }
        else
        {
            side.OverrideResources(nowGold, nowEnergy);
            tower?.UpgradeDone(isForced: true); // here it may have fallen already
        }
        if (!TowerDataManager.Instance.ContainsObject(towerTemplateId)) return;
        var row = TowerDataManager.Instance.FindObject(towerTemplateId);
        Record?.RecordUpgrade(playerId, row);
        if (freeUpgrade) side.cardSystem?.UpgradeTowerFree(row.towerType);
        if (tower != null) side.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.UPGRADE, side, tower, 0, Relay.IsMaster, tower);
    }

    [RelayCall(FromMaster = true)]
    void UpgradeFail()
    {
        if (battle.FindObject(prevObjectId) is TowerObject tower)
        {
            tower.RollbackUpgrade(prevUsedGold, prevUsedEnergy);
            RollBackResource();
        }
        ResetTowerRpcCall();
        UpdateProperty();
    }

    [RelayCall(FromMaster = true)]
    void UpgradeFree(int towerObjectId)
    {
        if (battle.FindObject(towerObjectId) is not TowerObject tower || battle.GetPlayer(tower.ownedPlayerID) is not { } side) return;
        if (tower.towerTemplate.nextTowerId == -1)
        {
            // The player has just paid for the last level himself: it stays, and the master's refusal takes nothing back.
            if (prevCoord != null || prevObjectId != towerObjectId) return;
            RollBackResource();
            prevObjectId = -1;
        }
        else tower.UpgradeDone(true);
        side.cardSystem?.TriggeredSkillActive(SpecialSkillTrigger.UPGRADE, side, tower, 0, Relay.IsMaster, tower);
    }

    [RelayCall(FromMaster = true)]
    void UpgradesFree(string towerObjectIds)
    {
        foreach (int id in Ids(towerObjectIds)) UpgradeFree(id);
    }

    /// The master pays only for what stands, and whose it is. Then the others do.
    [RelayCall(Player = 0)]
    void Refund(int playerId, int towerObjectId, long costGold, long costEnergy)
    {
        if (!Relay.IsMaster && view.Caller != Relay.Master) return;
        if (battle.FindObject(towerObjectId) is not TowerObject tower || tower.ownedPlayerID != playerId || battle.GetPlayer(playerId) is not { } side) return;
        if (!IsMasters && !MaySell(tower, costGold, costEnergy)) return;
        Pay(side, -costGold, -costEnergy);
        tower.isSold = true;
        battle.RemoveTowerObject(towerObjectId);
        Record?.RecordRemove(playerId);
        if (playerId == OwnId) UpdateProperty();
        if (Relay.IsMaster) view.Call(Refund, RelayTarget.Others, playerId, towerObjectId, costGold, costEnergy);
    }

    void AskToBuild(int playerId, TowerObject tower, long costGold, long costEnergy, MapNodeCoordinate tile, bool isFree)
    {
        if (Relay.IsMaster) view.Call(BuildSuccess, RelayTarget.All, playerId, tower.ObjectNumber, tower.templateID, costGold, costEnergy, tile.x, tile.y, isFree);
        else view.Call(Build, RelayTarget.Master, playerId, tower.ObjectNumber, tower.templateID, costGold, costEnergy, tile.x, tile.y, isFree);
    }

    void AskToUpgrade(int playerId, int towerObjectId, int before, int after, bool isFree)
    {
        var side = battle.GetPlayer(playerId)!;
        if (Relay.IsMaster) view.Call(UpgradeSuccess, RelayTarget.All, playerId, towerObjectId, after, side.playerGold, side.playerEnergy, isFree);
        else view.Call(Upgrade, RelayTarget.Master, playerId, towerObjectId, before, side.playerGold, side.playerEnergy, isFree);
    }

    void ResetTowerRpcCall() => (towerRpcEventCall, prevUsedGold, prevUsedEnergy, prevIsFree, prevCoord, prevObjectId) = (false, 0, 0, false, null, -1);

    void RollBackResource()
    {
        if (battle.GetMultiBattlePlayer(OwnId) is { } side) Pay(side, -prevUsedGold, -prevUsedEnergy);
        (prevUsedGold, prevUsedEnergy) = (0, 0);
    }

    static void Pay(BattlePlayer side, long gold, long energy)
    {
        side.UpdateGold(-gold);
        side.UpdateEnergy(-energy);
    }

    /// What is no number is passed over.
    static IEnumerable<int> Ids(string list)
    {
        foreach (string part in list.Split('|'))
            if (int.TryParse(part, out int id)) yield return id;
    }

    static string List(IEnumerable<BattleObject> objects) => string.Join('|', objects.Select(static one => one.GetObjectID()));
}
