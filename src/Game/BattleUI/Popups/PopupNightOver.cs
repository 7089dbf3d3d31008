using ZP.Game.Common;

/// How a battle ended, for as long as there is no lobby to show it: who slept, how long, and what to do next.
public sealed class PopupNightOver : PopupItem
{
    /// All that belongs to one of the two endings.
    public SceneObject[] won, lost;

    public CanvasActor hero;
    public ClipPlayer anim;
    public Text txtStage, txtStageOf, txtTime, txtKills, txtComment;
    public SceneObject btnNext;

    /// Seconds until the kills are counted, and of the counting.
    const float CountAfter = 0.7f, CountTime = 0.6f;

    Action? onNext, onLeave;
    int counted;

    public override bool isCloseableFromOutSideClick => false;

    public override bool isUnexpected => true;

    public override void Dispose() => (onNext, onLeave) = (null, null);

    /// Next: the next night after a victory, else the same one again. None where nothing follows.
    public void Show(PopupBattleResultParam result, Action? onNext, Action onLeave)
    {
        (this.onNext, this.onLeave) = (onNext, onLeave);
        bool hasWon = Draw(result);
        foreach (var one in won) one.Active = hasWon;
        foreach (var one in lost) one.Active = !hasWon;
        btnNext.Active = onNext != null;
        btnNext.Find<Text>(inactiveToo: true)!.Value = (hasWon && result is PopupBattleResultParamCampaign ? "OVER_NEXT" : "OVER_AGAIN").GetML();
        hero.Show(result.playerCharacterId);
        hero.animator.Play(hasWon ? "cheer" : "sulk");
        anim.Play("Intro");
        SoundManager.Instance?.PlayResult(hasWon);
    }

    /// Its buttons arrive last: only then can he see what he presses.
    protected override void Frame()
    {
        if (anim is { Playing: not null, Progress: < 1 }) Startle();
    }

    public void OnNext() => Leave(onNext);

    public void OnLeave() => Leave(onLeave);

    public override void OnBackKey() => OnLeave();

    /// Answers whether it was won.
    bool Draw(PopupBattleResultParam result)
    {
        var (seconds, record, ending, stage) = result switch
        {
            PopupBattleResultParamCampaign night => (night.playTime, night.campaignRecord, night.campaignResult, StageOf(night.campaignId)),
            PopupBattleResultParamMission call => (call.playTime, call.campaignRecord, call.campaignResult, call.clearedWaveId + 1),
            _ => (0, (TQServerApiGame.CampaignRecord?)null, result.resultType.IsWin() ? CampaignResult.Victory : CampaignResult.Defeat, 0)
        };
        seconds = Math.Max(0, seconds); // who left before the monsters came
        (txtStage.Value, txtTime.Value) = ($"{stage}", $"{seconds / 60:00}:{seconds % 60:00}");
        if (result is PopupBattleResultParamMission) txtStageOf.Value = "PREVIEW_ROUND".GetML();
        counted = -1;
        Count(0);
        App.Tweens.Value(txtKills, () => counted, value => Count((int)value), record?.bossKillCount ?? 0, CountTime).After(CountAfter);
        bool hasWon = ending == CampaignResult.Victory;
        txtComment.Value = BattleComment.KeyOf(result).GetML();
        return hasWon;
    }

    void Count(int kills)
    {
        if (kills == counted) return;
        txtKills.Value = $"{counted = kills}";
    }

    static int StageOf(int campaignId) => CampaignDataManager.Instance.ContainsObject(campaignId) ? CampaignDataManager.Instance.FindObject(campaignId).stageNo : campaignId;

    void Leave(Action? then)
    {
        OnClose();
        then?.Invoke();
    }
}
