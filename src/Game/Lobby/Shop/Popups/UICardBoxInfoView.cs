using Morvale.ObjectPooling;
using Morvale.SpriteRenderer;
using ZP.Game.Common;

/// What a box of cards holds for sure: meal tickets, how many cards, and of which tiers.
public sealed class UICardBoxInfoView : Component
{
    /// Amounts above it are shortened.
    const long Longest = 9999;

    const int Rows = 2;

    public SceneObject rewardChip;
    public Text txtChipAmount, txtCardSlot, txtCardAmount;
    public SceneObject? rewardCards;
    public SceneObject cardInfos, cardContainer;
    public UICardBoxInfoViewCard cardSample;

    MVGameObjectPoolRetriver<MVGameObjectPool>? cards;

    /// Once.
    public void Init() => cards ??= new(new(cardSample.Object, Rows, Object));

    public void Show(ItemData boxItem)
    {
        Init();
        Object.Active = true;
        var box = SkillCardBoxDataManager.Instance.FindObject(boxItem.itemTypeValue);
        rewardChip.Active = box.hasChip;
        txtChipAmount.Value = box.chipMin == box.chipMax ? Short(box.chipMin) : $"{Short(box.chipMin)} ~ {Short(box.chipMax)}";
        (txtCardSlot.Value, txtCardAmount.Value) = ($"x{box.slotCount}", $"{box.cardCount}");
        cards!.Retrive();
        foreach (var tier in SkillCardBoxTierDataManager.Instance.FindObjects(box.id)?.Values ?? Enumerable.Empty<SkillCardBoxTierData>())
        {
            if (tier.slotMin <= 0 || tier.slotCountMin <= 0) continue;
            var row = cards.Pop();
            row.MoveUnder(cardContainer);
            row.Get<UICardBoxInfoViewCard>().Draw(tier);
        }
        cardInfos.Active = cards.activeItems.Count > 0;
    }

    public void Hide()
    {
        cards?.Retrive();
        Object.Active = false;
    }

    static string Short(long amount) => amount.GetKMBTString(Longest);
}

/// Cards of one tier.
public sealed class UICardBoxInfoViewCard : Component
{
    public MVSpriteAtlasImageRenderer card;
    public UIItemTagView itemTagView;
    public Text txtSlotCount, txtCardCount;

    public void Draw(SkillCardBoxTierData tier)
    {
        card.SpriteName = $"skillcard_bg_{tier.tier}";
        itemTagView.Draw(ItemTag.Ensure);
        (txtSlotCount.Value, txtCardCount.Value) = ($"x{tier.slotMin}", $"{tier.slotCountMin}");
    }
}
