using System.Globalization;
using Morvale.UI;
using ZP.Game.Common;

/// Discloses what a parcel or a capsule may hold.
public sealed class PopupRandomBoxProb : PopupItem
{
    public Text txtName, txtDesc;
    public MVList list;
    public SceneObject? listItemSample;

    readonly List<object> listDatas = [];

    public override void Init() => listItemSample?.Active = false;

    public void Show(int itemId)
    {
        var item = ItemDataManager.Instance.FindObject(itemId);
        (txtName.Value, txtDesc.Value) = (item.GetName(), item.GetExplain());
        var slots = RandomBoxDataManager.Instance.FindObjects(item.itemTypeValue)?.Values.ToArray() ?? [];
        int total = slots.Sum(slot => slot.prob);
        listDatas.Clear();
        foreach (var slot in slots) listDatas.Add(new UIRandomBoxListData(slot, total));
        list.SetData(listDatas);
    }
}

public sealed record UIRandomBoxListData(RandomBoxData info, int totalProb);

/// One thing that may be in it, and its chance.
public sealed class UIRandomBoxListItem : MVListItem
{
    public Picture bg;
    public UIItemIconDisplayOption? iconStyle;
    public UIItemIcon itemIcon;
    public Text txtName, txtProb;

    /// Of even and odd rows.
    public Colour bg0 = Colour.White, bg1 = Colour.White;

    public override void DrawItem(bool selected)
    {
        var (info, total) = (UIRandomBoxListData)_data!;
        var item = ItemDataManager.Instance.FindObject(info.slotItemId);
        bg.Colour = index % 2 == 0 ? bg0 : bg1;
        itemIcon.Draw(index, item, info.slotItemCount, info.slotItemTag, iconStyle);
        txtName.Value = item.itemType == ITEM_TYPE.SKILL_CARD && info.slotItemCount == 1 ? item.GetName() : $"{item.GetName()} x {info.slotItemCount}";
        txtProb.Value = string.Format(CultureInfo.InvariantCulture, "{0:0.##}%", Math.Round((double)info.prob / total * 1000) / 10);
    }

    public override void ClearItem()
    {
        itemIcon.Clear();
        (txtName.Value, txtProb.Value) = ("", "0%");
    }
}
