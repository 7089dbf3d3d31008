namespace Content;

/// Buffs that do the opposite of what they say, and add-ons that can never be bought.
public sealed class BuffRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        foreach (var (buff, fault) in tables.Of<BuffData>("BUFF", report))
            if (buff.buffBuildDiscount > 0 || buff.buffUpgradeDiscount > 0) fault("buffBuildDiscount, buffUpgradeDiscount: below 0 is cheaper");
        var bought = new Dictionary<(TOWER_CATEGORY, ADDON_TYPE), int>();
        foreach (var (addon, fault) in tables.Of<TowerAddonData>("TOWER_ADDON", report))
        {
            int next = bought.GetValueOrDefault((addon.towerType, addon.addOnType));
            if (addon.fixCount != next) fault($"fixCount: {next} should come here, without a gap from 0");
            bought[(addon.towerType, addon.addOnType)] = addon.fixCount + 1;
        }
        foreach (var (box, fault) in tables.Of<BuffBoxData>("BUFF_BOX", report))
            if (box.buffBoxItemIds.Length == 0) fault("buffBoxItemIds: the box is empty");
    }
}
