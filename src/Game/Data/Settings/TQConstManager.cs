using System.Globalization;
using ZP.Inspector;

/// The tuning values that the central server sent, for the whole run. Reading never fails: what is missing or no number is the
/// reader's default, which then stays for this key.
public sealed class TQConstManager
{
    [Saved]
    public sealed class DataPool : VisibleDictionary<string, string>;

    public DataPool datas = [];

    readonly Dictionary<string, int> intPool = [];
    readonly Dictionary<string, long> longPool = [];
    readonly Dictionary<string, float> floatPool = [];
    readonly Dictionary<string, double> doublePool = [];
    readonly Dictionary<string, int[]> intArrayPool = [];
    bool isInited;

    public CultureInfo culture { get; } = CultureInfo.InvariantCulture;

    public string[] Keys => [.. datas.Keys];

    /// Of a key that comes twice, the first value counts.
    public void Setup(List<EntityGameConstant>? gameConstants)
    {
        datas.Clear();
        if (gameConstants == null) return;
        foreach (var constant in gameConstants) datas.TryAdd(constant.Key, constant.Value);
        isInited = true;
    }

    public string GetString(string key) => datas.GetValueOrDefault(key, "");

    public int GetInt(string key, int defaultValue) => Get(intPool, key, defaultValue);

    public long GetLong(string key, long defaultValue) => Get(longPool, key, defaultValue);

    public float GetFloat(string key, float defaultValue) => Get(floatPool, key, defaultValue);

    public double GetDouble(string key, double defaultValue) => Get(doublePool, key, defaultValue);

    /// A piece that is no number is 0, and so is the one piece of a missing key.
    public int[] GetIntArray(string key, char separator)
    {
        if (intArrayPool.TryGetValue(key, out int[]? known)) return known;
        int[] numbers = Array.ConvertAll(GetString(key).Split(separator), text => int.TryParse(text, NumberStyles.Number, culture, out int number) ? number : 0);
        if (isInited) intArrayPool[key] = numbers;
        return numbers;
    }

    /// Nothing is kept before the values are there.
    T Get<T>(Dictionary<string, T> pool, string key, T defaultValue) where T : struct, INumberBase<T>
    {
        if (pool.TryGetValue(key, out var known)) return known;
        if (!T.TryParse(GetString(key), NumberStyles.Number, culture, out var value)) value = defaultValue;
        if (isInited) pool[key] = value;
        return value;
    }
}
