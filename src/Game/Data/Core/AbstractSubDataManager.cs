/// A table whose rows have two keys. The dictionaries that it hands out are its own: nobody changes them.
public abstract class AbstractSubDataManager<T, J, E, K, K2> : CoreDataManager<T, J>
    where T : AbstractSubDataManager<T, J, E, K, K2>, new() where E : IAbstractSubData<J, K, K2>, new() where K : notnull where K2 : notnull
{
    OrderedDictionary<K, OrderedDictionary<K2, E>> _objectDic = [];

    /// In the order of the rows.
    protected OrderedDictionary<K, OrderedDictionary<K2, E>> objectDic { get { LazyParse(); return _objectDic; } }

    public override Steps Initialization(J[] sources) => Fill<E, K>(sources, () => _objectDic = [], RegisterObject);

    public virtual void RegisterObject(E element)
    {
        var (id, sub) = (element.GetDataID(), element.GetSubID());
        if (!_objectDic.TryGetValue(id, out var rows)) _objectDic.Add(id, rows = []);
        if (!rows.TryAdd(sub, element))
            throw new AbstractDataManagerRegisterException($"[{DebugLabel}] 이미 정의된 ID:{id} / SubID:{sub} 입니다.");
    }

    public virtual bool ContainsObject(K objectID, K2 objectSubID) => objectDic.TryGetValue(objectID, out var rows) && rows.ContainsKey(objectSubID);

    public virtual E FindObject(K objectID, K2 objectSubID)
    {
        if (!Filled(objectDic).TryGetValue(objectID, out var rows)) throw new UnknownRowException($"[{DebugLabel}] 정의되지 않은 ID:{objectID} 입니다.");
        return rows.TryGetValue(objectSubID, out var row) ? row
            : throw new UnknownRowException($"[{DebugLabel}] 정의되지 않은 SubID:{objectSubID} 입니다. ID:{objectID}");
    }

    public virtual bool ContainsObjects(K objectID) => objectDic.ContainsKey(objectID);

    /// None for an unknown key.
    public virtual OrderedDictionary<K2, E>? FindObjects(K objectID) => objectDic.GetValueOrDefault(objectID);

    public virtual OrderedDictionary<K, OrderedDictionary<K2, E>> GetAllObjects() => objectDic;
}
