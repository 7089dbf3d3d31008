/// Objects by their id. Their order decides who draws which random number: it is that of a dictionary, in which a newcomer takes
/// the place that was freed last.
public class BattleObjectManager<T> where T : BattleObject
{
    protected Dictionary<int, T> _battleObjects = [];
    protected readonly List<int> needToDeleteObjects = [];

    readonly List<(int Id, T One)> walk = [];

    public Battle? linkedBattle { get; protected set; }

    public Dictionary<int, T> battleObjects => _battleObjects;

    public Dictionary<int, T> GetBattleObjects() => _battleObjects;

    /// An id that is taken stays with who has it.
    public virtual void AddObject(T obj) => _battleObjects.TryAdd(obj.GetObjectID(), obj);

    public virtual void RemoveObject(int objectId, bool callDispose)
    {
        if (!_battleObjects.TryGetValue(objectId, out var one)) return;
        if (callDispose && one.Exists) one.Dispose();
        _battleObjects.Remove(objectId);
    }

    /// Disposes it now, and forgets it at the next update.
    public virtual void RemoveReserve(int objectId)
    {
        if (!_battleObjects.TryGetValue(objectId, out var one)) return;
        one.Dispose();
        needToDeleteObjects.Add(objectId);
    }

    public virtual void OnUpdate(float time)
    {
        RemoveReserved();
        UpdateAll(time);
    }

    public virtual T? FindObject(int objectId) => _battleObjects.GetValueOrDefault(objectId);

    public virtual List<T> FindObjectsByTemplateID(int templateID)
    {
        var found = new List<T>();
        foreach (var one in _battleObjects.Values)
            if (one.templateID == templateID) found.Add(one);
        return found;
    }

    public virtual void AddBuff(int bufferObjectId, TowerBuff buff, bool isMultiplyBuff) { }

    /// Forgets what was destroyed behind its back.
    public virtual void CleanUpNullDatas()
    {
        foreach (var (id, one) in _battleObjects)
            if (!one.Exists) needToDeleteObjects.Add(id);
        RemoveReserved();
    }

    /// Living ones at most so many tiles away.
    public List<T> GetObjectsInRange(MapNodeCoordinate coordinate, float range) => InRange(coordinate, range, null);

    public List<T> GetObjectsInRange(MapNodeCoordinate coordinate, float range, int exceptId) => InRange(coordinate, range, exceptId);

    /// The same by their exact places.
    public List<T> GetObjectsInRange(Vector3 centre, float range)
    {
        var found = new List<T>();
        CollectInRange(centre, range, found);
        return found;
    }

    /// Adds them to a list, for what looks around in every frame.
    public void CollectInRange(Vector3 centre, float range, List<T> into)
    {
        // Nearly all have the same parent: where that is, is worked out once.
        SceneObject? parent = null;
        var above = Matrix3x2.Identity;
        foreach (var one in _battleObjects.Values)
        {
            if (!one.IsAlive()) continue;
            if (one.Object.Parent != parent) above = (parent = one.Object.Parent)?.World ?? Matrix3x2.Identity;
            var place = (one.Object.Local * above).Translation;
            float x = place.X - centre.X, y = place.Y - centre.Y;
            if (x * x + y * y <= range * range) into.Add(one);
        }
    }

    protected void RemoveReserved()
    {
        foreach (int id in needToDeleteObjects) _battleObjects.Remove(id);
        needToDeleteObjects.Clear();
    }

    /// An update may add and remove others: who left is passed by, who came waits for the next frame.
    protected void UpdateAll(float time)
    {
        walk.Clear();
        foreach (var (id, one) in _battleObjects) walk.Add((id, one));
        foreach (var (id, one) in walk)
        {
            if (!_battleObjects.TryGetValue(id, out var still) || still != one) continue;
            if (one.Exists) Update(one, time);
            else needToDeleteObjects.Add(id);
        }
        walk.Clear();
    }

    /// One that fails does not keep the others from moving.
    void Update(T one, float time)
    {
        try { one.OnUpdate(time); }
        catch (Exception error) when (linkedBattle != null) { linkedBattle.Survive(one, error); }
    }

    List<T> InRange(MapNodeCoordinate coordinate, float range, int? exceptId)
    {
        var found = new List<T>();
        var distance = linkedBattle!.battleMap!.Calculator!;
        foreach (var (id, one) in _battleObjects)
            if (id != exceptId && one.IsAlive() && distance.GetDistance(one.Location, coordinate) <= range * range) found.Add(one);
        return found;
    }
}
