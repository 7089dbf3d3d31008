using Morvale.UI;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// Tasks of the day, and those that stay.
public sealed class PopupMission : PopupItem
{
    public MVToggleGroup menu;

    public Picture btnReceiveAllImage;

    /// Slate over it, while there is nothing to collect.
    public SceneObject? resting;
    public Colour btnReceiveAllImageActive = Colour.White, btnReceiveAllImageDeactive = new(0.5f, 0.5f, 0.5f);

    /// Its header hangs at the top of each; the list below makes room for it.
    public SceneObject dailyContainer, permanentContainer;
    public UIPlayerMissionHeader dailyHeader, permanentHeader;
    public MVList dailyList, permanentList;

    readonly List<ActionRecordResetPeriod> typeByTabIndex = [ActionRecordResetPeriod.Daily, ActionRecordResetPeriod.Permanent];
    ActionRecordResetPeriod currentTypeId;
    bool hasReceivable;

    static TQRootV2 Root => TQRootV2.Instance;
    static TQServerApiGame Game => Root.serverApiManager.game;

    public void Show()
    {
        for (int i = typeByTabIndex.Count; i < menu.Count; i++) menu.GetButton(i).Object.Active = false;
        SetUI(ActionRecordResetPeriod.Daily);
    }

    public void SetUI(ActionRecordResetPeriod typeId)
    {
        menu.SetSelectedIndex(typeByTabIndex.IndexOf(typeId));
        Draw(typeId, false);
    }

    public void OnTabMenu(int index) => Draw(index >= 0 && index < typeByTabIndex.Count ? typeByTabIndex[index] : ActionRecordResetPeriod.None, false);

    public void Draw(ActionRecordResetPeriod resetType, bool keepListPosition)
    {
        (currentTypeId, hasReceivable) = (resetType, false);
        dailyContainer.Active = resetType == ActionRecordResetPeriod.Daily;
        permanentContainer.Active = resetType == ActionRecordResetPeriod.Permanent;
        if (!dailyContainer.Active && !permanentContainer.Active) return;

        UIPlayerMissionData? top = null;
        List<UIPlayerMissionData> others = [];
        foreach (var row in MissionDataManager.Instance.GetAllObjects())
        {
            if (row.missionType != MissionData.MissionType.Always || row.resetPeriod != resetType) continue;
            var mission = new UIPlayerMissionData(Root.player.missions.GetMission(row.missionId));
            hasReceivable |= mission.mission.isRewardable;
            if (row.displayType == MissionData.DisplayType.Top) top = mission; else others.Add(mission);
        }
        if (dailyContainer.Active) Draw(dailyContainer, dailyHeader, top, dailyList, others, keepListPosition);
        else Draw(permanentContainer, permanentHeader, top, permanentList, others, keepListPosition);
        resting?.Active = !hasReceivable;
        btnReceiveAllImage.Colour = hasReceivable ? btnReceiveAllImageActive : btnReceiveAllImageDeactive;
    }

    public void OnRewardMissionList(MVListBase<object> list, MVListItemBase<object> row) => OnRewardMissionHeader(row.GetData() as UIPlayerMissionData);

    public void OnRewardMissionHeader(UIPlayerMissionData? data)
    {
        if (data?.mission is not { } mission) return;
        if (mission.isRewardable) Game.MissionReceiveAlwaysOne(mission.info.missionId, ProcessReceive);
        else DeskNotices.Toast(ToastMessageType.INFO, (mission.progress < 1 ? "COM153" : "API_ERR_ALREADY_RECEIVED").GetML());
    }

    public void OnReceiveAlways()
    {
        if (!hasReceivable) DeskNotices.Toast(ToastMessageType.INFO, "MISSON_ALL_RECEIVE_FAIL01".GetML());
        else if (currentTypeId == ActionRecordResetPeriod.Permanent) Game.MissionReceiveAlwaysPermanent(ProcessReceive);
        else if (currentTypeId == ActionRecordResetPeriod.Daily) Game.MissionReceiveAlwaysDaily(ProcessReceive);
    }

    public void ProcessReceive(ResponseMissionReceive reply)
    {
        IRewardGettingLayer.Instance.Collect(TQDataUtils.Merge(reply.body.itemDetails ?? [], long.MaxValue),
            () => TQUIUtils.RecommendEmblem(Root.player, () => { if (!IsGone) Draw(currentTypeId, true); }));
    }

    public override void OnClose()
    {
        currentTypeId = ActionRecordResetPeriod.None;
        base.OnClose();
    }

    static void Draw(SceneObject container, UIPlayerMissionHeader header, UIPlayerMissionData? top, MVList list, List<UIPlayerMissionData> others, bool keepPosition)
    {
        header.Object.Active = top != null;
        if (top != null) header.Draw(top); else header.Clear();
        var box = container.Box!;
        box.Pad = box.Pad with { Top = top == null ? 0 : (int)header.rectTransform.Needs().Y };
        box.RebuildNow();

        list.Object.Active = others.Count > 0;
        if (others.Count == 0) return;
        List<object> rows = [.. others.Order()];
        if (keepPosition) list.SetDataWithPositionKeep(rows); else list.SetData(rows);
    }
}
