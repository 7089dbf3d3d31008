/// A side's towers, their buffs, and which kinds it ever built.
public sealed class TowerManager : BattleObjectManager<TowerObject>
{
    public int ownerID { get; }

    /// In the order in which they came.
    public Dictionary<SpecialTowerType, List<TowerObject>> specialTowerDic { get; } = [];

    public BuffHolder towerBuffHolder { get; }

    /// Never shortened.
    public List<TOWER_CATEGORY> basicTowerAddRecorder { get; } = [];
    public List<SpecialTowerType> specialTowerTypeAddRecorder { get; } = [];

    public TowerManager(Battle battle, int playerId)
    {
        (linkedBattle, ownerID) = (battle, playerId);
        towerBuffHolder = new() { linkedBattle = battle, onRemoveCallBack = UpdateTowersHP };
    }

    public override void OnUpdate(float time)
    {
        towerBuffHolder.OnUpdate(time);
        UpdateAll(time);
    }

    public void Dispose()
    {
        towerBuffHolder.onRemoveCallBack = null;
        linkedBattle = null;
    }

    public override void AddObject(TowerObject obj)
    {
        if (!_battleObjects.TryAdd(obj.GetObjectID(), obj)) return;
        var special = obj.SPTowerType;
        if (special == SpecialTowerType.None)
        {
            if (!basicTowerAddRecorder.Contains(obj.towerTemplate.towerType)) basicTowerAddRecorder.Add(obj.towerTemplate.towerType);
            return;
        }
        if (!specialTowerDic.TryGetValue(special, out var towers)) specialTowerDic.Add(special, towers = []);
        towers.Add(obj);
        if (!specialTowerTypeAddRecorder.Contains(special)) specialTowerTypeAddRecorder.Add(special);
    }

    public override void RemoveObject(int objectId, bool callDispose)
    {
        if (_battleObjects.TryGetValue(objectId, out var tower) && specialTowerDic.TryGetValue(tower.SPTowerType, out var towers)) towers.Remove(tower);
        base.RemoveObject(objectId, callDispose);
    }

    public override void AddBuff(int bufferObjectId, TowerBuff buff, bool isMultiplyBuff)
    {
        if (buff.isDebuff) towerBuffHolder.AddDebuff(bufferObjectId, buff);
        else towerBuffHolder.AddBuff(bufferObjectId, buff, isMultiplyBuff);
        UpdateTowersHP();
    }

    public void AddCardBuff(TowerBuff buff, bool isMultiplyBuff)
    {
        towerBuffHolder.AddCardBuff(buff, isMultiplyBuff);
        UpdateTowersHP();
    }

    public void UpdateTowersHP()
    {
        foreach (var tower in _battleObjects.Values)
            if ((tower.towerTemplate.towerType & ~TOWER_CATEGORY.HP_TOWER) == 0) tower.UpdateMaxHP();
    }

    /// All levels of one line.
    public List<TowerObject> GetSameCategoryTowers(TOWER_CATEGORY category, int originTowerId) =>
        Where(tower => tower.towerTemplate.towerType == category && tower.towerTemplate.originTowerId == originTowerId);

    /// How many these are. Open menus ask in every frame.
    public int CountSameCategoryTowers(TOWER_CATEGORY category, int originTowerId)
    {
        int count = 0;
        foreach (var tower in _battleObjects.Values)
            if (tower.towerTemplate.towerType == category && tower.towerTemplate.originTowerId == originTowerId) count++;
        return count;
    }

    /// All whose kind lies in the mask.
    public List<TowerObject> GetSameCategoryTowers(TOWER_CATEGORY category, bool withSampleTower) =>
        Where(tower => (tower.towerTemplate.towerType & ~category) == 0 && (withSampleTower || !tower.isSampleTower));

    public List<TowerObject> GetProduceTowers() => Where(tower => tower.towerTemplate.towerType == TOWER_CATEGORY.PRODUCE);

    /// Of towers with levels, a higher one counts too.
    public bool HaveTower(int towerId)
    {
        var row = TowerDataManager.Instance.FindObject(towerId);
        bool levels = (row.towerType & TOWER_CATEGORY.LEVELING_TOWER) != 0;
        foreach (var tower in _battleObjects.Values)
            if (tower.towerTemplate.towerType == row.towerType && (levels ? tower.templateID >= towerId : tower.templateID == towerId)) return true;
        return false;
    }

    List<TowerObject> Where(Predicate<TowerObject> fits)
    {
        var found = new List<TowerObject>();
        foreach (var tower in _battleObjects.Values)
            if (fits(tower)) found.Add(tower);
        return found;
    }
}
