/// A word about how a battle went. After a lost one it says what was missing most.
public static class BattleComment
{
    /// Of a door and a bed that somebody cared for.
    const int Levelled = 4;

    /// The last level of a bed that a night leaves time for.
    const int LastBed = 9;

    /// Seconds in which a door that somebody cares for does not fall.
    const int Early = 240;

    /// One joke does not last for a whole campaign.
    static readonly string[] won = ["OVER_WON_COMMENT", "OVER_WON_2", "OVER_WON_3", "OVER_WON_4"];

    /// The game ended in the middle of a night: nobody saw how it would have gone.
    public static bool IsCutShort(PopupBattleResultParam result) => result.resultType == PopupBattleResultParam.ResultType.COMPLETE && result is not PopupBattleResultParamMission;

    public static string KeyOf(PopupBattleResultParam result) => result switch
    {
        _ when IsCutShort(result) => "OVER_CUT_COMMENT",
        PopupBattleResultParamMission { campaignResult: not CampaignResult.Victory, campaignRecord.bedLevel: 0, playTime: > 0 } => "OVER_NO_BED",
        PopupBattleResultParamMission { campaignResult: not CampaignResult.Victory, campaignRecord: { } how } call when how.isDoorBroken || how.isGeneratorLost => Advise(how, call.playTime),
        PopupBattleResultParamMission { campaignResult: not CampaignResult.Victory } => "OVER_CALL_COMMENT",
        PopupBattleResultParamCampaign night when result.resultType.IsWin() && IsRun(night.campaignId) => "OVER_RAN_COMMENT",
        PopupBattleResultParamCampaign night when result.resultType.IsWin() => won[Math.Max(0, night.campaignId - 1) % won.Length],
        _ when result.resultType.IsWin() => won[0],
        PopupBattleResultParamCampaign night when IsRun(night.campaignId) => "OVER_RUN",
        PopupBattleResultParamCampaign night => Advise(night.campaignRecord, night.playTime, $"NIGHT_{night.campaignId}_HINT"),
        PopupBattleResultParamMultiplay { IsShelterLost: true } => "OVER_SHELTER",
        PopupBattleResultParamMultiplay { IsCaught: true, battleTime: < Early } => "OVER_WEAK_DOOR", // nobody counts levels there
        PopupBattleResultParamMultiplay { battleTime: > 0 } => "OVER_ROOM_LOST",
        _ => "OVER_LOST_COMMENT"
    };

    /// In the order in which a night needs it. Nothing for who only left. The later nights have a hint of their own, for those who know beds and doors.
    static string Advise(TQServerApiGame.CampaignRecord record, int seconds, string? hint = null) => record switch
    {
        { bedLevel: 0 } when seconds > 0 => "OVER_NO_BED",
        { isShelterLost: true } => "OVER_SHELTER",
        { isGeneratorLost: true } => "OVER_GENERATOR",
        { isDoorBroken: true, attackLevel: 0 } => "OVER_NO_TURRET",
        { isDoorBroken: true } when hint != null && hint.GetML() != hint => record.bedLevel < BedAfter(seconds) ? "OVER_WEAK_BED" : hint,
        { isDoorBroken: true, doorLevel: < Levelled } => "OVER_WEAK_DOOR",
        { isDoorBroken: true, bedLevel: < Levelled } => "OVER_WEAK_BED",
        { isDoorBroken: true, pharmacyLevel: 0 } when NeedsPills(record.attackLevel + 1) => "OVER_NO_PILLS",
        { isDoorBroken: true } => "OVER_GAP",
        _ => "OVER_LOST_COMMENT"
    };

    /// What the bed of a later night has grown to by then when somebody wins it. Who is behind lacks Gold for whatever the hint asks for.
    static int BedAfter(int seconds) => Math.Min(LastBed, Levelled + seconds / 60);

    /// Only those have no clock that could run out.
    static bool IsRun(int night) => CampaignDataManager.Instance.ContainsObject(night) && CampaignDataManager.Instance.FindObject(night).GetPlayTimeSec() < 0;

    static bool NeedsPills(int level) =>
        TowerDataManager.Instance.GetAllObjects().Exists(row => row.towerType == TOWER_CATEGORY.ATTACK && row.level == level && row.costEnergy > 0);
}
