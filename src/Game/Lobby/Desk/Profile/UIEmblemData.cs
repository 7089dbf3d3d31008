using Morvale.UI;

/// A badge as lists show it. Without a player nobody owns it.
public sealed class UIEmblemData(EmblemData info, TQPlayer? player)
{
    public readonly EmblemData info = info;
    public readonly ItemData itemData = ItemDataManager.Instance.GetItemData(ITEM_TYPE.EMBLEM, info.id)!;

    /// The player's own one, if there is any.
    public readonly TQPlayerEmblem? playerData = player?.emblems.Find(info.id);

    public readonly bool isEquipped = player?.emblems.Current is { } worn && player.emblems.Find(info.id)?.id == worn.id;

    /// What it is the reward of.
    public MissionStepData? Task => MissionStepDataManager.Instance.GetAllObjects().SelectMany(static mission => mission.Value.Values)
        .FirstOrDefault(step => RewardDataManager.Instance.FindObjects(step.rewardId)?.Values.Any(slot => slot.itemId == itemData.id) == true);
}

/// A badge of the list.
public sealed class UIEmblemItem : MVListItem
{
    public Picture bg;
    public TQBadgeView badgeView;
    public MVSpriteAtlasImageRenderer thumb;
    public SceneObject tagEquipped, tagNoHas, selecteFocus;

    public override void DrawItem(bool selected)
    {
        if (_data is not UIEmblemData data) return;
        bg.Enabled = true;
        badgeView.SetValue(TQBadgeType.NEW_EMBLEM, data.info.id);
        badgeView.active = true;
        thumb.visible = true;
        thumb.SpriteName = data.itemData.iconResource;
        tagEquipped.Active = data.isEquipped;
        tagNoHas.Active = data.playerData == null;
        selecteFocus.Active = selected;
    }

    public override void ClearItem()
    {
        bg.Enabled = badgeView.active = thumb.visible = false;
        tagEquipped.Active = tagNoHas.Active = selecteFocus.Active = false;
    }

    public void OnDetail() { }
}
