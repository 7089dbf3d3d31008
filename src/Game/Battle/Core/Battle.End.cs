/// How a battle ends, what it shows then, and what it leaves behind.
public partial class Battle
{
    public bool IsEndGame => battleProcess is BattleProcess.Victory or BattleProcess.Defeat;

    /// Decided, and well.
    public virtual bool IsWon => battleProcess is BattleProcess.VictoryDirecting or BattleProcess.Victory;

    public virtual bool IsLastBossDie() => Enemy!.CheckAllUnitDie();

    public void SetLastBossObjectDie() => lastBossObject?.GetAnimationController()?.Die(null);

    public void SetDirectionNode(MapNodeCoordinate coordinate) => directingFocusNode = battleMap!.GetMapNode<GameMapNode>(coordinate);

    /// So that a battle that is cut short leaves a result.
    public void AutoSaveBattleResult(float time, float snapshotTimeIntervalSec)
    {
        if (snapshotTimeIntervalSec < 1)
        {
            Log.Warning("snapshotTimeIntervalSec 는 1 미만의 값을 갖을 수 없습니다. 1로 설정됩니다.");
            snapshotTimeIntervalSec = 1;
        }
        autoSaveRemainTime -= time;
        if (autoSaveRemainTime >= 0) return;
        autoSaveRemainTime = snapshotTimeIntervalSec;
        SaveBattleResult(PopupBattleResultParam.ResultType.COMPLETE);
    }

    public virtual void SaveBattleResult(PopupBattleResultParam.ResultType resultType)
    {
        bool win = resultType.IsWin();
        int boss = !win && lastBossObject is { } last ? last.templateID : GetBossCharacterId();
        var (start, account, record) = (IBattleStart.Instance, IBattleAccount.Current, MainPlayer!.campaignRecord);
        bool won = IsWon;
        record.victoryType = !won ? 0 : GetPassedTime() < GetMaxTime() ? 2 : 1;
        record.buildTowerTypeCount = MainPlayer.towerManager.basicTowerAddRecorder.Count + MainPlayer.towerManager.specialTowerTypeAddRecorder.Count;
        string token = start?.CampaignToken ?? "";
        // A snapshot never takes back how this very battle ended.
        if (resultType == PopupBattleResultParam.ResultType.COMPLETE && account.battleResultParam is PopupBattleResultParamCampaign pending && pending.token == token)
            resultType = pending.resultType;
        Keep(new PopupBattleResultParamCampaign(resultType, MainPlayerCharacterID, boss, GetRewardId(win),
            start?.CampaignNumber ?? -1, won ? CampaignResult.Victory : CampaignResult.Defeat, token, GetPlayedTime(), record));
    }

    /// The frame that ends a night lies a little after its last second. A run has no last one.
    protected int GetPlayedTime() => GetMaxTime() > 0 ? Math.Min(GetPassedTime(), GetMaxTime()) : GetPassedTime();

    /// The result is stored before the battle is gone. A full disk costs the result, not the way out.
    public void Leave(PopupBattleResultParam.ResultType result)
    {
        Try(() => SaveBattleResult(result));
        ExitBattle();
    }

    public virtual void ExitBattle()
    {
        Try(Dispose);
        App.LoadScene("TQMainScene");
        IBattleStart.Instance?.Dispose();
    }

    /// Snapshots go on in every frame of a night: one that cannot be kept must not stop it.
    protected static void Keep(PopupBattleResultParam result) => Try(() => IBattleAccount.Current.battleResultParam = result);

    /// A step that fails costs only itself.
    protected static void Try(Action step)
    {
        try { step(); }
        catch (Exception error) { ReportFailure(error); }
    }
}
