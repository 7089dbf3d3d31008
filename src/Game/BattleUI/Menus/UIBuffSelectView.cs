using Morvale.ObjectPooling;

/// The boosts among which the selected tower's card lets the player choose, and their one price.
public sealed class UIBuffSelectView : Component
{
    /// Rows made in advance.
    const int Spare = 5;

    public UIBuffSelectItem buffSampleItem;
    public SceneObject objectPoolParentTransform, buffItemListParent;
    public UIBattleCostButton buffCostBtn;

    readonly List<UIBuffSelectItem> uIBuffSelectItems = [];
    MVGameObjectPool? itemObjectPool;

    static BattleUIManager Root => BattleUIManager.Instance!;
    static BattlePlayer Side => Root.Battle!.GetMyPlayer()!;

    public void Show()
    {
        Hide();
        if (Root.MainProcessUI.GetSelectedTower() is not { } tower || GetBox(tower) is not { } box) return;
        buffItemListParent.Active = true;
        int applied = box.GetBoxItemData(Side.towerManager.towerBuffHolder.GetInGameBuffs(tower.GetObjectID()));
        foreach (int id in box.buffBoxItemIds) AddRow(BuffBoxItemDataManager.Instance.FindObject(id), id == applied);
        buffCostBtn.SetCost(box.costGold, box.costEnergy, false, null);
        OnUpdate();
    }

    public void Hide()
    {
        foreach (var item in uIBuffSelectItems)
        {
            item.ClearItem();
            itemObjectPool!.Push(item.Object);
        }
        uIBuffSelectItems.Clear();
        buffItemListParent.Active = false;
    }

    /// The side's gold or energy changed.
    public void OnUpdate() => buffCostBtn.OnUpdateBasic(Side);

    public void OnSelect(UIBuffSelectItem item)
    {
        if (item.IsApplied())
        {
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "MICROSCOPE_BUFF_ALREADY_APPLIED".GetML());
            return;
        }
        Log.Info("Selected : " + item.Object.Name);
        foreach (var other in uIBuffSelectItems) other.Unselected();
        item.Selected();
    }

    /// Says all that is missing.
    public void OnClickBuyBuff()
    {
        if (uIBuffSelectItems.Find(item => item.IsSelected()) is not { } choice)
        {
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "MICROSCOPE_BUFF_NOT_SELECTED".GetML());
            return;
        }
        var (gold, energy, side) = (buffCostBtn.costGold, buffCostBtn.costEnergy, Side);
        if (side.playerGold < gold) UIBattleCostButton.SayGoldIsShort();
        if (side.playerEnergy < energy) UIBattleCostButton.SayEnergyIsShort();
        if (side.playerGold < gold || side.playerEnergy < energy || Root.MainProcessUI.GetSelectedTower() is not { } tower) return;
        Root.Battle!.ChangeBuffBoxItem(tower.GetObjectID(), choice.BuffItemdata!.id, Root.Battle.MainPlayerID, (int)gold, (int)energy);
        Root.MainProcessUI.HideAll();
    }

    /// The one of the tower's card, at the level that the side has.
    static BuffBoxData? GetBox(TowerObject tower)
    {
        int card = tower.towerTemplate.linkedSkillCardId;
        if (card == -1 || Side.cardSystem?.GetSkillCardData(card) is not { } level || level.buffBoxId == -1) return null;
        return BuffBoxDataManager.Instance.FindObject(level.buffBoxId);
    }

    void AddRow(BuffBoxItemData row, bool isApplied)
    {
        itemObjectPool ??= new(buffSampleItem.Object, Spare, objectPoolParentTransform);
        var made = itemObjectPool.Pop();
        made.MoveUnder(buffItemListParent);
        var item = made.Get<UIBuffSelectItem>();
        item.DrawItem(row, isApplied);
        uIBuffSelectItems.Add(item);
    }
}

/// One of them.
public sealed class UIBuffSelectItem : Component
{
    public Picture backgroundImage;
    public MVSpriteAtlasImageRenderer iconImage;
    public Text buffText;

    /// The tower gives it now.
    public SceneObject? applyingObject;

    public SceneObject selectedObject;
    public Colour normalColor = Colour.White, appliedColor = Colour.White;

    public BuffBoxItemData? BuffItemdata { get; private set; }

    public void DrawItem(BuffBoxItemData row, bool isApplied)
    {
        BuffItemdata = row;
        applyingObject?.Active = isApplied;
        backgroundImage.Colour = isApplied ? appliedColor : normalColor;
        selectedObject.Active = false;
        buffText.Value = row.GetBuffExplain();
        iconImage.SpriteName = row.activateResource;
    }

    public void OnClick() => Object.FindAbove<UIBuffSelectView>()!.OnSelect(this);

    public void Selected() => selectedObject.Active = true;
    public void Unselected() => selectedObject.Active = false;
    public bool IsSelected() => selectedObject.Active;
    public bool IsApplied() => applyingObject is { Active: true };
    public void ClearItem() => BuffItemdata = null;
}
