namespace TQ.Player;

public sealed class TQPlayerSkillCard : TQPlayerSystemItem<EntitySkillCard, int>
{
    public SkillCardData info { get; private set; } = null!;

    /// At its level, which is 0 before the card is unlocked.
    public SkillCardTierData tierInfo { get; private set; } = null!;

    /// At its level, or at the first.
    public SkillCardLevelData levelInfo { get; private set; } = null!;

    /// It has just become ready for its next level, and nobody was told yet.
    public bool isTriggeredLevelUpAble;

    /// Copies that its levels have used up.
    public int paidCardCount { get; private set; }

    public int level => tierInfo.lv;

    /// Copies that are left.
    public int hasCardCount => _original.totalCount - paidCardCount;

    public int requiredCardCount => tierInfo.nextReqCardCount;
    public bool hasNextLevel => requiredCardCount > 0;

    public override void Set(EntitySkillCard record)
    {
        bool wasReady = _original != null && ValidLevelUp();
        var card = SkillCardDataManager.Instance.FindObject(record.cardId);
        var tiers = SkillCardTierDataManager.Instance;
        var tier = tiers.FindObject(card.tier, record.level);
        var atLevel = SkillCardLevelDataManager.Instance.FindObject(record.cardId, record.level == 0 ? 1 : record.level);
        int paid = tier.lv == 0 ? 0 : tiers.FindObject(card.tier, tier.lv - 1).totalNextReqCardCount;

        base.Set(record);
        info = card;
        tierInfo = tier;
        levelInfo = atLevel;
        paidCardCount = paid;
        _parent!.UpdateNewItemCount();
        if (!wasReady && ValidLevelUp()) isTriggeredLevelUpAble = true;
    }

    /// There are copies enough for the next level.
    public bool IsEnough => hasCardCount >= requiredCardCount;

    /// The player has the copies and the price of the next level.
    public bool ValidLevelUp() => hasNextLevel && IsEnough && TQCostTypeExt.HasCost(owner, tierInfo.GetNextCost());
}
