using Morvale.UI;
using ZP.Game.Common;

/// The nights of a chapter.
public sealed partial class UILayerCampaign : UILayer
{
    /// Rows above the one that matters follow each other so much faster.
    const float HurryAbove = 0.25f;

    public Button backButton;
    public UICurrency txtStamina;
    public MVAtlasLabel txtChapter;
    public MVList campaignList;
    public UIPageNavigation chapterNavi;
    public UICampaignPartDropdown partDropdown;

    /// How the shutters slide off, and how a row leaves: units and seconds. The delay counts from row to row.
    public float tweenDelaySecPerIndex = 0.08f, tweenTargetX = 400, tweenDurationSec = 0.21f, exitTargetX = 700, exitDurationSec = 0.21f;

    /// A night was chosen, and its row has left.
    public Event<UICampaignData> onListItemExit = new();

    readonly List<UICampaignData> campaignDatas = [];
    CampaignPartData maxPart = null!, currentPart = null!;
    int focusCampaignId;
    int[]? costProductIds;

    /// The next night to play. The last row of the table stays it, though it cannot be played.
    public static int GetNextCampaignId() =>
        Math.Clamp(TQRootV2.Instance.player.currentCampaign.maxCampaignId + 1, 1, Math.Max(1, CampaignDataManager.Instance.GetMaxCampaignId()));

    protected override void Frame()
    {
        for (int i = 0; i < campaignDatas.Count; i++) campaignDatas[i].Update(App.Clock.Delta);
    }

    public void Init()
    {
        DrawStamina();
        SoundManager.Instance?.PlayBGM(BGMType.BattleReady);
        var parts = CampaignPartDataManager.Instance;
        int next = GetNextCampaignId(), recent = _owner!.currentCampaign.recentPlayCampaignId;
        focusCampaignId = recent > 0 ? Math.Clamp(recent, 1, next) : next;
        (maxPart, currentPart) = (parts.FindByCampaignId(next)!, parts.FindByCampaignId(focusCampaignId)!);
        partDropdown.Init(currentPart.partId, maxPart.partId);
        // Until all is won there is a page too many, so that whoever turns to it hears what is missing.
        int pages = parts.MAX_CHAPTER_ID + (next == CampaignDataManager.Instance.GetMaxCampaignId() ? 0 : 1);
        chapterNavi.Init(CampaignPartDataManager.MIN_CHAPTER_ID, pages, currentPart.chapterId, page => $"{page} / {maxPart.chapterId}", IsReached);
        DrawList();
    }

    public override bool OnBackKey()
    {
        if (partDropdown.listFrame.Active)
        {
            partDropdown.HideList();
            return true;
        }
        if (backButton.onClick.BoundCount == 0) return false;
        backButton.onClick.Raise();
        return true;
    }

    public void OnSelectListItem(MVListBase<object> list, MVListItemBase<object>? item)
    {
        if (item?.GetData() is UICampaignData { isEntering: false } night && !campaignDatas.Exists(static one => one.isLeaving)) Choose(night);
    }

    /// As a click on its row does.
    public void Choose(int campaignId)
    {
        if (campaignDatas.Find(one => one.info.id == campaignId) is { } night) Choose(night);
    }

    void Choose(UICampaignData night)
    {
        if (!night.isOpen)
        {
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, "REQ_PREV_CAMPAIGN".GetML());
        }
        else if (night.isComingSoon) ToastMessageManager.Instansce.ToastMessage(ToastMessageType.INFO, "COMING_SOON_CAMPAIGN".GetML());
        else if (!_owner!.HasCost(TQCostType.Stamina, -1, night.info.reqStamina)) OfferStamina();
        else
        {
            night.Enter(exitTargetX / (exitDurationSec * App.Clock.Rate), exitTargetX, onListItemExit.Raise);
            _owner!.currentCampaign.UpdateRecentCampaignId(night.info.id);
        }
    }

    public void OnBuyStamina()
    {
        if (!OpenBuyStaminaShortcut()) TQUIUtils.RedirectShop(TQCostType.Stamina, -1, showNotEnoughMessage: false);
    }

    void OfferStamina()
    {
        if (!OpenBuyStaminaShortcut() && !TQUIUtils.RedirectShop(TQCostType.Stamina, -1, showNotEnoughMessage: true))
            ToastMessageManager.Instansce.ToastMessage(ToastMessageType.WARNING, TQCostType.Stamina.GetNotEnoughMessage(-1));
    }

    /// The first refill that the player can buy now. False: there is none.
    bool OpenBuyStaminaShortcut()
    {
        costProductIds ??= [.. TQRootV2.Instance.constManager.GetIntArray("MAIN_SHORTCUT_ID_CARD_REFILL_PRODUCTS", '|')];
        foreach (int id in costProductIds)
        {
            if (_owner!.shopProducts.GetProduct(PaymentType.Cost, id) is not { IsBuyAvailible: true }) continue;
            PopupManager.Instance.OpenPopup<PopupBuyProduct>().Show(PaymentType.Cost, id, DrawStamina, null, null);
            return true;
        }
        return false;
    }

    void DrawStamina() => txtStamina.text = $"{_owner!.stamina.stamina}";

    void DrawList()
    {
        txtChapter.text = $"{currentPart.chapterId}";
        App.Tweens.StopAll(txtChapter.Object);
        txtChapter.Object.Scale = new(0.9f);
        App.Tweens.Scale(txtChapter.Object, 0.7f, 0.2f);
        int focus = FillNights();
        float step = tweenTargetX / (tweenDurationSec * App.Clock.Rate), delay = 0;
        for (int i = 0; i < campaignDatas.Count; i++)
            campaignDatas[i].Tween(delay += tweenDelaySecPerIndex * (i < focus ? HurryAbove : 1), step, tweenTargetX);
        campaignList.SetData([.. campaignDatas]);
        campaignList.SetCurrentFirstRenderItemIndex(focus);
    }

    /// Returns the row to begin with. Only the first drawing looks for a certain night.
    int FillNights()
    {
        var table = CampaignDataManager.Instance;
        int focus = 0, won = _owner!.currentCampaign.maxCampaignId, last = table.GetMaxCampaignId();
        campaignDatas.Clear();
        for (int id = currentPart.startCampaignId; id <= currentPart.endCampaignId; id++)
        {
            if (focusCampaignId > 0 && id == focusCampaignId) (focus, focusCampaignId) = (campaignDatas.Count, 0);
            campaignDatas.Add(new(currentPart.partId, table.FindObject(id)) { isOpen = won + 1 >= id, isComingSoon = id == last });
        }
        return focus;
    }
}
