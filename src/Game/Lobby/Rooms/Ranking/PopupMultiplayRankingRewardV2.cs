using Morvale.UI;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// What each rank of a ward brings: once, and every week.
public sealed class PopupMultiplayRankingRewardV2 : PopupItem
{
    public SceneObject? listItemSample;
    public MVList list;

    List<object> listData = [];
    Action? onClose;

    public override void Init() => listItemSample?.Active = false;

    public override void Dispose() => onClose = null;

    public void Show(List<object> ranks, Action? onClose)
    {
        (listData, this.onClose) = (ranks, onClose);
        list.SetData(listData);
        list.SetCurrentFirstRenderItemIndex(Math.Max(0, listData.FindLastIndex(static one => one is PopupMultiplayRankingV2Data { isRewardable: true } or PopupMultiplayRankingV2Data { isFirstRewardable: true })));
    }

    public override void OnClose()
    {
        onClose?.Invoke();
        base.OnClose();
    }
}

public sealed class PopupMultiplayRankingV2RewardItem : MVListItem
{
    public Picture bg;
    public Colour bgColor1 = Colour.White, bgColor2 = Colour.White;

    /// Over a rank that the player does not hold.
    public Picture cover;
    public Picture badge;
    public MVAtlasLabel badgeLabel;
    public Picture labelClass;

    /// Once.
    public UIRewardView rewardViewFirst;
    public Picture btnReceiveFirst;
    public Text btnReceiveFirstLabel;
    public SceneObject rewardViewFirstChecked, btnReceiveFirstBadge;

    /// Every week.
    public UIRewardView rewardView;
    public Picture btnReceive;
    public Text btnReceiveLabel;
    public SceneObject rewardViewChecked, btnReceiveBadge;

    public Colour btnReceiveImageActive = Colour.White, btnReceiveImageDeactive = new(0.5f, 0.5f, 0.5f), btnReceiveImageCompleted = new(0.5f, 0.5f, 0.5f);

    PopupMultiplayRankingV2Data Row => (PopupMultiplayRankingV2Data)_data!;

    static TQPlayer Player => TQRootV2.Instance.player;

    public override void DrawItem(bool selected)
    {
        var row = Row;
        bg.Colour = index % 2 == 0 ? bgColor1 : bgColor2;
        cover.Enabled = row.currentTeamRank < row.info.rank;
        badge.Sprite = row.Style.icon;
        badgeLabel.Draw(row.Style.rankLabel);
        labelClass.Colour = row.Style.color;
        DrawReward(row.info.hasFirstReward, row.isFirstRewardable, row.receivedTeamRankFirstReward, row.info.firstRewardId,
            rewardViewFirst, btnReceiveFirst, btnReceiveFirstLabel, btnReceiveFirstBadge, rewardViewFirstChecked);
        DrawReward(row.info.hasReward, row.isRewardable, row.receivedTeamRankReward, row.info.rewardId,
            rewardView, btnReceive, btnReceiveLabel, btnReceiveBadge, rewardViewChecked);
    }

    public override void ClearItem() { }

    public void OnRewardFirst()
    {
        var (row, game) = (Row, TQRootV2.Instance.serverApiManager.game);
        if (!row.isFirstRewardable) Refuse(row, row.receivedTeamRankFirstReward);
        else game.MultiplayRankingReceiveFirstReward(row.info.multiPlayId, row.info.rank, reply => Take(row.info.firstRewardId, reply.body));
    }

    public void OnRewardWeekly()
    {
        var (row, game) = (Row, TQRootV2.Instance.serverApiManager.game);
        if (!row.isRewardable) Refuse(row, row.receivedTeamRankReward);
        else game.MultiplayRankingReceiveReward(row.info.multiPlayId, row.info.rank, reply => Take(row.info.rewardId, reply.body));
    }

    public void RefreshParentList()
    {
        if (parentList is not { } list) return;
        foreach (var one in list.GetDatas() ?? []) ((PopupMultiplayRankingV2Data)one).Refresh();
        list.Refresh();
    }

    void Take(int rewardId, RewardedBodyBase body)
    {
        IRewardGettingLayer.Instance.Show(rewardId, body.itemDetails, static () => TQUIUtils.RecommendEmblem(Player, null), useTreatment: false);
        if (!IsGone) RefreshParentList();
    }

    void DrawReward(bool has, bool isRewardable, int received, int rewardId, UIRewardView view, Picture button, Text label, SceneObject mark, SceneObject check)
    {
        button.Object.Active = has;
        mark.Active = has && isRewardable;
        bool isReceived = !isRewardable && received >= Row.info.rank;
        check.Active = has && isReceived;
        if (!has)
        {
            view.Clear();
            return;
        }
        button.Colour = isRewardable ? btnReceiveImageActive : isReceived ? btnReceiveImageCompleted : btnReceiveImageDeactive;
        label.Value = (isReceived ? "MAIL_RECEIVE_COMPLETE" : "COM35").GetML();
        view.displayLabelOption = new() { isDimd = isReceived };
        view.Draw(rewardId);
    }

    static void Refuse(PopupMultiplayRankingV2Data row, int received) => ToastMessageManager.Instance.ToastMessage(ToastMessageType.INFO,
        (received >= row.info.rank ? "API_ERR_ALREADY_RECEIVED" : row.currentTeamRank < row.info.rank ? "MULTI_CLASS_REWARD_COMMENT" : "API_ERR_REQUIABLE_ONLY_NEXT").GetML());
}
