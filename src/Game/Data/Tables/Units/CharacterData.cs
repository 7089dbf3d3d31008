/*
 * Holds one row per character: its looks, behaviour, way of being acquired and skills.
 * Initialization turns the raw row into typed values, with rates given as fractions stored as
 * whole percents. The other part of the class uses the acquire fields to find the price, and
 * resolves the skill ids into rows when they are first asked for.
 */
using TQ.DataAsset.RawData;

/// A patient or a monster.
public sealed partial class CharacterData : IAbstractData<CharacterJsonData, int>
{
    public int id, portraitGroup, basicLevel, levelTableId;
    public string name = "", prefabName = "", thumbName = "", loadingResource = "", endingResource = "";
    public float prefabScale;
    public UnitSize charSize;
    public ENEMY_ATTACK_TYPE characterAttackType;
    public string bulletResourceName = "";
    public BulletMove bulletMoveType;
    public EnemyAIType enemyAiType;

    /// In percent: the health at which it flees, and the chances that it looks for another target or for the player.
    public int runHPRateMin, runHPRateMax, targetChangeRateMin, targetChangeRateMax, playerSearchRate;
    public CHARACTER_ACQUIRE_TYPE acquireType;
    /// <summary>
    /// What acquireVar1 means depends on acquireType: for PRODUCT_COST it is the id of the price
    /// row that ProductCostInfo looks up.
    /// </summary>
    public int acquireVar1, acquireVar2;
    /// <summary>
    /// GetActiveSkillDatas reads these once and keeps the result, so a change after its first call
    /// has no effect there.
    /// </summary>
    public int[] activeSkillIds = [];
    public string locName = "", locIntroduce = "";
    public int battePoint;

    public void Initialization(CharacterJsonData source)
    {
        id = source.id;
        name = source.name;
        portraitGroup = source.portraitGroup;
        battePoint = source.battePoint;
        prefabName = source.prefabName;
        prefabScale = source.prefabScale;
        thumbName = source.thumbName;
        (loadingResource, endingResource) = (source.loadingResource, source.endingResource);
        charSize = Raw.Enum<UnitSize>(source.charSize);
        characterAttackType = Raw.Enum<ENEMY_ATTACK_TYPE>(source.characterAttackType);
        (bulletResourceName, bulletMoveType) = (source.bulletResourceName, Raw.Enum<BulletMove>(source.bulletMoveType));
        (basicLevel, levelTableId) = (source.basicLevel, source.levelTableId);
        enemyAiType = Raw.Enum<EnemyAIType>(source.enemyAiType);
        (runHPRateMin, runHPRateMax) = (Percent(source.runHPRateMin), Percent(source.runHPRateMax));
        (targetChangeRateMin, targetChangeRateMax) = (Percent(source.targetChangeRateMin), Percent(source.targetChangeRateMax));
        playerSearchRate = Percent(source.playerSearchRate);
        // The cast does not check the number, so a value without a named constant is kept as it
        // is.
        acquireType = (CHARACTER_ACQUIRE_TYPE)source.acquireType;
        acquireVar1 = source.acquireVar1;
        acquireVar2 = source.acquireVar2;
        // The marker for none becomes an empty array, which lets GetActiveSkillDatas run its query
        // without a null check.
        activeSkillIds = Raw.IsNone(source.activeSkillIds) ? [] : Raw.Ints(source.activeSkillIds);
        (locName, locIntroduce) = (source.locName, Raw.IsNone(source.locIntroduce) ? "" : source.locIntroduce);
    }

    public int GetDataID() => id;

    /// <summary>
    /// Cuts off the decimals instead of rounding: 0.255 becomes 25, and anything below 0.01 becomes
    /// 0.
    /// </summary>
    static int Percent(float rate) => (int)(rate * 100);
}

public sealed class CharacterDataManager : AbstractDataManager<CharacterDataManager, CharacterJsonData, CharacterData, int>;

public sealed class CharacterDataAsset : MVDataAsset<CharacterJsonData>;
