using Morvale.ObjectPooling;
using ZP.Game.Common;

/// Discloses what a box of cards may hold: the share of each tier, and of each card in it.
public sealed class PopupCardBoxProb : PopupItem
{
    const int Rows = 2;

    public Text txtName, txtDesc;
    public SceneObject? chipInfo;
    public Text? txtChipCount;
    public SceneObject probItemContainer;
    public UICardBoxProbItem probItemSample;

    MVGameObjectPoolRetriver<MVGameObjectPool> tiers = null!;

    public override void Init() => tiers = new(new(probItemSample.Object, Rows, Object));

    public void Show(int boxItemId)
    {
        var item = ItemDataManager.Instance.FindObject(boxItemId);
        (txtName.Value, txtDesc.Value) = (item.GetName(), item.GetExplain());
        chipInfo?.Active = false;
        tiers.Retrive();
        foreach (var data in CreateProbItemData(item.itemTypeValue))
        {
            var row = tiers.Pop();
            row.MoveUnder(probItemContainer);
            row.Get<UICardBoxProbItem>().Draw(data);
        }
    }

    /// Tier by tier, without those that never come. A box that cannot be worked out has none.
    public static List<UICardBoxProbItemData> CreateProbItemData(int skillCardBoxId)
    {
        List<UICardBoxProbItemData> rows = [];
        try
        {
            var box = SkillCardBoxDataManager.Instance.FindObject(skillCardBoxId);
            foreach (var tier in Predict(box).Where(static one => one.predictionCardCount > 0)) rows.Add(Describe(box, tier));
        }
        catch (Exception error) { Log.Warning($"Nobody can tell the odds of the card box {skillCardBoxId}: {error.Message}"); }
        return rows;
    }

    /// How many cards of each tier are to be expected. Just as the server draws: for slots above the least numbers tiers draw by their
    /// weights, and the lowest tier fills up the rest.
    static List<TierCards> Predict(SkillCardBoxData box)
    {
        List<TierCards> tiers = [.. SkillCardBoxTierDataManager.Instance.FindObjects(box.id)!.Values.Select(tier => new TierCards(tier))];
        int lowest = tiers.Min(tier => tier.tierInfo.tier), sure = tiers.Sum(tier => tier.tierInfo.slotMin), weights = tiers.Sum(tier => tier.tierInfo.prob);
        float above = 0;
        foreach (var tier in tiers)
        {
            var info = tier.tierInfo;
            tier.calNormalizedProb = (float)info.prob / weights;
            float perSlot = (info.slotCountMax - info.slotCountMin) * 0.5f + info.slotCountMin;
            tier.predictionCardCount = tier.calNormalizedProb * (box.slotCount - sure) * perSlot + perSlot * info.slotMin;
            if (info.tier > lowest) above += tier.predictionCardCount;
        }
        tiers.Find(tier => tier.tierInfo.tier == lowest)!.predictionCardCount = box.cardCount - above;
        foreach (var card in SkillCardPackDataManager.Instance.FindObjects(box.cardPackId)!.Values)
        {
            int tier = SkillCardDataManager.Instance.FindObject(card.cardItem.itemTypeValue).tier;
            if (tiers.Find(one => one.tierInfo.tier == tier) is not { } its) continue;
            its.packCards.Add(card);
            its.cardsTotalProb += card.prob;
        }
        return tiers;
    }

    static UICardBoxProbItemData Describe(SkillCardBoxData box, TierCards tier)
    {
        float share = tier.predictionCardCount / box.cardCount, even = share / tier.packCards.Count * 100;
        return new(UISkillCardTierTagView.GetName(tier.tierInfo.tier), tier.packCards.OrderByDescending(card => card.prob).Select(card =>
        {
            var info = SkillCardDataManager.Instance.FindObject(card.cardItem.itemTypeValue);
            return UICardBoxProbItemContent.EncodeMessage(info.id, info.locName.GetML(), share * ((float)card.prob / tier.cardsTotalProb) * 100, even);
        }), tier.tierInfo.tier, share * 100);
    }

    sealed class TierCards(SkillCardBoxTierData tierInfo)
    {
        public readonly SkillCardBoxTierData tierInfo = tierInfo;
        public readonly List<SkillCardPackData> packCards = [];
        public int cardsTotalProb;
        public float calNormalizedProb, predictionCardCount;
    }
}
