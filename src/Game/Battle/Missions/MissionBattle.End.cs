/// How a challenge ends.
public sealed partial class MissionBattle
{
    public override bool IsLastBossDie() => false;

    /// It ends as a victory does, also when it is lost.
    public override bool IsWon => base.IsWon && isClearInt == CampaignResult.Victory;

    /// All missions are done, or the time for one is over.
    public override void MissionCompleteEvent()
    {
        bool won = battleMissionSystem.IsEndMission && MainPlayer!.mainPlayerObject?.IsAlive() == true;
        isClearInt = won ? CampaignResult.Victory : CampaignResult.Defeat;
        if (battleMissionSystem.IsEndMission && MainPlayer!.linkedBedObject is { } bed) SetDirectionNode(bed.Location);
        BattleEventManager.ImmediateExcuteEvent(new GameVictoryEvent(this));
    }

    public override void VictoryDirecting(float time)
    {
        if (MainPlayer!.mainPlayerObject?.IsAlive() != true) HoldDirecting(time);
        else if (Enemy!.CheckAllUnitDie()) AllKillVictory(directingPassedTime);
        else TimeOutVictory(time);
        directingPassedTime += time;
    }

    /// Looks at the lost bed, for half as long as at a victory.
    public void HoldDirecting(float time)
    {
        if (directingPassedTime == 0 && (directingFocusNode?.coordinate ?? MainPlayer!.linkedBedObject?.Location) is { } focus) CameraMoveToTile(focus);
        if (directingPassedTime >= directingAllKillTime) SetProcess(BattleProcess.Victory);
        else directingPassedTime += time;
    }

    /// Won or not, whatever was asked for.
    public override void SaveBattleResult(PopupBattleResultParam.ResultType resultType)
    {
        var (start, record) = (IBattleStart.Instance, (TQServerApiGame.ChallengeRecord)MainPlayer!.campaignRecord);
        if (resultType == PopupBattleResultParam.ResultType.FAIL && isClearInt == CampaignResult.None) isClearInt = CampaignResult.Defeat; // a lost generator ends it outside the tasks
        record.buildTowerTypeCount = MainPlayer.towerManager.basicTowerAddRecorder.Count + MainPlayer.towerManager.specialTowerTypeAddRecorder.Count;
        Keep(new PopupBattleResultParamMission(
            isClearInt == CampaignResult.Victory ? PopupBattleResultParam.ResultType.WIN_KILL : PopupBattleResultParam.ResultType.COMPLETE,
            MainPlayerCharacterID, GetBossCharacterId(), GetRewardId(true), start?.CampaignNumber ?? -1, start?.CampaignLevel ?? 1,
            battleMissionSystem.GetClearedWave(), isClearInt, start?.CampaignToken ?? "", GetPassedTime(), record));
    }
}
