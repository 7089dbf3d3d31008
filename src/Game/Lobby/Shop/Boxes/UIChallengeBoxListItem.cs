using Morvale.ObjectPooling;
using Morvale.SpriteRenderer;
using Morvale.UI;

/// A shelf of any number of boxes, or what stands above all shelves.
public sealed record UIChallengeBoxListData(UIChallengeBoxListData.Style style, int shopId, List<UIShopProductData> boxList, Action? onBuyComplete)
{
    public enum Style { Header = 1, Slots = 2 }
}

public sealed class UIChallengeBoxListItem : MVListItem
{
    const int Slots = 3;

    public SceneObject header, shopExplain;
    public MVSpriteAtlasImageRenderer shopExplainIcon;
    public Text shopExplainLabel;
    public Text? txtTip;
    public SceneObject slots;
    public UIPopupCardBoxItemSlot slotSample;

    MVGameObjectPoolRetriver<MVGameObjectPool<UIPopupCardBoxItemSlot>>? pool;

    protected override void Created() => slots.Active = _data is UIChallengeBoxListData { style: UIChallengeBoxListData.Style.Slots };

    protected override void Destroyed()
    {
        base.Destroyed();
        pool?.Dispose();
        pool = null;
    }

    public override void DrawItem(bool selected)
    {
        var data = (UIChallengeBoxListData)_data!;
        bool isHeader = data.style == UIChallengeBoxListData.Style.Header;
        (header.Active, slots.Active) = (isHeader, !isHeader);
        pool?.Retrive();
        shopExplain.Active = false;
        if (isHeader) return;
        var shop = ShopDataManager.Instance.FindObject(data.shopId);
        if (shop.locExplain is { } explain)
        {
            shopExplain.Active = true;
            shopExplainLabel.Value = explain.GetML();
            shopExplainIcon.Object.Active = shop.locExplainIcon != null;
            if (shop.locExplainIcon != null) shopExplainIcon.SpriteName = shop.locExplainIcon;
        }
        pool ??= new(new(slotSample, Slots, Object));
        foreach (var box in data.boxList)
        {
            var slot = pool.Pop();
            slot.MoveUnder(slots);
            slot.Get<UIPopupCardBoxItemSlot>().Draw(box, data.onBuyComplete);
        }
    }

    public override void ClearItem()
    {
        pool?.Retrive();
        header.Active = shopExplain.Active = slots.Active = false;
    }
}
