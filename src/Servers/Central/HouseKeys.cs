using System.Security.Cryptography;

namespace Servers;

/// By which players know this house wherever they find it. They lie with all that players have, so that a copy of that which takes its
/// place is the same house. In another folder or on another machine it is another house, which comes from the first: both may be open.
sealed class HouseKeys
{
    const string Kind = "house", Id = "keys";

    /// Houses that one house comes from.
    const int MostFormer = 8;

    readonly ECDsa[] all;

    public HouseKeys(Store store, string folder)
    {
        string home = $"{Environment.MachineName}\n{Path.GetFullPath(folder)}";
        var known = store.Together(() =>
        {
            var kept = store.Read<Kept>(Kind, Id) ?? new();
            if (kept.home == home) return kept;
            using var own = ECDsa.Create(ECCurve.NamedCurves.nistP256);
            kept = new() { home = home, keys = [Convert.ToBase64String(own.ExportPkcs8PrivateKey()), .. kept.keys.Take(MostFormer)] };
            store.Write(Kind, Id, kept);
            return kept;
        });
        all = [.. known.keys.Select(Read)];
    }

    /// The house itself first.
    public EntityHouse[] Prove(string question, string place)
    {
        lock (all) return [.. all.Select(key => HouseProof.Of(key, question, place))];
    }

    static ECDsa Read(string key)
    {
        var own = ECDsa.Create();
        own.ImportPkcs8PrivateKey(Convert.FromBase64String(key), out _);
        return own;
    }

    sealed class Kept
    {
        public string home = "";

        /// Base64.
        public List<string> keys = [];
    }
}
