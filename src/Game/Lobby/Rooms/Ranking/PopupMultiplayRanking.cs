using Morvale.UI;
using ZP.Game.Common;

/// How many monsters the player has beaten in shared wards during an event, and how he stands among all.
public sealed class PopupMultiplayRanking : PopupItem, UIMultiplayRankingBadgeProvider
{
    public List<UIMultiplayRankingBadgeStyle> badgeStyles = [];

    /// The player's class.
    public SceneObject myKillContainer;
    public Picture badge;
    public MVAtlasLabel badgeLabel;
    public Picture labelClass;

    public Text txtKillCount;
    public SceneObject btnShowRewardInfoContainer;
    public TQBadgeView badgeView;
    public MVList list;

    TQPlayerGameEvent gameEvent;

    public void Show(TQPlayerGameEvent gameEvent)
    {
        this.gameEvent = gameEvent;
        Draw(false);
    }

    public void Draw(bool positionKeep)
    {
        myKillContainer.Active = false;
        var missions = gameEvent.missions.GetAllItems().Values;
        txtKillCount.Value = $"{missions.FirstOrDefault()?.currentValue ?? 0}";
        List<PopupMultiplayRankingData> classes = [.. missions.SelectMany(Classes).Reverse()];
        for (int i = 0; i < classes.Count; i++) classes[i].classNo = i + 1;
        int mine = classes.FindIndex(static one => one.isMyGroup);
        if (mine >= 0) DrawMine(classes[mine].Style);
        if (positionKeep) list.SetDataWithPositionKeep([.. classes]);
        else
        {
            list.SetData([.. classes]);
            if (mine >= 0) list.SetCurrentFirstRenderItemIndex(mine);
        }
        UpdateShowRewardInfoButton();
        TQRootV2.Instance.serverApiManager.game.GameEventOverAllServerCompletedSteps(gameEvent.original._key_, reply => Count(classes, reply.body.completedSteps ?? []));
    }

    public UIMultiplayRankingBadgeStyle FindBadgeStyle(int classNo) => badgeStyles.Find(style => style.classNo == classNo) ?? badgeStyles[^1];

    public void UpdateShowRewardInfoButton()
    {
        var missions = gameEvent.missions.GetAllItems().Values;
        bool hasReward = missions.Any(static mission => mission.HasRewardableStep());
        btnShowRewardInfoContainer.Active = hasReward;
        if (hasReward && missions.First() is { playerData: not null } first) badgeView.SetValue(TQBadgeType.GAMEVENT_MISSION_REWARDABLE, first.GameEventId, first.MissionId);
        badgeView.active = hasReward;
    }

    public void OnShowRewardInfo() =>
        PopupManager.Instance.OpenPopup<PopupMultiplayRankingReward>().Show(list.GetDatas()!, UpdateShowRewardInfoButton);

    public override void OnClose() => base.OnClose();

    IEnumerable<PopupMultiplayRankingData> Classes(TQPlayerGameEventMission mission)
    {
        List<MissionStepData> steps = [.. MissionStepDataManager.Instance.FindObjects(mission.info.missionId)?.Values ?? Enumerable.Empty<MissionStepData>()];
        return steps.Select((step, i) => new PopupMultiplayRankingData(this, mission, step, i + 1 < steps.Count ? steps[i + 1] : null));
    }

    void DrawMine(UIMultiplayRankingBadgeStyle style)
    {
        myKillContainer.Active = true;
        badge.Sprite = style.icon;
        badgeLabel.Draw(style.classLabel);
        labelClass.Colour = style.color;
    }

    void Count(List<PopupMultiplayRankingData> classes, List<EntityOverallServer> counts)
    {
        if (IsGone) return;
        foreach (var one in classes)
            if (counts.Find(count => count.step == one.stepInfo.step) is { } known) one.completedStepCount = known.count;
        list.Refresh();
    }
}

public sealed class PopupMultiplayRankingItem : RankRow
{
    public override void DrawItem(bool selected)
    {
        var row = (PopupMultiplayRankingData)_data!;
        badge.Sprite = row.Style.icon;
        badgeLabel.Draw(row.Style.classLabel);
        labelClass.Colour = row.Style.color;
        Show(row.stepInfo.requiredValue, row.nextStepInfo == null ? "~ " : $"~ {row.nextStepInfo.requiredValue - 1}",
            row.completedStepCount < 0 ? "-" : ((long)row.completedStepCount).GetKMBTString(LongestNumber), row.isMyGroup);
    }
}
