/// How a class of the kill ranking looks.
[Saved]
public sealed class UIMultiplayRankingBadgeStyle
{
    public int classNo = 1;
    public string classLabel = "A";
    public Colour color = Colour.White;
    public Sprite? icon;
}

public interface UIMultiplayRankingBadgeProvider
{
    UIMultiplayRankingBadgeStyle FindBadgeStyle(int classNo);
}

/// One class: those who have beaten so many monsters, and fewer than the next one asks for.
public sealed class PopupMultiplayRankingData(UIMultiplayRankingBadgeProvider badgeProvider, TQPlayerGameEventMission mission, MissionStepData stepInfo, MissionStepData? nextStepInfo)
{
    public readonly UIMultiplayRankingBadgeProvider badgeProvider = badgeProvider;
    public readonly TQPlayerGameEventMission mission = mission;
    public readonly MissionStepData stepInfo = stepInfo;
    public readonly MissionStepData? nextStepInfo = nextStepInfo;

    /// 1 is the highest.
    public int classNo = 1;

    public readonly bool isMyGroup = mission.currentValue >= stepInfo.requiredValue && mission.currentValue < (nextStepInfo?.requiredValue ?? long.MaxValue);

    /// Players who came so far; -1: nobody knows yet.
    public int completedStepCount = -1;

    public bool isRewardable => stepInfo.hasReward && mission.rewardReceivedStep < stepInfo.step && mission.completedStep >= stepInfo.step;

    public UIMultiplayRankingBadgeStyle Style => badgeProvider.FindBadgeStyle(classNo);
}
