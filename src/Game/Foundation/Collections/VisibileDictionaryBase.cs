namespace ZP.Inspector;

/// A dictionary that prefabs fill and clones carry: its content is saved as two arrays. Concrete ones are marked [Saved].
public abstract class VisibileDictionaryBase<TKey, TValue, TValueStorage> : Dictionary<TKey, TValue>, ISavedListener where TKey : notnull
{
    [Saved] internal TKey[]? mKeys;
    [Saved] internal TValueStorage[]? mValues;

    protected VisibileDictionaryBase() { }

    protected VisibileDictionaryBase(IDictionary<TKey, TValue> dict) : base(dict.Count) => SetAll(dict);

    public virtual void OnBeforeSerialize()
    {
        (mKeys, mValues) = (new TKey[Count], new TValueStorage[Count]);
        int i = 0;
        foreach (var (key, value) in this)
        {
            mKeys[i] = key;
            SetValue(mValues, i++, value);
        }
    }

    /// Arrays that do not fit together are ignored. Of a key that occurs twice, the last value stays.
    public virtual void OnAfterDeserialize()
    {
        if (mKeys == null || mValues?.Length != mKeys.Length) return;
        Clear();
        for (int i = 0; i < mKeys.Length; i++) this[mKeys[i]] = GetValue(mValues, i);
        (mKeys, mValues) = (null, null);
    }

    protected abstract void SetValue(TValueStorage[] storage, int i, TValue value);

    protected abstract TValue GetValue(TValueStorage[] storage, int i);

    public void CopyFrom(IDictionary<TKey, TValue> dict)
    {
        Clear();
        SetAll(dict);
    }

    void SetAll(IDictionary<TKey, TValue> dict)
    {
        foreach (var (key, value) in dict) this[key] = value;
    }
}
