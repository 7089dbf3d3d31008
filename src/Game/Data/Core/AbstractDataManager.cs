/// A table whose rows have one key. T: the manager itself, J: the raw record, E: the row, K: the key.
public abstract class AbstractDataManager<T, J, E, K> : CoreDataManager<T, J>
    where T : AbstractDataManager<T, J, E, K>, new() where E : IAbstractData<J, K>, new() where K : notnull
{
    List<E> _objectList = [];
    OrderedDictionary<K, E> _objectDic = [];

    protected List<E> objectList { get { LazyParse(); return _objectList; } }

    /// In the order of the rows.
    protected OrderedDictionary<K, E> objectDic { get { LazyParse(); return _objectDic; } }

    public override Steps Initialization(J[] sources) => Fill<E, K>(sources, () => (_objectList, _objectDic) = ([], []), RegisterObject);

    public virtual void RegisterObject(E element)
    {
        _objectList.Add(element);
        if (!_objectDic.TryAdd(element.GetDataID(), element))
            throw new AbstractDataManagerRegisterException($"[{DebugLabel}] 이미 정의된 ID:{element.GetDataID()} 입니다.");
    }

    public virtual bool ContainsObject(K objectID) => objectDic.ContainsKey(objectID);

    public virtual E FindObject(K objectId) => Filled(objectDic).TryGetValue(objectId, out var row) ? row
        : throw new UnknownRowException($"[{DebugLabel}] 정의되지 않은 id:{objectId} 입니다.");

    /// The table's own list: nobody changes it.
    public virtual List<E> GetAllObjects() => objectList;

    public virtual List<K> GetAllKeys() => [.. objectDic.Keys];
}
