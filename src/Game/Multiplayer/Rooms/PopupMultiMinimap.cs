using Morvale.SpriteRenderer;
using ZP.Game.Common;

/// The plan of a shared ward.
public sealed class PopupMultiMinimap : PopupItem
{
    public Text mapName;
    public MVSpriteAtlasImageRenderer minimapImage;

    public void Show(int multiplayId)
    {
        var ward = MultiPlayCampaignDataManager.Instance.FindObject(multiplayId);
        (mapName.Value, minimapImage.SpriteName) = (ward.GetStageName(), ward.resMinimap);
    }
}
