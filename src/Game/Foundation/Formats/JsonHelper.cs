using System.Text.RegularExpressions;

namespace Morvale.Json;

/// Arrays of records as JSON. The engine's serialiser reads only objects, so an array travels as the "Items" of one.
public static partial class JsonHelper
{
    public enum ParseType { JSON = 0, TAB_DELIMITED = 1 }

    public enum FieldNamingPolicy { NONE = 0, SNAKE_TO_CAMEL = 1, CAMEL_TO_SNAKE_LOWER = 2, CAMEL_TO_SNAKE_UPPER = 3 }

    public sealed class Wrapper<T>
    {
        public T[]? Items;
    }

    /// None when the text is an object without "Items". What is no JSON of that shape is a JsonException.
    public static T[]? FromJson<T>(string json, ParseType parseType, FieldNamingPolicy fieldNamingPolicy)
    {
        if (parseType == ParseType.TAB_DELIMITED) json = ParseTabDelimited(json);
        json = fieldNamingPolicy switch
        {
            FieldNamingPolicy.SNAKE_TO_CAMEL => SnakeToCamel(json),
            FieldNamingPolicy.CAMEL_TO_SNAKE_LOWER => CamelToSnakeLower(json),
            FieldNamingPolicy.CAMEL_TO_SNAKE_UPPER => CamelToSnakeUpper(json),
            _ => json
        };
        if (json.StartsWith('[') && json.EndsWith(']')) json = $"{{\"Items\":{json}}}";
        return Engine.Json.Read<Wrapper<T>>(json)?.Items;
    }

    public static string ToJson<T>(T obj) where T : notnull => ToJson(obj, false);

    public static string ToJson<T>(T obj, bool prettyPrint) where T : notnull => Engine.Json.Write(obj, prettyPrint);

    public static string ToJson<T>(T[] array) => ToJson(array, false);

    /// Pretty: with the indentation that it has inside the object around it.
    public static string ToJson<T>(T[] array, bool prettyPrint)
    {
        string wrapped = Engine.Json.Write(new Wrapper<T> { Items = array }, prettyPrint);
        return wrapped[wrapped.IndexOf('[')..(wrapped.LastIndexOf(']') + 1)];
    }

    /// Every quoted text before a colon counts as a key, also one inside a value.
    public static string SnakeToCamel(string text) =>
        Key().Replace(text, key => AfterUnderscore().Replace(key.Value.ToLowerInvariant(), next => next.Groups[1].Value.ToUpperInvariant()));

    public static string CamelToSnakeLower(string text) => Key().Replace(text, key => Separate(key.Value).ToLowerInvariant());

    public static string CamelToSnakeUpper(string text) => Key().Replace(text, key => Separate(key.Value).ToUpperInvariant());

    static string Separate(string key) => WordStart().Replace(key, "_$1$2");

    [GeneratedRegex("\"[^\"]*\":")]
    private static partial Regex Key();

    [GeneratedRegex("_(.)")]
    private static partial Regex AfterUnderscore();

    [GeneratedRegex("([A-Z])([a-z0-9])")]
    private static partial Regex WordStart();
}
