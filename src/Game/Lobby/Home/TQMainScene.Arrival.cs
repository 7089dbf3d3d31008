using Morvale.Net;
using ZP.Game.Common;

/// What waits for a player who comes to the lobby, one thing after the other. Each clears what called it, and the queue runs again.
public sealed partial class TQMainScene
{
    public void RunPlayerMainSceneEvent()
    {
        if (IsGone || _owner is not { } player) return; // he may have gone on while rewards still flew
        var events = player.mainSceneEvent;
        isLockOpenRecommendProducts = true;
        bool isReview = Root.IsAppReviewMode();
        foreach (var hidden in hideObjectsForNewbie) hidden.Active = isReview || player.newbieLevel > 1;
        foreach (var currency in Object.All<UICurrency>(inactiveToo: true)) currency.Draw();

        if (events.battleResultParam is { IsDisabled: false } result)
        {
            ProcessBattleResult(result);
            return;
        }
        if (events.enterMultiplay)
        {
            events.enterMultiplay = false;
            SceneMoveStep2(true);
            OnEnterMultiplay(true);
        }
        if (events.HasRewardedResponses)
        {
            ShowRewards(player);
            return;
        }
        if (IsNewDay(events))
        {
            OnChangedDay();
            return;
        }
        if (againId > 0)
        {
            SceneMoveStep2(true);
            OnEnterCampaign();
            (int id, againId) = (againId, 0);
            layerCampaign.Choose(id);
            return;
        }
        if (player.newbieLevel == 1) return;
        isLockOpenRecommendProducts = false;
        // Who comes from his first night gets the day's gift, and nobody sells him anything.
        if (!events.isFirstMainScene || !isFromNight) OpenRecommendProducts();
        if (!events.isFirstMainScene)
        {
            if (player.loginInfo.hasReceivedReward) PopupManager.Instance.OpenPopup<PopupLoginReward>().Show(false, null); // he signed in again meanwhile
            return;
        }
        events.isFirstMainScene = false;
        layerMain.MarkWhatCanGrow();
        Greet(player);
    }

    /// The player has just seen how his night went.
    bool isFromNight;

    /// He has seen its epilogue. The night itself is told again as long as no house hears of it.
    PopupBattleResultParam? ended;

    public void ProcessBattleResult(PopupBattleResultParam result)
    {
        isFromNight = true;
        bool isAgain = ended == result;
        ended = result;
        // Only a victory has one: not a night during which the game was closed.
        if (!isAgain && result is PopupBattleResultParamCampaign { campaignResult: CampaignResult.Victory } campaign && CampaignDataManager.Instance.ContainsObject(campaign.campaignId)
            && CampaignDataManager.Instance.FindObject(campaign.campaignId).outroScenePrefab is { Length: > 0 } outro)
            PopupManager.Instance.OpenPopup<PopupScenarioCutScene>().Show(outro, () => ShowResult(result), 0);
        else ShowResult(result);
    }

    /// Seconds until whoever could not sign in for the new day is asked again. Meanwhile he has the lobby to himself.
    const float Rest = 60;

    /// A day is over, and the player has not signed in since.
    bool isDayOver;

    /// A new day has other tasks and offers: the player signs in again. A battle that begins closes the question unanswered, and
    /// it is asked again after it.
    public void OnChangedDay()
    {
        isDayOver = true;
        PopupManager.Instance.OpenConfirm("COM_TITLE".GetML(), "NOTICE_RECONNECT_CHANGE_DATE".GetML(), () => App.Tweens.Wait(Object, 0, SignInAgain));
    }

    /// Once, however many days went by before the player came back to the screen.
    void SignInAgain()
    {
        if (!isDayOver) return;
        isLockOpenRecommendProducts = true;
        if (layerMain.GetActive()) layerMain.OnGotoHome(); // tabs tell what was chosen there before the server tells everything anew
        Root.Reconnect(() =>
        {
            isDayOver = false;
            if (IsGone) return;
            PopupManager.Instance.CloseAllPopup();
            _owner!.mainSceneEvent.ResetByReconnect();
            OnInit();
        }, () =>
        {
            if (!IsGone) App.Tweens.Wait(Object, Rest, () => { if (isDayOver) OnChangedDay(); });
        });
    }

    /// Seconds that a device which slept has for finding its network.
    const float Waking = 3;

    /// The device slept, and the servers' clock stands still until one of them answers: no Hearts come back, and no new day. So the player
    /// need not press anything first.
    void OnWokenUp() => Run(AskForTheTime());

