using StatType = PlayerPassiveStatData.StatType;

/// What a tube of the lab shows. Levels rise here at once; the server hears of them later and may refuse.
public sealed class UIPlayerPassiveData : IComparable<UIPlayerPassiveData>
{
    /// Of the remaining way, for each frame: how fast a tube empties and its glow goes.
    const float Drain = 0.18f;

    const float Dark = 0.02f;

    /// At the level that is shown.
    public PlayerPassiveStatData info;

    /// As the server has it.
    public int keepedLevel;

    /// Paid here since the server last agreed.
    public List<TQCost> cachedUsedCosts = [];

    /// From 0 to 1, after a level.
    public float brightness;

    /// Its texts are old.
    public bool markerChangedInfo;

    /// It is emptying.
    public bool lockedUpgrade;

    public int statId => info.statId;
    public StatType statType => info.statType;
    public int level => info.level;
    public int maxLevel => info.maxLevel;
    public float statValue => info.statValue;
    public string valueName => info.locValueName.GetML();
    public string valueUnit => info.locValueUnit.GetML();
    public bool isMaxLevel => level == maxLevel;
    public float nextStatValue => isMaxLevel ? statValue : At(level + 1).statValue;

    public UIPlayerPassiveData(PlayerPassiveStatData info) => (this.info, keepedLevel) = (info, info.level);

    public int CompareTo(UIPlayerPassiveData? other) => info.orderNo.CompareTo(other?.info.orderNo ?? 0);

    public TQCost GetUpgradeCost() => info.GetNextCost();

    public void Commit() => Commit(level, cachedUsedCosts.Count);

    /// The server agreed to this much. What came since then still waits.
    public void Commit(int agreedLevel, int agreedCosts)
    {
        keepedLevel = agreedLevel;
        cachedUsedCosts.RemoveRange(0, agreedCosts);
    }

    public void Rollback(TQPlayer owner)
    {
        info = At(keepedLevel);
        foreach (var cost in cachedUsedCosts) owner.RefundCost(cost);
        cachedUsedCosts.Clear();
        MarkChangedInfo();
    }

    public void NextLevel()
    {
        info = At(level + 1);
        brightness = 1;
        MarkChangedInfo();
    }

    public void MarkChangedInfo() => markerChangedInfo = true;

    public void UnmarkChangedInfo() => markerChangedInfo = false;

    public void LockUpgrade() => lockedUpgrade = true;

    public void UpdateBrightness()
    {
        if (brightness <= 0) return;
        brightness *= 1 - Drain;
        if (brightness < Dark) brightness = 0;
    }

    /// One frame of emptying. True when it is empty.
    public bool UpdateFlush()
    {
        if (level <= 1) return true;
        info = At(level - Math.Max(1, (int)((level - 1) * Drain)));
        MarkChangedInfo();
        return false;
    }

    PlayerPassiveStatData At(int wanted) => PlayerPassiveStatDataManager.Instance.FindObject(statId, wanted);
}
