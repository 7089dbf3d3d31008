using System.Text.Json.Nodes;

namespace Servers;

/// A client that waited too long asks again, and hears what it was told the first time: nothing is paid or granted twice.
static class Repeats
{
    /// How long it may ask again.
    static readonly TimeSpan memory = TimeSpan.FromMinutes(10);

    /// The key is the whole question with its id, or none when the client gave none. Of each owner only the last answers are kept: a client
    /// asks one thing at a time. Renew: brings an answer up to date before it is told again.
    public static string Answer(Store store, string owner, int most, string? key, TimeProvider clock, Func<string> answer, Action<JsonNode>? renew = null)
    {
        if (key == null) return answer();
        string id = Sessions.Hash(key);
        return store.Together(() =>
        {
            long now = clock.GetUtcNow().ToUnixTimeMilliseconds();
            if (store.Answer(id) is { } former)
            {
                var told = JsonNode.Parse(former)!;
                told["header"]?["serverTimestamp"] = now; // clients set their clocks by every answer
                renew?.Invoke(told);
                return told.ToJsonString();
            }
            string json = answer();
            store.KeepAnswer(owner, id, json, now, now - (long)memory.TotalMilliseconds, most);
            return json;
        });
    }
}
