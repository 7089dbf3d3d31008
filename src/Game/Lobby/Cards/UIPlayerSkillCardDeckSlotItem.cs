using Morvale.UI;

/// A tab that leads to one of the player's decks.
public sealed class UIPlayerSkillCardDeckSlotItem : MVListItem
{
    static readonly Colour shaded = new(0.5f, 0.5f, 0.5f);

    public Picture bg;
    public SceneObject bgFocus;
    public MVAtlasLabel txtLabel;
    public SceneObject iconLock, emptySlotAlert;
    public MVAtlasLabel txtEquippedSlotCount;
    public List<Looks> targets = [];
    public Colour targetsColorActive = Colour.White, targetsColorDeactive = shaded;
    public Colour labelColorActive = Colour.White, labelColorDeactive = shaded;
    public Colour bgColorActive = Colour.White, bgColorDeactive = shaded;

    public UIPlayerSkillCardDeckSlotData? data => _data as UIPlayerSkillCardDeckSlotData;

    public override void DrawItem(bool selected)
    {
        if (data is not { status: UIPlayerSkillCardDeckSlotData.Status.OPEN } deck)
        {
            ClearItem();
            return;
        }
        int empty = deck.CountEmptySlot;
        emptySlotAlert.Active = empty > 0;
        if (empty > 0) txtEquippedSlotCount.text = $"{deck.CountTotalSlot - empty} / {deck.CountTotalSlot}";
        txtLabel.Object.Active = true;
        txtLabel.text = $"{deck.presetNo}";
        txtLabel.color = selected ? labelColorActive : labelColorDeactive;
        iconLock.Active = false;
        Light(selected);
    }

    public override void ClearItem()
    {
        emptySlotAlert.Active = txtLabel.Object.Active = false;
        iconLock.Active = true;
        Light(false);
    }

    public void OnDown() => TriggerClickItem();

    void Light(bool on)
    {
        bg.Colour = on ? bgColorActive : bgColorDeactive;
        bgFocus.Active = on;
        foreach (var target in targets)
            if (target is IColoured coloured) coloured.Colour = on ? targetsColorActive : targetsColorDeactive;
    }
}
