/// A table whose rows have three keys. The dictionaries that it hands out are its own: nobody changes them.
public abstract class AbstractThirdDataManager<T, J, E, K1, K2, K3> : CoreDataManager<T, J>
    where T : AbstractThirdDataManager<T, J, E, K1, K2, K3>, new() where E : IAbstractThirdData<J, K1, K2, K3>, new()
    where K1 : notnull where K2 : notnull where K3 : notnull
{
    OrderedDictionary<K1, OrderedDictionary<K2, OrderedDictionary<K3, E>>> _objectDic = [];

    /// In the order of the rows.
    protected OrderedDictionary<K1, OrderedDictionary<K2, OrderedDictionary<K3, E>>> objectDic { get { LazyParse(); return _objectDic; } }

    public override Steps Initialization(J[] sources) => Fill<E, K1>(sources, () => _objectDic = [], RegisterObject);

    public virtual void RegisterObject(E element)
    {
        var (id, sub, third) = (element.GetDataID(), element.GetSubID(), element.GetThirdID());
        if (!_objectDic.TryGetValue(id, out var subs)) _objectDic.Add(id, subs = []);
        if (!subs.TryGetValue(sub, out var rows)) subs.Add(sub, rows = []);
        if (!rows.TryAdd(third, element))
            throw new AbstractDataManagerRegisterException($"[{DebugLabel}] 이미 정의된 ID:{id} / SubID:{sub} / ThirdID:{third} 입니다.");
    }

    public virtual bool ContainsObject(K1 objectID, K2 objectSubID, K3 objectThirdID) =>
        objectDic.TryGetValue(objectID, out var subs) && subs.TryGetValue(objectSubID, out var rows) && rows.ContainsKey(objectThirdID);

    public virtual E FindObject(K1 objectID, K2 objectSubID, K3 objectThirdID)
    {
        if (!Filled(objectDic).TryGetValue(objectID, out var subs)) throw Missing("ID", objectID);
        if (!subs.TryGetValue(objectSubID, out var rows)) throw Missing("SubID", objectSubID);
        return rows.TryGetValue(objectThirdID, out var row) ? row : throw Missing("ThirdID", objectThirdID);
    }

    public virtual bool ContainsObjects(K1 objectID, K2 objectSubID) => objectDic.TryGetValue(objectID, out var subs) && subs.ContainsKey(objectSubID);

    /// An exception for unknown keys, unlike in tables with two.
    public virtual OrderedDictionary<K3, E> FindObjects(K1 objectID, K2 objectSubID) =>
        objectDic.TryGetValue(objectID, out var subs) && subs.TryGetValue(objectSubID, out var rows) ? rows : throw Missing("ID", objectID);

    public virtual bool ContainsObjects(K1 objectID) => objectDic.ContainsKey(objectID);

    public virtual OrderedDictionary<K2, OrderedDictionary<K3, E>> FindObjects(K1 objectID) =>
        objectDic.TryGetValue(objectID, out var subs) ? subs : throw Missing("ID", objectID);

    UnknownRowException Missing(string level, object key) => new($"[{DebugLabel}] 정의되지 않은 {level}:{key} 입니다.");
}
