/*
 * Carries one TOWER row, a single step of a tower that nextTowerId links to the next.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("TOWER")]
public sealed class TowerJsonData
{
    public int id;
    public string name = "";
    public int level;
    /// <summary>
    /// Along the chain the ids must rise and the level must follow on; the last step has -1, and 0
    /// is a fault there.
    /// </summary>
    [Refers("TOWER")] public int nextTowerId, reqTowerId;
    public int costGold, costEnergy;
    public string towerType = "";
    public int menuGroup;
    [Refers("TOWER")] public int originTowerId;
    public int openClearCampaignId;
    [Refers("SKILL_CARD")] public int linkedSkillCardId;
    public string displayCardDetail = "", towerPrefabName = "";
    [Sprite] public string towerResource = "", bulletResource = "", uiResource = "";
    public float uiResourceScale;
    [Sprite] public string uiBulletResource = "";
    public float uiBulletRotation;
    public string uiBulletLocalPosXY = "", bulletMoveType = "";
    [Refers("BUFF")] public int buffId;
    /// <summary>
    /// A door needs -1, or bots never mend it.
    /// </summary>
    public int maxbuildcount;
    public long atk, def, hp;
    public float atkSpd, atkRange, criRate, criDmg, registCriRate, resGold, resEnergy, avd, acc, effectProb, effectValue;
    public string locName = "", locExplain = "", locExplainParam = "", locComment = "";
    public string hitSFX = "", brokenSFX = "", selectSFX = "", effectType = "";
}
