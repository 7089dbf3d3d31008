using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Servers;

/// The same rows as the client's. Whoever starts the servers says where the books are: by their id, as JSON.
public sealed class Tables(Func<string, string?> read, IEnumerable<EntityGameConstant> constants)
{
    readonly ConcurrentDictionary<Type, object> rows = [];
    readonly Dictionary<string, string> values = constants.ToDictionary(one => one.Key, one => one.Value);

    /// In the order of the table. Empty where there is no such book.
    public IReadOnlyList<T> All<T>() => (IReadOnlyList<T>)rows.GetOrAdd(typeof(T), type =>
        read(type.GetCustomAttribute<BookAttribute>()!.Id) is { } book ? Rows<T>(book) : []);

    /// The first row like that. None: the table is faulty, or somebody asks for what there isn't.
    public T? Find<T>(Func<T, bool> like) where T : class => All<T>().FirstOrDefault(like);

    /// A tuning value.
    public int Constant(string key, int otherwise) =>
        values.TryGetValue(key, out string? text) && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public IReadOnlyList<EntityGameConstant> Constants => [.. values.Select(one => new EntityGameConstant { Key = one.Key, Value = one.Value })];

    /// Books of the build have an object around their rows, published ones have none.
    static T[] Rows<T>(string book) => book.StartsWith('[') ? ServerJson.Read<T[]>(book) : ServerJson.Read<Book<T>>(book).Items;

    sealed class Book<T>
    {
        public T[] Items = [];
    }
}
