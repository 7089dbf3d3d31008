using Shared;

namespace TQ.DataAsset.RawData;

[Book("CHARACTER_SKILL")]
public sealed class CharacterSkillJsonData
{
    [Refers("CHARACTER")] public int characterId;
    public int level;
    [Refers("SKILL_CARD")] public int skillCardId;
    [Refers("COST")] public int nextCostId;
}
