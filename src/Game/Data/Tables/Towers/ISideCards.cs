/// The cards of a side in a battle.
public interface ISideCards
{
    /// Equipped, or gained during the battle.
    bool HasSkill(int cardId);

    /// What its cards add to the chance and the value of a tower's own effect. The tower is the first step of its line.
    (float probability, float value) GetHardCodingBuffSkill(int towerId);
}
