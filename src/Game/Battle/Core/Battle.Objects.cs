/// Makes and removes what is on the board.
public partial class Battle
{
    public virtual TowerObject MakeTowerObject(int playerId, int towerId, MapNodeCoordinate coordinate, bool freeTower) => throw Todo.Battle(nameof(MakeTowerObject));

    public virtual void RemoveTowerObject(int towerObjectId) => throw Todo.Battle(nameof(RemoveTowerObject));

    public virtual UnitObject MakeUnitObject(int playerId, int unitId, MapNodeCoordinate coordinate) => throw Todo.Battle(nameof(MakeUnitObject));

    public virtual void RemoveUnitObject(int unitObjectId) => throw Todo.Battle(nameof(RemoveUnitObject));

    public virtual BulletObject MakeBulletObject(BulletData bulletData) => throw Todo.Battle(nameof(MakeBulletObject));

    public virtual void RemoveBulletObject(int bulletObjectId, bool isCritical) => throw Todo.Battle(nameof(RemoveBulletObject));

    public virtual void RemoveAllBulletObject() => bulletManager.RemoveAll(bulletObjectPool);

    public virtual void MakeOrbObject(int orbId, int index, OrbType orbType, MapNodeCoordinate coordinate) => throw Todo.Battle(nameof(MakeOrbObject));
}
