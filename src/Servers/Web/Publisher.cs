using System.Text;
using System.Text.Json;

namespace Servers;

/// Puts what the build brings where clients of other builds find it, each under its next version. What they have already is left alone.
/// No version is given twice, also when the folder was emptied since: clients keep what they loaded under it.
sealed class Publisher(ServerSettings settings)
{
    const string Kind = "published", Last = "versions";

    readonly Publications now = settings.Published();
    Dictionary<string, int> versions = [];
    int books, packs, words;

    public string Publish()
    {
        using var store = settings.Open();
        versions = store.Read<Dictionary<string, int>>(Kind, Last) ?? [];
        foreach (string id in settings.BookVersions.Keys.Order(StringComparer.Ordinal))
            if (settings.Books(id) is { } book) Put(ref books, $"Book/{id}/{id}", "json", now.Book(id), Rows(id, book));
        foreach (var (language, pack) in settings.LangPacks())
            Put(ref packs, $"LangPack/{language}/{language}", "txt", Text(now.LangPacks.Find(one => one.language == language)?.GetUrl("")), pack);
        if (settings.ForbiddenWords != "") Put(ref words, "ForbiddenWords/ForbiddenWords", "txt", Text(now.ForbiddenWords?.GetUrl("")), settings.ForbiddenWords);
        store.Write(Kind, Last, versions);
        return books + packs + words == 0 ? "Players have all of it already."
            : $"New in {settings.DownloadsFolder}: tables {books}, languages {packs}, forbidden names {words}. They count from the next start of the house, until you publish again or take them out.";
    }

    /// Without the object that the build puts around them. A fault here would be the build's.
    string Rows(string id, string book)
    {
        using var whole = JsonDocument.Parse(book);
        string rows = (whole.RootElement.ValueKind == JsonValueKind.Object ? whole.RootElement.GetProperty("Items") : whole.RootElement).GetRawText();
        return settings.BookFault(id, rows) is { } fault ? throw new InvalidDataException($"{id}: {fault}") : rows;
    }

    string? Text(string? name) => name == null || now.Find(name) is not { } bytes ? null : Encoding.UTF8.GetString(bytes);

    void Put(ref int count, string name, string ending, string? newest, string content)
    {
        if (newest == content) return;
        string folder = settings.DownloadsFolder;
        versions[name] = Math.Max(versions.GetValueOrDefault(name), NewestIn(folder, name)) + 1;
        string next = Path.Combine(folder, $"{name}_{versions[name]}.{ending}");
        Directory.CreateDirectory(Path.GetDirectoryName(next)!);
        File.WriteAllText(next + ".new", content);
        File.Move(next + ".new", next);
        count++;
    }

    /// Of all that lie there, also of faulty ones.
    static int NewestIn(string folder, string name)
    {
        string start = Path.GetFileName(name) + "_", place = Path.GetDirectoryName(Path.Combine(folder, name))!;
        string[] files = Directory.Exists(place) ? Directory.GetFiles(place, start + "*") : [];
        return files.Select(file => int.TryParse(Path.GetFileNameWithoutExtension(file)[start.Length..], out int version) ? version : 0).Append(0).Max();
    }
}
