/*
 * Carries one ORB_GROUP row, whose orbSkillIds may list several ORB rows.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("ORB_GROUP")]
public sealed class OrbGroupJsonData
{
    public int id;
    [Refers("ORB")] public string orbSkillIds = "";
    public string prefabName = "";
}
