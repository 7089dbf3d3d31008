using System.Reflection;
using Shared;

namespace Content;

/// The classes behind one table: the raw record that names its columns, and the game's row that reads it.
public sealed class RowKind
{
    static readonly Lazy<Dictionary<string, RowKind>> all = new(() => Find(typeof(BookAttribute).Assembly, Assembly.Load("Game")));

    readonly Func<object, object> makeRow;
    readonly Func<object, IEnumerable<object?>> keys;

    /// By the ids of their books.
    public static IReadOnlyDictionary<string, RowKind> All => all.Value;

    public Type Record { get; }
    public FieldInfo[] Fields { get; }

    RowKind(Type record, Func<object, object> makeRow, Func<object, IEnumerable<object?>> keys)
    {
        (Record, this.makeRow, this.keys) = (record, makeRow, keys);
        Fields = [.. record.GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(field => field.MetadataToken)];
    }

    /// Records that nobody reads as anything else. The first fields, so many, make one the only one.
    public static RowKind Of<T>(int keys)
    {
        var first = typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).OrderBy(field => field.MetadataToken).Take(keys).ToArray();
        return new(typeof(T), record => record, record => first.Select(field => field.GetValue(record)));
    }

    /// Throws what the game would.
    public object MakeRow(object record) => makeRow(record);

    public string[] Keys(object row) => [.. keys(row).Select(key => Convert.ToString(key, System.Globalization.CultureInfo.InvariantCulture)!)];

    /// Records that the game reads as rows.
    static RowKind Of(Type record, Type row)
    {
        var initialize = row.GetMethod("Initialization", [record])!;
        MethodInfo[] keys = [.. new[] { "GetDataID", "GetSubID", "GetThirdID" }.Select(name => row.GetMethod(name)).OfType<MethodInfo>()];
        return new(record, Make, made => keys.Select(key => key.Invoke(made, null)));

        object Make(object from)
        {
            object made = Activator.CreateInstance(row)!;
            initialize.Invoke(made, BindingFlags.DoNotWrapExceptions, null, [from], null);
            return made;
        }
    }

    static Dictionary<string, RowKind> Find(Assembly records, Assembly rows)
    {
        var readers = rows.GetTypes().SelectMany(type => type.GetInterfaces(), (type, reads) => (type, reads))
            .Where(pair => pair.reads.IsGenericType && pair.reads.GetGenericTypeDefinition() == typeof(IAbstractData<,>))
            .ToDictionary(pair => pair.reads.GenericTypeArguments[0], pair => pair.type);
        return records.GetTypes().Where(type => type.IsDefined(typeof(BookAttribute)) && readers.ContainsKey(type))
            .ToDictionary(type => type.GetCustomAttribute<BookAttribute>()!.Id, type => Of(type, readers[type]));
    }
}
