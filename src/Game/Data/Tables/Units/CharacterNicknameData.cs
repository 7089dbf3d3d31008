using TQ.DataAsset.RawData;
using ZP.Game.Common;

/// What bots call themselves.
public sealed class CharacterNicknameData : IAbstractSubData<CharacterNicknameJsonData, int, int>
{
    public int groupId, no;
    public string locName = "";

    public void Initialization(CharacterNicknameJsonData source) => (groupId, no, locName) = (source.groupId, source.no, source.locName);

    public int GetDataID() => groupId;
    public int GetSubID() => no;
}

public sealed class CharacterNicknameDataManager
    : AbstractSubDataManager<CharacterNicknameDataManager, CharacterNicknameJsonData, CharacterNicknameData, int, int>
{
    /// Not the battle's: its numbers must not depend on names.
    readonly RandomGenerator randomGenerator = new();

    /// Names that nobody has yet, by group. None outside battles.
    Dictionary<int, List<string>>? nameBox;

    public void StartCampaign()
    {
        nameBox = [];
        foreach (var (group, names) in objectDic) nameBox.Add(group, [.. names.Values.Select(name => name.locName.GetML())]);
    }

    /// Each only once in a battle.
    public string GetName(int group)
    {
        if (nameBox?.GetValueOrDefault(group) is not { Count: > 0 } names) return "NONE";
        int index = randomGenerator.GetRandom(0, names.Count);
        string name = names[index];
        names.RemoveAt(index);
        return name;
    }

    public void EndCampaign() => nameBox = null;
}

public sealed class CharacterNicknameDataAsset : MVDataAsset<CharacterNicknameJsonData>;
