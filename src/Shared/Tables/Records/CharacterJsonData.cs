using Shared;

namespace TQ.DataAsset.RawData;

[Book("CHARACTER")]
public sealed class CharacterJsonData
{
    public int id;
    public string name = "", prefabName = "";
    public float prefabScale;
    public string charSize = "";
    [Sprite("_b", "_c")] public string thumbName = "";
    [Sprite] public string loadingResource = "", endingResource = "";
    public int portraitGroup;
    public string characterAttackType = "";
    [Sprite] public string bulletResourceName = "";
    public string bulletMoveType = "";
    public int basicLevel;
    [Refers("ENEMY_LEVEL")] public int levelTableId;
    public string enemyAiType = "";
    public float runHPRateMin, runHPRateMax, targetChangeRateMin, targetChangeRateMax, playerSearchRate;
    public int acquireType, acquireVar1, acquireVar2;
    [Refers("ENEMY_ACTIVE_SKILL")] public string activeSkillIds = "";
    public string locName = "", locIntroduce = "";
    public int battePoint;
}
