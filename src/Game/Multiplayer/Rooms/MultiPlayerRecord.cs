/// One member's part in a shared night.
public sealed class MultiPlayerRecord(int playerId)
{
    public const int Alive = 1, Dead = 2;

    public readonly int playerId = playerId;
    public Dictionary<TOWER_CATEGORY, int> maxUpgrades { get; } = [];
    public Dictionary<TOWER_CATEGORY, int> upgradeCounts { get; } = [];
    public Dictionary<TOWER_CATEGORY, int> buildCounts { get; } = [];
    public List<int> obtainedOrbs { get; } = [];
    public long earnGold, earnEnergy, giftGold, giftEnergy, receiveGold, receiveEnergy;

    /// Never above 0.
    public long spendGold, spendEnergy;

    public int giftCount, removeTowerCount, useTeamSkillCount, mainCharacterAlive = Alive;

    /// The most that one tower made at once.
    public long earnBedMaxGold, earnAtmMaxGold, earnIVMaxGold, earnMaxEnergy;

    public void RecordBuildCount(TOWER_CATEGORY category) => buildCounts[category] = buildCounts.GetValueOrDefault(category) + 1;

    public void RecordUpgrade(TOWER_CATEGORY category, int towerId)
    {
        maxUpgrades[category] = Math.Max(maxUpgrades.GetValueOrDefault(category), towerId);
        upgradeCounts[category] = upgradeCounts.GetValueOrDefault(category) + 1;
    }

    /// Totals of the whole night.
    public void RecordEarnResources(long gold, long energy)
    {
        if (gold > 0) earnGold = gold;
        if (energy > 0) earnEnergy = energy;
    }

    public void RecordSpendResources(long gold, long energy)
    {
        if (gold < 0) spendGold = gold;
        if (energy < 0) spendEnergy = energy;
    }

    public void RecordGift(long gold, long energy)
    {
        giftGold += Math.Max(gold, 0);
        giftEnergy += Math.Max(energy, 0);
        giftCount++;
    }

    /// As floats hold them: all clients must come to the same checksum.
    public void RecordReceive(long gold, long energy)
    {
        receiveGold += (long)(float)Math.Max(gold, 0);
        receiveEnergy += (long)(float)Math.Max(energy, 0);
    }

    public void RecordTowerEarnMax(TOWER_CATEGORY category, SpecialTowerType special, long amount)
    {
        switch (category)
        {
            case TOWER_CATEGORY.BED: earnBedMaxGold = Math.Max(earnBedMaxGold, amount); break;
            case TOWER_CATEGORY.PHARMACY: earnMaxEnergy = Math.Max(earnMaxEnergy, amount); break;
            case TOWER_CATEGORY.PRODUCE: earnIVMaxGold = Math.Max(earnIVMaxGold, amount); break;
            case TOWER_CATEGORY.PHARMACY_ACCELERATOR: break;
            default:
                if (special == SpecialTowerType.ATM) earnAtmMaxGold = Math.Max(earnAtmMaxGold, amount);
                break;
        }
    }

    public void RecordUseTeamSkill() => useTeamSkillCount++;

    public void RecordOrbs(BattlePlayer side)
    {
        foreach (var orb in side.obtainedOrbs) obtainedOrbs.Add(orb.orbData!.id);
    }

    public long GetBuildCount() => buildCounts.Values.Sum(static count => (long)count);

    public long GetUpgradeCount() => upgradeCounts.Values.Sum(static count => (long)count);

    public long GetCheckSum() =>
        GetBuildCount() + GetUpgradeCount() + earnGold + spendGold + giftGold + receiveGold + earnEnergy + spendEnergy + giftEnergy + receiveEnergy;

    public void Dispose()
    {
        maxUpgrades.Clear();
        upgradeCounts.Clear();
        buildCounts.Clear();
    }
}
