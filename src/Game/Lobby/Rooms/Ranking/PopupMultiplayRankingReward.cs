using Morvale.UI;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// What each class of the kill ranking brings.
public sealed class PopupMultiplayRankingReward : PopupItem
{
    public MVList list;

    Action? onClose;

    public override void Dispose() => onClose = null;

    public void Show(List<object> classes, Action? onClose)
    {
        this.onClose = onClose;
        list.SetData(classes);
        list.SetCurrentFirstRenderItemIndex(Math.Max(0, classes.FindLastIndex(static one => one is PopupMultiplayRankingData { isRewardable: true })));
    }

    public void OnSelectItem(MVListBase<object> list, MVListItemBase<object>? item)
    {
        if (item?.GetData() is not PopupMultiplayRankingData row) return;
        var mission = row.mission;
        if (!row.isRewardable)
        {
            string refusal = mission.rewardReceivedStep < row.stepInfo.step ? "MULTI_CLASS_REWARD_COMMENT" : "API_ERR_ALREADY_RECEIVED";
            ToastMessageManager.Instance.ToastMessage(ToastMessageType.INFO, refusal.GetML());
            return;
        }
        TQRootV2.Instance.serverApiManager.game.MissionReceiveGameEventOne(mission.GameEventId, mission.GameEventSubId, mission.MissionId, row.stepInfo.step, reply =>
        {
            IRewardGettingLayer.Instance.Collect(reply.body.itemDetails, null);
            if (!IsGone) list.Refresh();
        });
    }

    public override void OnClose()
    {
        onClose?.Invoke();
        base.OnClose();
    }
}

public sealed class PopupMultiplayRankingRewardItem : MVListItem
{
    public Picture bg;
    public Colour bgColor1 = Colour.White, bgColor2 = Colour.White;
    public Picture badge;
    public MVAtlasLabel badgeLabel;
    public Picture labelClass;
    public UIRewardView rewardView;
    public TQBadgeView badgeView;
    public Picture btnReceive;
    public Text btnReceiveLabel;
    public Colour btnReceiveImageActive = Colour.White, btnReceiveImageDeactive = new(0.5f, 0.5f, 0.5f), btnReceiveImageCompleted = new(0.5f, 0.5f, 0.5f);

    public override void DrawItem(bool selected)
    {
        var row = (PopupMultiplayRankingData)_data!;
        bg.Colour = index % 2 == 0 ? bgColor1 : bgColor2;
        badge.Sprite = row.Style.icon;
        badgeLabel.Draw(row.Style.classLabel);
        labelClass.Colour = row.Style.color;
        bool hasReward = row.stepInfo.hasReward;
        btnReceive.Object.Active = hasReward;
        if (hasReward) DrawReward(row);
        else rewardView.Clear();
        badgeView.active = hasReward;
    }

    public override void ClearItem() => badgeView.active = false;

    /// The button stands for the row.
    public void OnSelectItem() => TriggerClickItem();

    void DrawReward(PopupMultiplayRankingData row)
    {
        bool isReceived = !row.isRewardable && row.mission.rewardReceivedStep >= row.stepInfo.step;
        btnReceive.Colour = row.isRewardable ? btnReceiveImageActive : isReceived ? btnReceiveImageCompleted : btnReceiveImageDeactive;
        btnReceiveLabel.Value = (isReceived ? "MAIL_RECEIVE_COMPLETE" : "COM35").GetML();
        rewardView.displayLabelOption = new() { isDimd = isReceived };
        rewardView.Draw(row.stepInfo.rewardId);
        if (row.mission.playerData != null) badgeView.SetValue(TQBadgeType.GAMEVENT_MISSION_REWARDABLE, row.stepInfo.step, row.mission.GameEventId, row.mission.MissionId);
    }
}
