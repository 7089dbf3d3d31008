using Morvale.SpriteRenderer;

/// Who plays along in a room.
public sealed class BattlePreviewPlayerIcon : Component
{
    public MVSpriteAtlasImageRenderer unitImage, emblemImage;
    public Text txtLv, txtNickname;

    /// An emblem of -1 is none.
    public void Setup(string nickname, int characterId, int level, int emblemId)
    {
        unitImage.SpriteName = CharacterDataManager.Instance.FindObject(characterId).thumbName;
        var emblem = emblemId == -1 ? null : ItemDataManager.Instance.GetItemData(ITEM_TYPE.EMBLEM, emblemId);
        emblemImage.Object.Active = emblem != null;
        if (emblem != null) emblemImage.SpriteName = emblem.iconResource;
        (txtLv.Value, txtNickname.Value) = ($"Lv.{level}", nickname);
    }
}
