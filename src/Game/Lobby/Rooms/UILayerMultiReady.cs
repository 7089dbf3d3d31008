using Morvale.SpriteRenderer;
using Morvale.Utils;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// The way into the shared wards: whose turn it is, what the player has for it, and who is the best.
public sealed partial class UILayerMultiReady : UILayer
{
    const string TeamKills = "WEEKLY_MULTIPLAY_TEAM_TOTAL_KILL_COUNT";

    public Button backButton;
    public UICurrency freeStaminaText, pricedStaminaText;

    /// Where what can be bought is counted while the player has none of it.
    public SceneObject gettingMarkerChip;
    public UIMultiplayMissionProgressView missionView;
    public List<UIBattleStartButton> battleButtons = [];

    /// Covers the button for public rooms.
    public SceneObject publicRoomLockedObject;
    public TQBadgeView badgeRankingReward;
    public SceneObject btnBestRecord;
    public Text txtMyKillCount, txtPublicMapName, txtPublicMapNameShadow, nextTimeText;
    public UIBattlePlayTypeTagView battlePlayTypeTagView;
    public MVSpriteAtlasImageRenderer publicRoomThumb;

    TQMultiScenarioChecker? multiScenarioChecker;

    /// Seconds until the next ward comes, and the whole ones that are shown.
    double remainTime;
    int shownTime = -1;

    /// The one that its doors lead to.
    MultiPlayCampaignData? shownWard;
    long shownKills;
    int shownMost;
    bool publicRoomOpen = true;

    /// Seconds that the others of a room are given to tell how their night ended, and when they are over.
    const double Patience = 3;
    double confirmed = double.PositiveInfinity;

    static TQRootV2 Root => TQRootV2.Instance;
    static TQPlayer Player => Root.player;

    static bool HasKillEvent => Player.gameEvents.Find(EntityGameEvent.GameEventType.MultiPlayMaxTotalKillCount) is { isExpired: false };

    protected override void Frame()
    {
        if (multiScenarioChecker == null) return;
        if (App.Clock.Real >= confirmed && PopupManager.Instance.popupItems.Count == 0)
        {
            confirmed = double.PositiveInfinity;
            Root.serverApiManager.game.MultiPlayEnter(); // any answer brings what has counted since the player's own report
        }
        remainTime = multiScenarioChecker.GetChangeMapRemainTime(0); // asked for in each frame: it is right after every pause
        if (multiScenarioChecker.GetMultiPlayCampaignData(false) != shownWard) UpdatePublicView();
        if ((int)remainTime == shownTime) return;
        shownTime = (int)remainTime;
        // The team's last report came after the player's own; the kill event, or a pass, has begun or is over.
        if (Player.missions.GetMission(TeamKills).currentValue != shownKills || btnBestRecord.Active != HasKillEvent || Player.multiStamina.freeStaminaMax != shownMost) Draw();
        nextTimeText.Value = "COM169".GetML(MVDateUtil.RemainHourMinSecTime(Math.Max(0, shownTime), useChar: false, wideStyle: true));
    }

    protected override void Destroyed()
    {
        multiScenarioChecker?.Dispose();
        if (_owner is { } player) player.onChangedCost -= OnChangedMultiStamina;
    }

    public override void SetActive(bool value)
    {
        base.SetActive(value);
        if (_owner is not { } player) return;
        player.onChangedCost -= OnChangedMultiStamina;
        if (!value) return;
        player.onChangedCost += OnChangedMultiStamina;
        multiScenarioChecker?.Dispose();
        multiScenarioChecker = new(isFree: false);
        UpdatePublicView();
    }

    /// IgnoreShowHelp: he comes from a room.
    public void Init(bool ignoreShowHelp)
    {
        Draw();
        publicRoomOpen = bool.TryParse(Root.constManager.GetString("OPEN_MULTI_PUBLIC_ROOM"), out bool isOpen) && isOpen;
        publicRoomLockedObject.Active = !publicRoomOpen;
        if (ignoreShowHelp)
        {
            confirmed = App.Clock.Real + Patience;
            return;
        }
        ShowHelpOnce();
        AskForMissedRewards();
    }

