using Morvale.UI;
using ZP.Game.Common;

/// One badge, and what it does at night.
public sealed class PopupEmblemDetail : PopupItem
{
    public MVSpriteAtlasImageRenderer thumb;
    public UISectionView emblemDetail;
    public SceneObject buttons, btnEquip, btnUnequip;

    UIEmblemData? data;
    Action? onChanged;

    static TQRootV2 Root => TQRootV2.Instance;

    public override void Dispose() => (data, onChanged) = (null, null);

    public void Show(UIEmblemData data, Action? onChanged)
    {
        (this.data, this.onChanged) = (data, onChanged);
        thumb.SpriteName = data.itemData.iconResourceLarge;
        emblemDetail.Draw(new(data.itemData.GetName(), [data.itemData.GetExplain(), .. data.info.buffIds.Count > 0 ? data.info.GetBuffDescriptions() : []]));
        btnEquip.Active = data is { playerData: not null, isEquipped: false };
        btnUnequip.Active = false;
        buttons.Active = btnEquip.Active || btnUnequip.Active;
        if (data.playerData is { isNew: true } own) own.UnmarkNew(true);
    }

    public void OnEquip() => Equip(data?.playerData?.id);

    public void OnUnequip() => Equip(0);

    void Equip(long? id)
    {
        if (id == null) return;
        Root.serverApiManager.game.EmblemEquip(0, id.Value, reply =>
        {
            if (reply.body.gearInfo is { } worn) Root.player.gears.Equip(worn);
            onChanged?.Invoke();
            if (!IsGone) OnClose();
        });
    }
}
