using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

/// How the last battle went: it tells the server, and shows what the player got for it.
public sealed partial class PopupBattleResult : PopupItem
{
    /// Whoever is no longer in the table.
    const int SomePatient = 1000;

    /// Large icons that fit beside each other.
    const int InARow = 5;

    /// Seconds in which the rewards appear.
    const float Pop = 0.3f;

    public SceneObject coverLayer;
    public ClipPlayer coverAnimation;
    public UIRewardListView rewardListView;

    /// Where rewards lie: side by side, or in several rows of small ones.
    public SceneObject few, many;

    /// Over what was earned.
    public SceneObject txtEarned;

    /// Beside the button that it speaks of.
    public SceneObject tipAdExtraReward;

    public SceneObject btnReceive, btnReceiveAd, btnReceiveAdSkip, btnClose;
    public SceneObject titleVictory, titleFail;
    public CanvasActor illustImage;

    /// All else that belongs to one of the two endings.
    public SceneObject[] won = [], lost = [];
    public Text txtMode, txtComment;

    /// For what was won, not for a call that somebody left.
    public SceneObject confetti;

    /// What there is to be proud of: how long, how many, and a door that held.
    public SceneObject proud, whole;
    public Text txtTime, txtKills;

    /// Back into the night that was lost, and the Hearts that it costs.
    public SceneObject btnAgain;
    public Text txtAgain;

    bool isNowClosing, isAnswered, isArriving;
    PopupBattleResultParam? _param;
    Action? _onComplete;

    static TQPlayer Player => TQRootV2.Instance.player;

    /// An answer may come after it was closed: then there is nothing to draw into.
    bool IsOpen => !isNowClosing && !IsGone;

    /// The player wants the same night once more: the lobby leads him there.
    public int AgainId { get; private set; }

    public override void Init() => Clear();

    public override void Dispose() => Clear();

    public void Show(PopupBattleResultParam param, Action? onComplete)
    {
        Clear();
        _param = param;
        _onComplete = onComplete;
        isNowClosing = false;
        isAnswered = false;
        bool isBright = param.resultType.IsWin() && !BattleComment.IsCutShort(param) && param is not PopupBattleResultParamMission { campaignResult: not CampaignResult.Victory, clearedWaveId: 0 };
        SoundManager.Instance?.PlayResult(isBright, BGMType.BattleReady); // that of the page below
        DrawPatient(param.playerCharacterId, isBright);
        coverLayer.Active = true;
        coverAnimation.Speed = 1;
        coverAnimation.Play("coverIn");
        titleVictory.Active = param.resultType is PopupBattleResultParam.ResultType.WIN_KILL or PopupBattleResultParam.ResultType.WIN_TIMEOUT;
        titleFail.Active = param.resultType.IsFail();
        foreach (var one in won) one.Active = isBright;
        foreach (var one in lost) one.Active = !isBright;
        confetti.Active = titleVictory.Active || param is PopupBattleResultParamMission { campaignResult: CampaignResult.Victory };
        txtMode.Value = param.GetModeName();
        txtComment.Value = BattleComment.KeyOf(param).GetML();
        DrawPride(param);
        if (!param.IsOnlineData) TellOfEarlierRun(param.GetModeName());
        Report(param);
    }

    /// Its buttons arrive last: only then can he see what he presses, and keys that stopped at a reward come to them.
    protected override void Frame()
    {
        bool arrives = coverAnimation is { Playing: not null, Progress: < 1 };
        if (arrives) Startle();
        else if (isArriving && App.Focus.At != null) App.Focus.Begin();
        isArriving = arrives;
    }

    public void Clear()
    {
        coverLayer.Active = false;
        coverAnimation.Speed = 0;
        rewardListView.Clear();
        rewardListView.Object.Active = true;
        txtEarned.Active = false;
        ShowButtons(null);
    }

    /// The rewards wait for the lobby already.
    public void OnReward() => OnClose();

