using Morvale.Utils;

/// What screens of the lobby and of battles share.
public static partial class TQUIUtils
{
    public static string GetBuildTabMenuLabel(TOWER_MENU_GROUP value) => value switch
    {
        TOWER_MENU_GROUP.BASIC => "BATTLE_MENU_0".GetML(),
        TOWER_MENU_GROUP.ATTACK => "BATTLE_MENU_3".GetML(),
        TOWER_MENU_GROUP.DEFENSE => "BATTLE_MENU_2".GetML(),
        TOWER_MENU_GROUP.SPECIAL => "BATTLE_MENU_4".GetML(),
        TOWER_MENU_GROUP.BUFF => "BATTLE_MENU_5".GetML(),
        _ => ""
    };

    /// Why a skill cannot be bought: the first reason that counts.
    public static string ToInvalidMessage(TQPlayerSkills.BuyValidation validationResult, int reqCampaignDay) => validationResult switch
    {
        _ when validationResult.HasFlag(TQPlayerSkills.BuyValidation.REQ_CAMPAIGN) => "PLAYERSKILL_REQ_CAMPAIGN".GetML($"{reqCampaignDay}"),
        _ when validationResult.HasFlag(TQPlayerSkills.BuyValidation.LOCK_PREV_SKILL) => "PLAYERSKILL_LOCK_PREV_SKILL".GetML(),
        _ when validationResult.HasFlag(TQPlayerSkills.BuyValidation.LOCK_LINKED_SKILL) => "PLAYERSKILL_LOCK_LINKED_SKILL".GetML(),
        _ when validationResult.HasFlag(TQPlayerSkills.BuyValidation.ALREADY_HAS) => "PLAYERSKILL_ALREADY_HAS".GetML(),
        _ => ""
    };

    /// The picture of a tower, and the bullet that lies on it, where the table has one.
    public static void DrawTowerThumb(MVSpriteAtlasImageRenderer thumb, TowerData towerData, MVSpriteAtlasImageRenderer? thumbBullet)
    {
        thumb.SpriteName = towerData.uiResource;
        if (thumb.image is { Sprite: { } sprite } image)
        {
            // Drawings that move keep room for that: here all of their parts fill the picture.
            image.Part = string.Join(',', sprite.Parts.Select(part => part.Name).Distinct());
            thumb.rectTransform.Pivot = sprite.Origin / sprite.Size;
            thumb.Object.Scale = new(towerData.uiResourceScale);
        }
        else thumb.Object.Scale = Vector3.One;
        if (thumbBullet == null) return;
        thumbBullet.Object.Active = !string.IsNullOrEmpty(towerData.uiBulletResource);
        if (!thumbBullet.Object.Active) return;
        thumbBullet.SpriteName = towerData.uiBulletResource;
        thumbBullet.SetNativeSize();
        thumbBullet.Object.Angle = towerData.uiBulletRotation;
        thumbBullet.Object.Position = new(MVTransformUtil.TransformToLocalPoint(thumb.Object, thumbBullet.Object.Parent!, towerData.uiBulletLocalPosXY), 0);
    }
}
