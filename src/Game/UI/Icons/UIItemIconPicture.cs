using Morvale.SpriteRenderer;
using Morvale.UI;

/// What the square icons share: a picture or a card, the amount in a corner, a tag.
public abstract class UIItemIconPicture : UIItemIcon
{
    /// Units from the icon's edges to the amount.
    const float AmountPadding = 10;

    /// Amounts above it are shortened.
    const long Longest = 9999;

    protected static readonly Colour dimmed = new(0.5f, 0.5f, 0.5f);

    public Picture bg, dimd;
    public MVSpriteAtlasImageRenderer thumb;
    public UISkillCard skillCard;
    public MVAtlasLabel txtAmount;
    public UIItemTagView itemTagView;

    protected abstract string ResourceOf(ItemData data);

    protected virtual string BeforeAmount => "";

    /// As its file fills it, until it is drawn.
    protected override void Created()
    {
        if (itemData != null) return;
        dimd.Enabled = false;
        UIItemIconDisplayOption.GetDefault().AlignLabel(txtAmount, AmountPadding);
    }

    public override void Draw(int index, ItemData data, long amount, ItemTag itemTag, UIItemIconDisplayOption? displayOption = null)
    {
        base.Draw(index, data, amount, itemTag, displayOption);
        var option = displayOption ?? UIItemIconDisplayOption.GetDefault();
        bool isCard = data.itemType == ITEM_TYPE.SKILL_CARD;
        thumb.Object.Active = !isCard;
        skillCard.Object.Active = isCard;
        if (isCard) skillCard.Draw(SkillCardDataManager.Instance.FindObject(data.itemTypeValue));
        else
        {
            thumb.visible = true;
            thumb.SpriteName = ResourceOf(data);
        }
        txtAmount.Object.Active = option.ShowsLabel(amount);
        txtAmount.Draw(BeforeAmount + AmountOf(data, amount, Longest));
        option.AlignLabel(txtAmount, AmountPadding);
        if (data.isHidden) Log.Warning($"The item {data.id} is hidden, and yet it is shown.");
    }

    public override void ShowBackground() => bg.Enabled = true;
    public override void HideBackground() => bg.Enabled = false;
    public override void ShowItemTag() => itemTagView.Draw(itemTag);
    public override void HideItemTag() => itemTagView.Clear();

    public override void Clear()
    {
        thumb.Object.Active = false;
        skillCard.Object.Active = true;
        skillCard.Clear();
        thumb.visible = false;
        txtAmount.Clear();
        itemTagView.Clear();
        base.Clear();
    }
}

public sealed class UIItemIconDefault : UIItemIconPicture
{
    public override Style style => Style.Default;

    protected override string ResourceOf(ItemData data) => data.iconResource;

    /// Without a background there is nothing to lay a cover on: the picture itself turns grey.
    public override void ShowDimd()
    {
        dimd.Enabled = bg.Enabled;
        if (!bg.Enabled) thumb.image?.Colour = dimmed;
        skillCard.ShowDimd();
    }

    public override void HideDimd()
    {
        dimd.Enabled = false;
        thumb.image?.Colour = Colour.White;
        skillCard.HideDimd();
    }
}

public sealed class UIItemIconLarge : UIItemIconPicture
{
    public override Style style => Style.Large;

    protected override string ResourceOf(ItemData data) => data.iconResourceLarge;

    protected override string BeforeAmount => "x ";

    public override void ShowDimd()
    {
        dimd.Enabled = true;
        txtAmount.Dimd(true);
    }

    public override void HideDimd()
    {
        dimd.Enabled = false;
        txtAmount.Dimd(false);
    }
}
