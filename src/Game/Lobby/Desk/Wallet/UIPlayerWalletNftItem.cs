using Morvale.UI;
using ZP.Game.Common;

/// Heroes that stand in one row.
public sealed class UIPlayerWalletNftData(params TQPlayerWalletNft[] nfts)
{
    public readonly List<TQPlayerWalletNft> datas = [.. nfts];

    public void Add(TQPlayerWalletNft nft) => datas.Add(nft);
}

/// A row of heroes. The first one is a heading.
public sealed class UIPlayerWalletNftItem : MVListItem
{
    public SceneObject defaultBg, headerBg;
    public UIPlayerWalletNftItemSlot[] slotList = [];

    public override void DrawItem(bool selected)
    {
        var heroes = (_data as UIPlayerWalletNftData)?.datas ?? [];
        headerBg.Active = heroes.Count == 0 && index == 0;
        defaultBg.Active = !headerBg.Active;
        for (int i = 0; i < slotList.Length; i++)
            if (i < heroes.Count) slotList[i].Draw(heroes[i]); else slotList[i].Clear();
    }

    public override void ClearItem()
    {
        foreach (var slot in slotList) slot.Clear();
    }
}

/// One hero. Its picture comes from the web; it is grey while the hero brings nothing.
public sealed class UIPlayerWalletNftItemSlot : Component
{
    public Picture thumb;
    public TQBadgeView badge;
    public Picture cover;
    public Colour coverColorRewardable = Colour.White, coverColorRewardableNot = new(0.5f, 0.5f, 0.5f);

    Sprite? cardDefaultSprite;
    TQPlayerWalletNft? _data;

    protected override void Created() => cardDefaultSprite ??= thumb.Sprite;

    public void Draw(TQPlayerWalletNft nft)
    {
        _data = nft;
        cardDefaultSprite ??= thumb.Sprite;
        thumb.Sprite = cardDefaultSprite;
        thumb.Enabled = cover.Enabled = true;
        TQUIUtils.LoadImage(nft.info, (url, sprite) =>
        {
            if (!IsGone && _data?.info.imageUrl == url && sprite != null) thumb.Sprite = sprite; // a row that moved on has another one
        });
        badge.SetValue(TQBadgeType.NFT_GOODS_REWARDABLE, nft.info.rank, nft.info.hero);
        badge.active = true;
        Tint();
    }

    public void Clear()
    {
        _data = null;
        thumb.Enabled = cover.Enabled = badge.active = false;
    }

    public void OnSelectNftItem()
    {
        if (_data != null) PopupManager.Instance.OpenPopup<PopupWalletNftDetail>().Show(_data);
    }

    protected override void Frame() => Tint();

    void Tint()
    {
        if (_data != null) cover.Colour = thumb.Colour = _data.isRewadable ? coverColorRewardable : coverColorRewardableNot;
    }
}
