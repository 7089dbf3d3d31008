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
        var kept = store.Together(() =>
        {
            var known = store.Read<List<Kept>>(Kind, Id) ?? [];
            if (known is [var last, ..] && last.home == home) return known;
            var own = known.Find(one => one.home == home) ?? Make(home);
            known = [own, .. known.Where(one => one != own).Take(MostFormer)];
            store.Write(Kind, Id, known);
            return known;
        });
        all = [.. kept.Select(Read)];
    }

    /// The house itself first.
    public EntityHouse[] Prove(string question, string place)
    {
        lock (all) return [.. all.Select(key => HouseProof.Of(key, question, place))];
    }

    static Kept Make(string home)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        return new() { home = home, key = Convert.ToBase64String(key.ExportPkcs8PrivateKey()) };
    }

    static ECDsa Read(Kept kept)
    {
        var key = ECDsa.Create();
        key.ImportPkcs8PrivateKey(Convert.FromBase64String(kept.key), out _);
        return key;
    }

    sealed class Kept
    {
        /// The machine and the folder.
        public string home = "";

        /// Base64.
        public string key = "";
    }
}
