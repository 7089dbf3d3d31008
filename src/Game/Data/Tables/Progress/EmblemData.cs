using TQ.DataAsset.RawData;

/// A badge that players wear, and the buffs that it gives.
public sealed partial class EmblemData : IAbstractData<EmblemJsonData, int>
{
    public int id;
    public string name = "", locName = "";
    public List<int> buffIds = [];
    /// Of those that a player could wear, the one with the highest is recommended.
    public int recommendPoint;
    /// Of the text that describes the buffs, with places for their values.
    public string locBuffExp = "";

    public void Initialization(EmblemJsonData source)
    {
        (id, name, locName) = (source.id, source.name, source.locName);
        (recommendPoint, locBuffExp) = (source.recommendPoint, source.locBuffExp);
        buffIds = Raw.IsNoneOrEmpty(source.buffIds) ? [] : ReadBuffIds(source.buffIds);
    }

    public int GetDataID() => id;

    /// What is no number is left out.
    static List<int> ReadBuffIds(string text)
    {
        var ids = new List<int>();
        foreach (string piece in Raw.Texts(text))
            if (Raw.TryInt(piece, out int id)) ids.Add(id);
        return ids;
    }
}

public sealed class EmblemDataManager : AbstractDataManager<EmblemDataManager, EmblemJsonData, EmblemData, int>;

public sealed class EmblemDataAsset : MVDataAsset<EmblemJsonData>;
