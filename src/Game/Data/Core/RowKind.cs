using System.Reflection;

/// The classes behind one table: the raw record that names its columns, and the game's row that reads it.
public sealed class RowKind
{
    static readonly Lazy<Dictionary<string, RowKind>> all = new(static () => Find(typeof(BookAttribute).Assembly, typeof(RowKind).Assembly));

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

    /// What keeps a table, as JSON, from being used, or none. For books that somebody published: the build checks its own.
    public static string? Fault(string book, string json)
    {
        if (!All.TryGetValue(book, out var kind)) return "there is no such table";
        try
        {
            var seen = new HashSet<string>();
            foreach (object record in (Array)Engine.Json.Read(kind.Record.MakeArrayType(), json)!)
                if (string.Join(' ', kind.Keys(kind.MakeRow(record))) is var keys && !seen.Add(keys)) return $"'{keys}' is there twice";
            return null;
        }
        catch (Exception error) { return error.Message; }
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
