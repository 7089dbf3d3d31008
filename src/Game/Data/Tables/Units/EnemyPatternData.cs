/*
 * Copies raw rows of patterns into typed objects, which the manager looks after; each object
 * reports id as its main key and patternId as its second, so that one id can have several
 * patterns.
 */
using TQ.DataAsset.RawData;

/// Kept for bosses that act by a plan. None does.
public sealed class EnemyPatternData : IAbstractSubData<EnemyPatternJsonData, int, int>
{
    public int id, patternId, triggerValue, valueDataId, valueCount;
    public EnemyPatternTrigger patternTrigger;
    public EnemyPatternType patternType;

    public void Initialization(EnemyPatternJsonData source)
    {
        (id, patternId) = (source.id, source.patternId);
        (patternTrigger, triggerValue) = (Raw.Enum<EnemyPatternTrigger>(source.patternTrigger), source.triggerValue);
        patternType = Raw.Enum<EnemyPatternType>(source.patternType);
        valueDataId = source.valueDataId;
        valueCount = source.valueCount;
    }

    public int GetDataID() => id;
    /// <summary>
    /// Tells apart the patterns that share an id.
    /// </summary>
    public int GetSubID() => patternId;
}

public sealed class EnemyPatternDataManager : AbstractSubDataManager<EnemyPatternDataManager, EnemyPatternJsonData, EnemyPatternData, int, int>;

public sealed class EnemyPatternDataAsset : MVDataAsset<EnemyPatternJsonData>;
