namespace Content;

/// Buffs that do the opposite of what they say, and boosts and add-ons that nobody gets.
public sealed class BuffRules : ITableRule
{
    public void Check(IReadOnlyDictionary<string, DataTable> tables, Report report)
    {
        foreach (var (line, buff) in tables.Rows<BuffData>("BUFF"))
            if (buff.buffBuildDiscount > 0 || buff.buffUpgradeDiscount > 0) report.Add(tables, "BUFF", line, "buffBuildDiscount, buffUpgradeDiscount: only numbers below 0 make it cheaper");
        foreach (var (line, box) in tables.Rows<BuffBoxData>("BUFF_BOX"))
            if (box.buffBoxItemIds.Length == 0) report.Add(tables, "BUFF_BOX", line, "buffBoxItemIds: the box is empty");
        var bought = new Dictionary<(TOWER_CATEGORY, ADDON_TYPE), int>();
        foreach (var (line, addon) in tables.Rows<TowerAddonData>("TOWER_ADDON"))
        {
            int next = bought.GetValueOrDefault((addon.towerType, addon.addOnType));
            if (addon.fixCount != next) report.Add(tables, "TOWER_ADDON", line, $"fixCount: {next} must stand here");
            bought[(addon.towerType, addon.addOnType)] = addon.fixCount + 1;
        }
    }
}
