namespace ZP.Inspector;

public abstract class VisibleDictionary<TKey, TValue> : VisibileDictionaryBase<TKey, TValue, TValue> where TKey : notnull
{
    protected VisibleDictionary() { }

    protected VisibleDictionary(IDictionary<TKey, TValue> dict) : base(dict) { }

    protected override void SetValue(TValue[] storage, int i, TValue value) => storage[i] = value;

    protected override TValue GetValue(TValue[] storage, int i) => storage[i];
}

/// For values that cannot stand in an array themselves, such as lists: each lies in an object of its own.
public abstract class VisibleDictionary<TKey, TValue, TValueStorage> : VisibileDictionaryBase<TKey, TValue, TValueStorage>
    where TKey : notnull where TValueStorage : VisibleDictionary.Storage<TValue>, new()
{
    protected VisibleDictionary() { }

    protected VisibleDictionary(IDictionary<TKey, TValue> dict) : base(dict) { }

    protected override void SetValue(TValueStorage[] storage, int i, TValue value) => storage[i] = new() { data = value };

    protected override TValue GetValue(TValueStorage[] storage, int i) => storage[i].data;
}

public static class VisibleDictionary
{
    public class Storage<T>
    {
        public T data = default!;
    }

    public sealed class MVVisibleDictionaryStorageAttribute : Attribute;
}

/// On a field: an editor shows it as a table of keys and values.
[AttributeUsage(AttributeTargets.Field)]
public sealed class VisibleDictionaryAttribute : Attribute;
