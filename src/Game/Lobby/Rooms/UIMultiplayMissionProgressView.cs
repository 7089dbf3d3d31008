using Morvale.ObjectPooling;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// How many monsters the player's teams have put to sleep this week, and what that brings.
public sealed class UIMultiplayMissionProgressView : Component
{
    const int Ahead = 3;

    public UIProgressBar guage;
    public UIMultiplayMissionProgressViewSlot slotSample;
    public SceneObject slotContainer;

    MVGameObjectPoolRetriver<MVGameObjectPool>? slots;
    TQPlayerMission? data;

    static TQPlayer Player => TQRootV2.Instance.player;

    public void Init()
    {
        slots ??= new(new(slotSample.Object, Ahead, Object));
        slots.Retrive();
    }

    public void Draw(TQPlayerMission mission)
    {
        data = mission;
        Draw();
    }

    public void Draw()
    {
        Init();
        if (data is not { } mission) return;
        long last = 1;
        foreach (var step in MissionStepDataManager.Instance.FindObjects(mission.info.missionId)?.Values ?? Enumerable.Empty<MissionStepData>())
        {
            var slot = slots!.Pop();
            slot.MoveUnder(slotContainer, keepWorldPlace: false);
            slot.Active = true;
            slot.Get<UIMultiplayMissionProgressViewSlot>().Draw(mission, step, OnClickSlot);
            last = step.requiredValue;
        }
        guage.progress = (float)mission.currentValue / Math.Max(1, last);
        guage.text = $"{mission.currentValue}";
    }

    public void ClearItem()
    {
        slots?.Retrive();
        guage.progress = 0;
        guage.text = "";
    }

    public void OnClickSlot(int step)
    {
        if (data is not { isRewardable: true } mission) return;
        TQRootV2.Instance.serverApiManager.game.MissionReceiveAlwaysOne(mission.info.missionId, step, reply =>
        {
            IRewardGettingLayer.Instance.Collect(reply.body.itemDetails, () => { if (!IsGone) Draw(); });
        });
    }

    public void OnGuide()
    {
        PopupManager.Instance.OpenPopup<PopupContentNotice>().Show("COM67", [UILayerMultiReady.Section("MULTI_WEEKLY_MISSION_HELP_TITLE",
            "MULTI_WEEKLY_MISSION_HELP01", "MULTI_WEEKLY_MISSION_HELP02", "MULTI_WEEKLY_MISSION_HELP03")]);
    }
}

/// One step of it, as wide as its part of the way.
public sealed class UIMultiplayMissionProgressViewSlot : Component, IMVGameObjectPoolable
{
    public Box layout => Object.Box!;
    public UIRewardView rewardView;
    public Text txtValue;
    public SceneObject rewadableBadge, iconCheck, btnReward;

    bool isRewardable;
    int step;
    Action<int>? onReceive;

    public void Draw(TQPlayerMission mission, MissionStepData row, Action<int> onReceive)
    {
        (this.onReceive, step, txtValue.Value) = (onReceive, row.step, $"{row.requiredValue}");
        isRewardable = mission.currentValue >= row.requiredValue && mission.rewardReceivedStep < step;
        rewardView.displayLabelOption = new() { isDimd = !isRewardable };
        rewardView.Draw(row.rewardId);
        rewadableBadge.Active = btnReward.Active = isRewardable;
        iconCheck.Active = mission.rewardReceivedStep >= step;
        long before = step == 1 ? 0 : MissionStepDataManager.Instance.FindObject(row.missionId, step - 1).requiredValue;
        layout.Width = Length.Share(row.requiredValue - before);
    }

    public void OnReward()
    {
        if (isRewardable) onReceive?.Invoke(step);
    }

    public void OnCreated() { }
    public void OnPop() => Forget();
    public void OnPush() => Forget();
    public void OnDispose() { }

    void Forget()
    {
        (onReceive, isRewardable) = (null, false);
        rewardView.Clear();
    }
}
