using Shared;

namespace TQ.DataAsset.RawData;

[Book("ENEMY_ACTIVE_SKILL")]
public sealed class EnemyActiveSkillJsonData
{
    public int id;
    public string skillType = "";
    [Refers("BUFF")] public int buffId;
    public float coolTime;
    public int effectValue, effectRange;
    public string targetCategory = "";
    public int targetCount;
    public string locSkillName = "", locSkillExp = "";
}
