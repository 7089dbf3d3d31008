using Morvale.UI;
using ZP.Game.Common;

/// Who the player is: the name, and the badge beside it.
public sealed class PopupMyInfo : PopupItem
{
    public SceneObject emblemContainer;
    public MVSpriteAtlasImageRenderer emblem;
    public Text txtNickname, txtPublicId;
    public MVList emblemList;

    /// Of the chosen badge.
    public SceneObject emblemSpecRows;
    public Text emblemSpecExplain, emblemSpecTask, emblemSpecBuffDescript, emblemSpecBuffTip;
    public SceneObject emblemButtonContainer, btnEmblemEquip, btnEmblemEquipDisabled;

    Action? onChangedNickname;

    static TQRootV2 Root => TQRootV2.Instance;
    static TQPlayer Player => Root.player;

    UIEmblemData? Selected => emblemList.GetSelectedDatas() is [UIEmblemData first, ..] ? first : null;

    public override void Dispose() => onChangedNickname = null;

    public void Show(Action? onChangedNickname)
    {
        this.onChangedNickname = onChangedNickname;
        UpdateProfileEmblem();
        txtNickname.Value = Player.nickname;
        txtPublicId.Value = "COM211".GetML(Player.publicId);
        DrawEmblemList();
    }

    public void UpdateProfileEmblem()
    {
        var worn = Player.emblems.Current;
        emblemContainer.Active = emblem.visible = worn != null;
        if (worn != null) emblem.SpriteName = ItemDataManager.Instance.GetItemData(ITEM_TYPE.EMBLEM, worn.info.id)?.iconResourceLarge;
    }

    /// The one that is worn is chosen, or else the first.
    public void DrawEmblemList()
    {
        List<object> emblems = [.. EmblemDataManager.Instance.GetAllObjects().Select(static row => new UIEmblemData(row, Player))];
        emblemList.SetData(emblems);
        var selection = emblems.Find(static one => ((UIEmblemData)one).isEquipped) ?? emblems.FirstOrDefault();
        emblemList.SetSelectedDatas(selection == null ? [] : [selection]);
        UpdateEmblemFooter((UIEmblemData?)selection);
    }

    public void UpdateEmblemFooter(UIEmblemData? data)
    {
        emblemSpecRows.Active = emblemSpecBuffTip.Object.Active = emblemButtonContainer.Active = data != null;
        if (data == null) return;
        emblemSpecExplain.Value = data.itemData.GetExplain();
        var task = data.playerData == null ? data.Task : null;
        emblemSpecTask.Object.Active = task != null;
        if (task != null) emblemSpecTask.Value = "EMBLEM_TASK".GetML(task.locDesc.GetML(task.locDescParams));
        emblemSpecBuffDescript.Value = data.info.buffIds.Count == 0 ? "COM208".GetML() : data.info.GetBuffDescription();
        emblemSpecBuffTip.Value = "※ " + "COM215".GetML();
        btnEmblemEquip.Active = data is { playerData: not null, isEquipped: false };
        btnEmblemEquipDisabled.Active = !btnEmblemEquip.Active;
    }

    public void OnSelectEmblemItem(MVListBase<object> list, MVListItemBase<object> row)
    {
        if (row.GetData() is not UIEmblemData data) return;
        data.playerData?.UnmarkNew(true);
        UpdateEmblemFooter(data);
    }

    public void OnEquipEmblem()
    {
        if (Selected?.playerData is not { } own) return;
        Root.serverApiManager.game.EmblemEquip(0, own.id, reply =>
        {
            if (reply.body.gearInfo is { } worn) Player.gears.Equip(worn);
            if (IsGone) return;
            UpdateProfileEmblem();
            DrawEmblemList();
        });
    }

    public void OnCantEquipEmblem()
    {
        if (Selected is not { } chosen) return;
        if (chosen.playerData != null) DeskNotices.Toast(ToastMessageType.INFO, "COM146".GetML());
        else DeskNotices.Toast(ToastMessageType.WARNING, "COM_EMBLEM_EQUIP_FAIL".GetML());
    }

    public void OnShowChangeNickname()
    {
        var tell = onChangedNickname; // also when the player does not wait for the answer
        PopupManager.Instance.OpenPopup<PopupChangeNickname>().Show(name => Root.serverApiManager.game.ChangeNickname(name, reply =>
        {
            Player.UpdateNickname(reply.body.nickname);
            if (!IsGone) txtNickname.Value = Player.nickname;
            tell?.Invoke();
        }, _ => { if (!IsGone) DrawEmblemList(); }));
    }
}
