using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;
using Params = TQAppsFlyerEventParams;

/// What players get for coming back, day by day, and more of it for an advertisement.
public sealed class PopupLoginReward : PopupItem
{
    /// Of a new player's first days.
    public SceneObject labelRookie;

    /// Each shows the day of its place.
    public UILoginRewardItem[] rewardItems = [];
    public UICostButton btnMore;
    [NotSaved] public Action? onClose;

    public bool isGetableMore => Login.loginInfo is { isAdRewardReceived: false };

    static TQRootV2 Root => TQRootV2.Instance;
    static TQPlayerLoginInfo Login => Root.player.loginInfo;

    public override void Dispose()
    {
        foreach (var item in rewardItems) item.Clear();
    }

    public void Show(bool markingViewedPopup, Action? onClose)
    {
        this.onClose = onClose;
        if (markingViewedPopup) Root.player.mainSceneEvent.isViewedLoginPopup = true;
        Draw();
    }

    public void Draw()
    {
        var info = Login.loginInfo ?? new();
        var table = (LoginRewardData.TableType)info.tableType;
        Root.Log($"currentRewardStep= {info.currentRewardStep}\ntableType= {table}\ncurrentLoginCombo= {info.currentLoginCombo}\nmaxLoginCombo= {info.maxLoginCombo}\n");
        labelRookie.Active = table == LoginRewardData.TableType.Rookie;
        for (int i = 0; i < rewardItems.Length; i++)
        {
            if (LoginRewardDataManager.Instance.ContainsObject(table, i + 1))
                rewardItems[i].Draw(LoginRewardDataManager.Instance.FindObject(table, i + 1), info.currentRewardStep, isGetableMore);
            else rewardItems[i].Clear();
        }
        btnMore.Draw(TQCostType.Ad, 1);
        btnMore.active = isGetableMore;
        if (Login.hasReceivedReward) ShowReceived(Login.HandOver(Root.player), info.currentRewardStep);
    }

    /// Whether the button is on says nothing that the player's own state does not.
    public void OnMoreReward(bool isActivated)
    {
        if (!isGetableMore) DeskNotices.Toast(ToastMessageType.WARNING, "API_ERR_ALREADY_RECEIVED".GetML());
        else if (Root.player.passInfos.hasSkipAdPass) TakeMore(adViewed: 0);
        else Root.serverApiManager.game.LoginRewardFlag(_ =>
        {
            if (!IsGone) Root.ShowRewardAd(-1, () => TakeMore(adViewed: 1), static () => { }, [new(Params.tq_ad_type, "login"), new(Params.tq_ad_type_value, Login.loginInfo!.currentRewardStep)]);
        });
    }

    public override void OnClose()
    {
        var closed = onClose;
        onClose = null;
        base.OnClose();
        closed?.Invoke();
    }

    /// Once for a login. The overlay puts the list in its own order.
    static void ShowReceived(List<EntityItemActionResult> items, int step)
    {
        TQPlayerLocalSavedDataSet.GetInstance().UpdateGifts(Login);
        IRewardGettingLayer.Instance.Show(items, null, useTreatment: true);
        Report(step, rewardType: 0, adViewed: 0, items);
    }

    void TakeMore(int adViewed) => Root.serverApiManager.game.LoginRewardCost(reply =>
    {
        Login.Set(Root.player, reply.body.loginInfo, null);
        IRewardGettingLayer.Instance.Show(reply.body.itemDetails, () => { if (!IsGone) Draw(); }, useTreatment: true);
        Report(Login.loginInfo!.currentRewardStep, rewardType: 1, adViewed, reply.body.itemDetails);
    });

    static void Report(int step, int rewardType, int adViewed, List<EntityItemActionResult>? items)
    {
        var told = TQAppsFlyer.Create(TQAppsFlyerEventName.tq_login_reward)
            .Add(Params.tq_step, step).Add(Params.tq_reward_type, rewardType).Add(Params.tq_ad_viewed, adViewed);
        if (items is [var first, ..]) told.Add(Params.tq_result_item_id, first.itemId).Add(Params.tq_result_item_count, first.amount);
    }
}
