/*
 * Carries one level of a skill card with the buffs, skills and towers it names.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SKILL_CARD_LEVEL")]
public sealed class SkillCardLevelJsonData
{
    [Refers("SKILL_CARD")] public int id;
    /// <summary>
    /// The levels of a card follow without a gap up to the last of its tier: 3 right after 1 is a
    /// fault.
    /// </summary>
    public int level;
    [Refers("BUFF_SERVER")] public int serverBuffId;
    /// <summary>
    /// Text, because ACTIVE_SKILL has words as keys, such as gas.
    /// </summary>
    [Refers("ACTIVE_SKILL")] public string activeSkillId = "";
    [Refers("BUFF")] public string buffIds = "";
    [Refers("SPECIAL_SKILL")] public string specialBuffIds = "";
    [Refers("BUFF_BOX")] public int buffBoxId;
    [Refers("TOWER")] public int linkedOriginTowerId, invisibleTowerId, freeTowerId;
    public string freeUpgradeCateogry = "";
    public int startGoldAmount, startEnergyAmount;
    public string moduleEffectType = "";
    public float moduleEffectProb, moduleEffectValue;
    [Refers("BUFF")] public int moduleSpTypeValue;
    public int moduleEffectTick, moduleEffectTargetNum, moduleFireCount;
    public string locStaticExplain = "", locExplain = "", locIngameExplain = "", locIngameExpParams = "";
}
