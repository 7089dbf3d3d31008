public static class EmblemIcons
{
    /// -1: none.
    public static void ShowEmblem(this MVSpriteAtlasImageRenderer image, int emblemId)
    {
        image.visible = emblemId != -1;
        if (emblemId != -1) image.SpriteName = ItemDataManager.Instance.GetItemData(ITEM_TYPE.EMBLEM, emblemId)?.iconResource;
    }
}
