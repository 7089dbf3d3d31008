/// A side's units and their buffs.
public sealed class UnitManager : BattleObjectManager<UnitObject>
{
    public int ownerID { get; }
    public BuffHolder unitBuffHolder { get; } = new();

    public UnitManager(Battle battle, int playerId) => (linkedBattle, ownerID) = (battle, playerId);

    public override void OnUpdate(float time)
    {
        unitBuffHolder.OnUpdate(time);
        UpdateAll(time);
    }

    public void Dispose() => linkedBattle = null;

    public override void AddBuff(int bufferObjectId, TowerBuff buff, bool isMultiplyBuff)
    {
        if (buff.isDebuff) unitBuffHolder.AddDebuff(bufferObjectId, buff);
        else unitBuffHolder.AddBuff(bufferObjectId, buff, isMultiplyBuff);
        UpdateTowersHP();
    }

    public void UpdateTowersHP()
    {
        foreach (var unit in _battleObjects.Values) unit.UpdateMaxHP();
    }

    /// Exactly on that tile, up to a number of them.
    public List<UnitObject> GetSameTileUnits(MapNodeCoordinate coordinate, List<int>? exceptIds, int targetCount)
    {
        var found = new List<UnitObject>();
        foreach (var (id, unit) in _battleObjects)
        {
            if (!unit.Location.Equals(coordinate) || exceptIds?.Contains(id) == true) continue;
            found.Add(unit);
            if (found.Count >= targetCount) break;
        }
        return found;
    }
}
