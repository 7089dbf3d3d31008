using Morvale.UI;

/// A player in one picture: the character, how strong it is, and the badge that is worn.
public sealed class UIBattlePlayerIcon : Component
{
    public MVSpriteAtlasImageRenderer unitImage, emblemImage;
    public MVAtlasLabel txtLv;
    public Text txtNickname;

    /// Emblem -1: none is worn.
    public void Draw(int characterId, int skillLevel, int emblemId, string nickname)
    {
        unitImage.SpriteName = CharacterDataManager.Instance.FindObject(characterId).thumbName;
        var emblem = ItemDataManager.Instance.GetItemData(ITEM_TYPE.EMBLEM, emblemId);
        emblemImage.Object.Active = emblem != null;
        if (emblem != null) emblemImage.SpriteName = emblem.iconResource;
        txtLv.text = $"Lv.{skillLevel}";
        txtNickname.Value = nickname;
    }
}
