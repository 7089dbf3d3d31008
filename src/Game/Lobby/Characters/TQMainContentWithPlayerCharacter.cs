using Morvale.UI;
using ZP.Game.Common;

/// A tab with all patients, also those whom the player does not have yet.
public class TQMainContentWithPlayerCharacter : TQMainContent
{
    public MVList characterList;

    public override void Show()
    {
        base.Show();
        Draw();
    }

    public virtual void Draw()
    {
        if (_owner is not { } player) return;
        List<object> rows = [];
        foreach (var row in CharacterDataManager.Instance.GetAllObjects())
            if (row.acquireType != CHARACTER_ACQUIRE_TYPE.NONE) rows.Add(new UICharacterData(row, player.characters.GetCharacter(row.id)));
        characterList.SetData(rows);
    }

    public virtual void OnSelectCharacter(MVListBase<object> list, MVListItemBase<object>? row)
    {
        if (row?.GetData() is not UICharacterData { _info: { } info } data || _owner is not { } player) return;
        var popup = PopupManager.Instance.OpenPopup<PopupCharacterDetail>();
        if (data.playerCharacter is { } owned)
        {
            owned.UnmarkNew(true);
            popup.Show(PopupCharacterDetail.Mode.OWNED, info.id, owned.level, activated =>
            {
                if (activated && info.id != player.currentCampaign.selectedCharacterId) Choose(player, info.id);
                list.Refresh();
                return false;
            }, list.Refresh);
        }
        else popup.Show(PopupCharacterDetail.Mode.BUY, info.id, 1, activated =>
        {
            if (activated && info.ProductCostInfo is { } product) TQRootV2.Instance.purchaseManager!.PurchaseCost(product.id, 1, _ => Draw(), null, null, skipGettingEffect: true);
            return false;
        }, null);
        TQMainScene.ReportView("character_detail", info.id);
    }

    /// At once on this device; the server hears of it.
    static void Choose(TQPlayer player, int characterId)
    {
        player.characters.Select(characterId);
        TQPlayerLocalSavedDataSet.GetInstance().UpdateSelectedCharacterId(characterId);
        TQRootV2.Instance.serverApiManager.game.CampaignSelectedCharacter(characterId, reply => player.currentCampaign.Update(reply.body.currentCampaign), null, null);
    }
}
