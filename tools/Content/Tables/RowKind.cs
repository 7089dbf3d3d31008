using System.Reflection;
using Shared;

namespace Content;

/// The classes behind one table: the raw record that names its columns, and the game's row that reads it.
public sealed class RowKind
{
    static readonly Lazy<Dictionary<string, RowKind>> all = new(() => Find(typeof(BookAttribute).Assembly, Assembly.Load("Game")));

    readonly MethodInfo initialize;
    readonly MethodInfo[] keys;
    readonly Type row;

    /// By the ids of their books.
    public static IReadOnlyDictionary<string, RowKind> All => all.Value;

    public Type Record { get; }
    public FieldInfo[] Fields { get; }

    RowKind(Type record, Type row)
    {
        (Record, this.row) = (record, row);
        Fields = [.. record.GetFields().OrderBy(field => field.MetadataToken)];
        initialize = row.GetMethod("Initialization", [record])!;
        keys = [.. new[] { "GetDataID", "GetSubID", "GetThirdID" }.Select(name => row.GetMethod(name)).OfType<MethodInfo>()];
    }

    /// Throws what the game would.
    public object MakeRow(object record)
    {
        object made = Activator.CreateInstance(row)!;
        initialize.Invoke(made, BindingFlags.DoNotWrapExceptions, null, [record], null);
        return made;
    }

    public string[] Keys(object row) => [.. keys.Select(key => Convert.ToString(key.Invoke(row, null), System.Globalization.CultureInfo.InvariantCulture)!)];

    static Dictionary<string, RowKind> Find(Assembly records, Assembly rows)
    {
        var readers = rows.GetTypes().SelectMany(type => type.GetInterfaces(), (type, reads) => (type, reads))
            .Where(pair => pair.reads.IsGenericType && pair.reads.GetGenericTypeDefinition() == typeof(IAbstractData<,>))
            .ToDictionary(pair => pair.reads.GenericTypeArguments[0], pair => pair.type);
        return records.GetTypes().Where(type => type.IsDefined(typeof(BookAttribute)) && readers.ContainsKey(type))
            .ToDictionary(type => type.GetCustomAttribute<BookAttribute>()!.Id, type => new RowKind(type, readers[type]));
    }
}
