/*
 * Carries one SPECIAL_SKILL row: trigger says when it acts, triggerTarget what it then does.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("SPECIAL_SKILL")]
public sealed class SpecialSkillJsonData
{
    public int id;
    public string targetTowerCategory = "";
    [Refers("TOWER")] public int targetTowerId;
    public int expandBuildCount;
    public float castProbability, effectValue;
    public string trigger = "", triggerTarget = "";
    /// <summary>
    /// With the triggerTarget BUFF this is the id of a BUFF row.
    /// </summary>
    public int triggerValue;
    public string locNotice = "", locNoticeParam = "";
}
