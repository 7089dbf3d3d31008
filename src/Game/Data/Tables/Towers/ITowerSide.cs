/// What towers ask of a side of a battle: its cards and its buffs.
public interface ITowerSide
{
    ISideCards? Cards { get; }

    /// A stat as the side's tower has it. The object is -1 for one that is not built yet.
    float AdjustBuff(TowerData tower, BuffType type, float basicStat, int objectId);

    long AdjustBuff_Long(TowerData tower, BuffType type, long basicStat, int objectId);
}

public interface ISideCards
{
    /// Equipped, or gained during the battle.
    bool HasSkill(int cardId);

    /// None for a card that was gained during the battle.
    SkillCardLevelData? GetSkillCardData(int cardId);

    /// What the cards add to the chance and the value of a tower's own effect. The tower is the first step of its line.
    (float probability, float value) GetHardCodingBuffSkill(int towerId);
}
