using System.Text.Json.Nodes;

namespace Servers;

/// A client that waited too long asks again, and hears what it was told the first time: nothing is paid or granted twice.
static class Repeats
{
    /// How long it may ask again.
    static readonly TimeSpan memory = TimeSpan.FromMinutes(10);

    /// The key is the whole question with its id, or none when the client gave none. Of each owner only the last answers are kept: a client
    /// asks one thing at a time.
    public static string Answer(Store store, string owner, int most, string? key, TimeProvider clock, Func<string> answer)
    {
        if (key == null) return answer();
        string id = Sessions.Hash(key);
        return store.Together(() =>
        {
            long now = clock.GetUtcNow().ToUnixTimeMilliseconds();
            if (store.Answer(id) is { } told) return Dated(told, now);
            string json = answer();
            store.KeepAnswer(owner, id, json, now, now - (long)memory.TotalMilliseconds, most);
            return json;
        });
    }

    /// Clients set their clocks by every answer, also by one that is told again.
    static string Dated(string answer, long now)
    {
        var told = JsonNode.Parse(answer)!;
        told["header"]?["serverTimestamp"] = now;
        return told.ToJsonString();
    }
}
