/*
 * Holds the skill cards, with two counts that stand as UpdateNewItemCount last left them; Update
 * turns a card's level-up trigger into a call to visit the card inventory.
 */
namespace TQ.Player;

public sealed class TQPlayerSkillCards : TQPlayerSystem<TQPlayerSkillCard, EntitySkillCard, int>
{
    int accessableCardCount, unlockedCardCount;

    public override void Update(IEnumerable<EntitySkillCard>? records)
    {
        if (records == null) return;
        base.Update(records);
        foreach (var card in _list)
        {
            if (!card.isTriggeredLevelUpAble) continue;
            // Used up here, so the next Update doesn't ask for the same visit again.
            card.isTriggeredLevelUpAble = false;
            owner.mainSceneEvent.requiredVisitCardInventory = true;
        }
    }

    public override void UpdateNewItemCount()
    {
        base.UpdateNewItemCount();
        (accessableCardCount, unlockedCardCount) = (0, 0);
        foreach (var card in _list)
        {
            if (card.level > 0) unlockedCardCount++;
            // A level 2 card counts in both, a level 0 card only here, and only if ValidLevelUp
            // holds.
            if (card.level > 0 || card.ValidLevelUp()) accessableCardCount++;
        }
    }

    public int GetUnlockedCardCount() => unlockedCardCount;

    /// Those that can be unlocked now count too.
    public int GetAccessableCardCount() => accessableCardCount;

    public bool HasLevelUpAble()
    {
        foreach (var card in _list)
            if (card.ValidLevelUp()) return true;
        return false;
    }
}
