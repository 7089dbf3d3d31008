/*
 * Reads the server's buffs under two keys, the buff's id and a slot, so one buff can have several
 * effects. Condition and effect types stay plain text instead of becoming enums, so a new kind
 * loads without a change here.
 */
using TQ.DataAsset.RawData;

/// What the server adds to rewards. The game only shows it.
public sealed class BuffServerData : IAbstractSubData<BuffServerJsonData, int, int>
{
    public int serverBuffId, slot;
    public string conditionType = "", effectType = "", effectTypeValue = "";
    public float effectValue;

    public void Initialization(BuffServerJsonData source)
    {
        (serverBuffId, slot) = (source.serverBuffId, source.slot);
        conditionType = source.conditionType;
        effectType = source.effectType;
        effectTypeValue = source.effectTypeValue;
        effectValue = source.effectValue;
    }

    public int GetDataID() => serverBuffId;
    public int GetSubID() => slot;

    /// <summary>
    /// Only effectValue can be asked for; any other name gives 0.
    /// </summary>
    public float GetStatValue(string fieldName) => fieldName == nameof(effectValue) ? effectValue : 0;
}

public sealed class BuffServerDataManager : AbstractSubDataManager<BuffServerDataManager, BuffServerJsonData, BuffServerData, int, int>;

public sealed class BuffServerDataAsset : MVDataAsset<BuffServerJsonData>;
