/// A challenge: tasks instead of a clock.
public partial class MissionBattle : Battle
{
    public BattleMissionSystem battleMissionSystem { get; private set; } = null!;
    public ChallengeData missionCampaignData { get; private set; } = null!;

    /// None until it is decided.
    public CampaignResult isClearInt { get; private set; }

    public override int WARNING_REMAIN_SEC => -1;

    public override void SetBattle(CampaignBasicData campaign, CampaignMapData mapData, BattlePlayerData mainPlayerData, List<BattlePlayerData>? aiDatas) =>
        throw Todo.Battle(nameof(MissionBattle));

    public override bool IsLastBossDie() => false;
}
