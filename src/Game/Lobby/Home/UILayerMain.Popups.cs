using ZP.Game.Common;
using static UIMainMenuButton;

/// What the home layer's buttons open.
public sealed partial class UILayerMain
{
    static TQRootV2 Root => TQRootV2.Instance;
    static PopupManager Popups => PopupManager.Instance;

    public void OnEnterBattleStart() => SoundManager.Instance?.PlayClickSound_Confirm();

    public void OnEnterBattle() => OnBottomToggle(ButtonId.BATTLE);

    public void OnOpenChangeNickname() => Popups.OpenPopup<PopupMyInfo>().Show(UpdateNickname);
    public void OnMailBox() => Popups.OpenPopup<PopupMailBox>().Show();
    public void OnOpenAnnouncement() => Popups.OpenPopup<PopupAnnouncement>().Show();
    public void OnOpenConfigurePopup() => Popups.OpenPopup<PopupConfigure>().Show();
    public void OnOpenBoxPass() => Popups.OpenPopup<PopupCardBoxShop>().Show(static () => { });
    public void OnOpenLoginReward() => Popups.OpenPopup<PopupLoginReward>().Show(true, null);
    public void OnOpenMission() => Popups.OpenPopup<PopupMission>().Show();
    public void OnOpenRoulette() => Popups.OpenPopup<PopupRouletteByProduct>().Show(true);
    public void OnOpenEventShop() => Popups.OpenPopup<PopupEventShop>().Show(static () => Root.Log("Closed"));
    public void OnOpenTodaySpecial() => Popups.OpenPopup<PopupTodaySpecial>().Show(static () => Root.Log("Closed"));

    public void OnOpenOptionPanel() => optionPanel.Active = true;

    static string CommunityAddress => Root.settings.sharedInfo.GetCommunityURL(CommunityPlatform.DISCORD);

    public void OnOpenCommunity()
    {
        if (CommunityAddress is { Length: > 0 } url) WebPage.Open(url);
    }

    public void OnOpenWallet()
    {
        int needed = Root.constManager.GetInt("WALLET_VERIFIABLE_CAMPAIGN_ID", 0);
        if (_owner!.currentCampaign.maxCampaignId >= needed) Popups.OpenPopup<PopupWallet>().Show();
        else Popups.OpenConfirm("COM_TITLE".GetML(), "WALLET_INVALID_VERIFIABLE".GetML($"{CampaignDataManager.Instance.FindObject(needed).GetStageNo()}"));
    }

    /// Opens one offer that the player can pay: what ends soon first, then the starter's, then any. True when there was one.
    public bool ShowShortcutProduct()
    {
        if (_owner is not { } player || Root.IsAppReviewMode()) return false;
        if (player.newbieLevel > 1 && btnEventShop != null && player.shopProducts.flashSaleProducts.Exists(static one => one.IsPayable))
        {
            OnOpenEventShop();
            return true;
        }
        int starter = Root.constManager.GetInt("CHARACTER_ID_CHLOE", -1);
        if (starter > 0 && shortcutStarterPack?.product is { IsBuyAvailible: true, IsPayable: true } && player.characters.GetCharacter(starter) == null)
        {
            shortcutStarterPack.ShowProductPopup();
            return true;
        }
        if (player.newbieLevel < 2) return false;
        List<Action> offers = [];
        bool isTrayOpen = btnTodaySpecial != null && PopupTodaySpecial.TimeLeft > 0;
        if (isTrayOpen && player.shopProducts.GetProducts().Values.Any(static one => one is { isRotation: true, IsBuyAvailible: true, IsPayable: true })) offers.Add(OnOpenTodaySpecial);
        foreach (var button in Object.All<UIProductShortcutButton>())
            if (button.IsRecommendable() && button.product!.IsPayable) offers.Add(button.ShowProductPopup);
        if (offers.Count == 0) return false;
        offers[System.Random.Shared.Next(offers.Count)]();
        return true;
    }
}