    /// Whoever has the pass takes the larger reward along: it costs him nothing.
    public void OnAgain()
    {
        AgainId = (_param as PopupBattleResultParamCampaign)?.campaignId ?? 0;
        if (btnReceiveAdSkip.Active) TakeLarger(); else OnClose();
    }

    /// By its button, by the back key, or once the larger reward is there.
    public override void OnClose()
    {
        if (isNowClosing) return;
        isNowClosing = true;
        if (!isAnswered) _param?.Disable(); // or the lobby would open the same result again
        var then = _onComplete;
        _onComplete = null;
        try { then?.Invoke(); }
        finally { base.OnClose(); }
    }

    public void DrawRewards(List<EntityItemActionResult>? itemDetails)
    {
        (rewardListView.listItemParent, rewardListView.iconStyle) = itemDetails?.Count > InARow ? (many, UIItemIcon.Style.Default) : (few, UIItemIcon.Style.Large);
        rewardListView.Draw(itemDetails);
        rewardListView.Object.Active = itemDetails is { Count: > 0 }; // else its place stays empty
        txtEarned.Active = itemDetails is { Count: > 0 and <= InARow };
        var row = rewardListView.listItemParent;
        row.Scale = default;
        App.Tweens.Scale(row, 1, Pop).By(Ease.OutBack);
    }

    /// Which way there is to take what the server gave. Without anything one can only go on.
    public void SetRewardButtons(List<EntityItemActionResult>? itemDetails, bool isEmptyRewardAd) => ShowButtons(
        itemDetails is not { Count: > 0 } ? btnClose : isEmptyRewardAd ? btnReceive : Player.passInfos.hasSkipAdPass ? btnReceiveAdSkip : btnReceiveAd);

    /// Whoever may watch an advertisement need not.
    void ShowButtons(SceneObject? main)
    {
        btnReceive.Active = main == btnReceive || main == btnReceiveAd;
        btnReceiveAd.Active = tipAdExtraReward.Active = main == btnReceiveAd;
        btnReceiveAdSkip.Active = main == btnReceiveAdSkip;
        btnClose.Active = main == btnClose;
        int hearts = main != null && _param is PopupBattleResultParamCampaign { resultType: PopupBattleResultParam.ResultType.FAIL } night
            && CampaignDataManager.Instance.ContainsObject(night.campaignId) ? CampaignDataManager.Instance.FindObject(night.campaignId).reqStamina : 0;
        btnAgain.Active = hearts > 0;
        txtAgain.Value = "RESULT_AGAIN".GetML($"{hearts}");
        if (main != null) Startle();
    }

    /// Who only looked in and left has nothing to show.
    void DrawPride(PopupBattleResultParam param)
    {
        (int seconds, long kills, var record) = param switch
        {
            PopupBattleResultParamCampaign night => (night.playTime, night.campaignRecord?.bossKillCount ?? 0, night.campaignRecord),
            PopupBattleResultParamMission call => (call.playTime, call.campaignRecord?.bossKillCount ?? 0, call.campaignRecord),
            PopupBattleResultParamMultiplay room => (room.battleTime, room.TeamKills, null),
            _ => default((int, long, TQServerApiGame.CampaignRecord?))
        };
        proud.Active = seconds > 0;
        if (!proud.Active) return;
        (txtTime.Value, txtKills.Value) = ($"{seconds / 60}:{seconds % 60:00}", "RESULT_KILLS".GetML($"{kills}"));
        whole.Active = record is { isDoorBroken: false, bedLevel: > 0 };
    }

    void DrawPatient(int characterId, bool hasWon)
    {
        var table = CharacterDataManager.Instance;
        illustImage.ShowSprite(table.FindObject(table.ContainsObject(characterId) ? characterId : SomePatient).endingResource);
        illustImage.animator.Play(hasWon ? "cheer" : "sulk");
    }

    /// It was cut short, or the server never heard of it: nobody remembers how it ended.
    void TellOfEarlierRun(string modeName)
    {
        titleVictory.Active = titleFail.Active = false;
        PopupManager.Instance.OpenConfirm(modeName, "COM216".GetML(modeName));
    }
}