    public void Draw()
    {
        OnInitEnterButtons();
        var stamina = Player.multiStamina;
        shownMost = stamina.freeStaminaMax;
        freeStaminaText.text = $"{stamina.freeStamina} / {shownMost}";
        pricedStaminaText.text = $"{stamina.pricedStamina}";
        pricedStaminaText.Object.Position.Y = (stamina.pricedStamina <= 0 ? gettingMarkerChip : freeStaminaText.Object).Position.Y;
        var kills = Player.missions.GetMission(TeamKills);
        shownKills = kills.currentValue;
        missionView.Draw(kills);
        DrawKillEvent();
    }

    public void UpdatePublicView()
    {
        remainTime = multiScenarioChecker!.GetChangeMapRemainTime(0);
        shownWard = multiScenarioChecker.GetMultiPlayCampaignData(false);
        if (shownWard is not { } ward) return;
        txtPublicMapName.Value = txtPublicMapNameShadow.Value = ward.GetStageName();
        publicRoomThumb.SpriteName = ward.resThumbnail;
        battlePlayTypeTagView.Draw(ward);
    }

    public void OnChangedMultiStamina(TQCostType type, string? value)
    {
        if (type == TQCostType.MultiStamina) Draw();
    }

    public void OnInitEnterButtons()
    {
        foreach (var button in battleButtons) button.Init();
    }

    public void OnShowMission()
    {
        foreach (var one in Player.gameEvents.GetAllItems())
            if (one is { isExpired: false, original.eventType: EntityGameEvent.GameEventType.MultiPlayMaxTotalKillCount }) PopupManager.Instance.OpenPopup<PopupMultiplayRanking>().Show(one);
    }

    public void OnShowRanking() => PopupManager.Instance.OpenPopup<PopupMultiplayRankingV2>().Show(-1);

    public void OnCapsuleMachine() => PopupManager.Instance.OpenPopup<PopupCapsuleMachine>().Show(markingViewedPopup: true);

    public void OnShowMultiplayTimetable() => PopupManager.Instance.OpenPopup<PopupMultiplayTimetable>().Show(multiScenarioChecker!);

    public override bool OnBackKey()
    {
        if (backButton.onClick.BoundCount == 0) return false;
        backButton.onClick.Raise();
        return true;
    }

    void DrawKillEvent()
    {
        var mission = Player.gameEvents.GetMultiPlayMaxTotalKillCount();
        btnBestRecord.Active = HasKillEvent;
        txtMyKillCount.Value = mission == null ? "-" : $"{mission.currentValue}";
        if (mission?.playerData == null) badgeRankingReward.ClearValue(TQBadgeType.GAMEVENT_MISSION_REWARDABLE);
        else badgeRankingReward.SetValue(TQBadgeType.GAMEVENT_MISSION_REWARDABLE, mission.GameEventId, mission.MissionId);
        badgeRankingReward.active = mission?.playerData != null;
    }

    /// The first one only: the others wait until he signs in again.
    void AskForMissedRewards()
    {
        if (Player.mainSceneEvent.isVisitedFirstMultiplay) return;
        Player.mainSceneEvent.isVisitedFirstMultiplay = true;
        var game = Root.serverApiManager.game;
        game.MultiPlayEnter(reply =>
        {
            if (reply.body.missRewards is not [var missed, ..]) return;
            PopupManager.Instance.OpenPopup<PopupMultiMissReward>().Show(missed.missRewardId, missed.createdTime, () => game.MultiPlayMissRewardComplete(missed.roomId, paid =>
            {
                IRewardGettingLayer.Instance.Collect(paid.body.itemDetails, () => { if (!IsGone) Draw(); });
            }));
        });
    }
}
