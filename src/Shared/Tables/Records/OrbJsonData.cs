/*
 * Carries one ORB row; buffIds is text and may list several buffs, while skillCardId names a
 * single card.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("ORB")]
public sealed class OrbJsonData
{
    public int id;
    [Refers("BUFF")] public string buffIds = "";
    [Refers("SKILL_CARD")] public int skillCardId;
    public int orbCost;
    [Sprite] public string resourceName = "", uiResourceName = "";
    public string orbColor = "", locOrbNameId = "", locOrbDescId = "";
}