    Steps AskForTheTime()
    {
        do yield return Wait.RealSeconds(Waking);
        while (!App.Host.Network.Reaches(Root.settings.centralUrl));
        if (MVServerTimeManager.Instance.GetIsBreaked()) new TQ.RemoteResourceHelpers.RenewAccessInfo().Load(Root.cloudFrontAccessInfo ?? new());
    }

    public void OnChangedReviewTrackerPoint(bool isRequestReviewPopup)
    {
        Root.Log($"ReviewTracker.onRequestInAppReview(): {isRequestReviewPopup}");
        var tracker = _owner!.reviewTracker;
        if (isRequestReviewPopup)
        {
            Root.RateAndReview();
            tracker.SetAccessed();
        }
        TQPlayerLocalSavedDataSet.GetInstance().UpdateInAppReview(tracker);
    }

    /// The lost night that he wants to try again, once he has what the last try earned.
    int againId;

    void ShowResult(PopupBattleResultParam result)
    {
        var popup = PopupManager.Instance.OpenPopup<PopupBattleResult>();
        popup.Show(result, () => OnResultClosed(result, popup.AgainId));
    }

    void OnResultClosed(PopupBattleResultParam result, int againId)
    {
        this.againId = againId;
        bool isFail = result.resultType.IsFail(), isSingle = (result.mode & ~BattleMode.SINGLE_MODE) == 0;
        if (isFail && isSingle && againId == 0 && _owner!.newbieLevel > 2) PopupManager.Instance.OpenPopup<PopupSuggestGrowUp>().Show(layerMain.SelectMenu);
        RunPlayerMainSceneEvent();
        if (!isFail) _owner!.reviewTracker.AddPoint(1);
    }

    void ShowRewards(TQPlayer player)
    {
        var events = player.mainSceneEvent;
        var items = events.ApplyRewarded(player, merge: false);
        bool sawAd = events.isShowedBattleRewardedAd;
        events.isShowedBattleRewardedAd = false;
        IRewardGettingLayer.Instance.Collect(items, () => OnRewardsClosed(player, sawAd));
    }

    void OnRewardsClosed(TQPlayer player, bool sawAd)
    {
        if (IsNewDay(player.mainSceneEvent)) OnChangedDay();
        else if (sawAd || !IsTimeForAd(player)) RunPlayerMainSceneEvent();
        else Root.ShowInterstitialAd(() =>
        {
            RunPlayerMainSceneEvent();
            if (!isLockOpenRecommendProducts && PopupManager.Instance.popupItems.Count == 0) OfferNoAds(player);
        });
    }

    /// Midnight passed while the player was elsewhere, and nobody has told him yet.
    static bool IsNewDay(TQPlayerMainSceneEvent events)
    {
        double left = events.outMillisecondsFromMainScene;
        events.outMillisecondsFromMainScene = -1;
        var clock = MVServerTimeManager.Instance;
        return left > 0 && clock.GetDateId(left) < clock.GetCurrentDateId();
    }

    /// Without advertisements there is none to wait for: the queue must go on.
    bool IsTimeForAd(TQPlayer player)
    {
        var constants = Root.constManager;
        return Root.adManager?.currentModule != null && !player.passInfos.hasSkipAdPass
            && player.currentCampaign.maxCampaignId >= constants.GetInt("AD_INTER_PLAY_MIN_CAMP_ID", 0)
            && App.Clock.Real > constants.GetFloat("AD_INTER_PLAY_MIN_SEC", 180)
            && MVServerTimeManager.Instance.ServerTimeSec - Root.adManager.recentViewTimestampSec >= constants.GetFloat("AD_INTER_PLAY_MIN_TERM_SEC", 0);
    }

    static void OfferNoAds(TQPlayer player)
    {
        if (UIProductShortcutButton.ParseGameConstantKey("MAIN_SHORTCUT_NO_AD_PACKAGE", out var paymentType, out int productId)
            && player.shopProducts.GetProduct(paymentType, productId) is { IsBuyAvailible: true })
            PopupManager.Instance.OpenPopup<PopupRecommendProduct>().Show(paymentType, productId, "");
    }

    void Greet(TQPlayer player)
    {
        if (isFromNight)
        {
            if (player.loginInfo.hasReceivedReward || player.loginInfo.loginInfo is not { isAdRewardReceived: true }) PopupManager.Instance.OpenPopup<PopupLoginReward>().Show(false, null);
            return;
        }
        if (player.announcements.newItemCount > 0) PopupManager.Instance.OpenPopup<PopupAnnouncement>().Show();
        if (!player.loginInfo.hasReceivedReward && player.loginInfo.loginInfo is { isAdRewardReceived: true }) layerMain.ShowShortcutProduct();
        else PopupManager.Instance.OpenPopup<PopupLoginReward>().Show(false, () => layerMain.ShowShortcutProduct());
    }
}
