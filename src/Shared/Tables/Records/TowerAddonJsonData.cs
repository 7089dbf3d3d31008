/*
 * Carries one TOWER_ADDON row; fixCount rises from 0 without a gap for the same towerType and
 * addOnType.
 */
using Shared;

namespace TQ.DataAsset.RawData;

[Book("TOWER_ADDON")]
public sealed class TowerAddonJsonData
{
    public string towerType = "", addOnType = "";
    public int fixCount, fixCostGold, fixCostEnergy;
    [Refers("SPECIAL_SKILL")] public int specialSkillId;
    public string showInMenu = "";
    [Sprite] public string iconResource = "";
    public string locName = "", locExplain = "";
}
