using TQ.ServerApis.Responses.Entities;

namespace Shared;

/// The tables of a build have a number each, which the content builder makes from their rows. Client and server say theirs in one sum:
/// whoever has other tables cannot play.
public static class BookVersions
{
    /// Among the built tables: the numbers by the ids of their books, as JSON.
    public const string File = "versions.json";

    public static long Of(string rows) => (uint)StableHash.Of(rows);

    /// Of the tables that no published book replaces.
    public static long Sum(IReadOnlyDictionary<string, long> built, IEnumerable<EntityBookDataVersion> published) =>
        built.Values.Sum() - published.Sum(book => built.GetValueOrDefault(book.stringId));
}
