using Morvale.ObjectPooling;
using Morvale.UI;
using ZP.Game.Common;

/// One hero of the wallet: what it brings, and its ranks.
public sealed class PopupWalletNftDetail : PopupItem
{
    static readonly Colour nothingToGet = new(0.5f, 0.5f, 0.5f);

    public Picture thumb;
    public UIWalletTribeIcon tribeIcon;
    public UISectionView sectionView;
    public UIRewardView rewardView;
    public SceneObject buttonsContainer;
    public Picture btnReceive;
    public TQBadgeView badge;
    public SceneObject tipContainer;
    public Text txtTip;
    public UIWalletHelpButton helpButton;
    public SceneObject ownedNftList;
    public Text ownedNftListAmount;
    public SceneObject ownedNftItemContainer;
    public UIWalletNftItem ownedNftItemSample;

    MVGameObjectPoolRetriver<MVGameObjectPool>? _ownedNftItemPool;
    TQPlayerWalletNft? _data;

    static TQPlayerWallet Wallet => TQRootV2.Instance.player.wallet;

    public override void Init() => _ownedNftItemPool ??= new(new(ownedNftItemSample.Object, 1, Object));

    public override void Dispose() => _data = null;

    public void Show(WalletNftData info)
    {
        TQUIUtils.LoadImage(info, (url, sprite) =>
        {
            if (!IsGone && info.imageUrl == url && sprite != null) thumb.Sprite = sprite;
        });
        tribeIcon.Draw(info);
        sectionView.Draw(new(info.GetName(), ["NFT_TRIBE".GetML() + ": " + Say(info.GetTribeLabel()), "NFT_RANK".GetML() + ": " + Say(info.GetRankLabel()),
            "NFT_CATEGORY".GetML() + ": " + Say(info.GetCategoryLabel()), info.GetDescription()]));
        rewardView.Draw(info.rewardId);
        ownedNftList.Active = buttonsContainer.Active = tipContainer.Active = badge.active = false;
        badge.ClearValue(TQBadgeType.NFT_GOODS_REWARDABLE);
    }

    public void Show(TQPlayerWalletNft nft)
    {
        _data = nft;
        Show(nft.info);
        buttonsContainer.Active = ownedNftList.Active = tipContainer.Active = true;
        btnReceive.Colour = nft.isRewadable ? Colour.White : nothingToGet;
        badge.SetValue(TQBadgeType.NFT_GOODS_REWARDABLE, nft.info.rank, nft.info.hero);
        badge.active = true;
        DrawRanks(nft.info.hero);
        txtTip.Value = helpButton.GetRandomMessage();
    }

    public void OnConfirm()
    {
        if (_data == null) return;
        btnReceive.Colour = nothingToGet;
        _data.RecieveGoods(null);
    }

    public override void OnClose()
    {
        badge.active = false;
        base.OnClose();
    }

    /// Kinds and ranks have English names of their own.
    static string Say(string label) => ("KEEPSAKE_" + label.ToUpperInvariant().Replace(' ', '_')).GetML();

    /// The highest first.
    void DrawRanks(string hero)
    {
        _ownedNftItemPool!.Retrive();
        int owned = 0;
        var ranks = WalletNftDataManager.Instance.FindObjects(hero)!.Values;
        foreach (var row in ranks.OrderByDescending(static row => row.rank))
        {
            bool isOwned = Wallet.Find(row.hero, row.rank) != null;
            if (isOwned) owned++;
            var item = _ownedNftItemPool.Pop();
            item.MoveUnder(ownedNftItemContainer);
            item.Get<UIWalletNftItem>().Draw(row, isOwned);
        }
        ownedNftListAmount.Value = $"({owned}/{ranks.Count})";
    }
}
