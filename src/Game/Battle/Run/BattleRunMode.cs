/// The player runs through the map alone, and zones of it do what they like.
public partial class BattleRunMode : Battle
{
    public override void SetBattle(CampaignBasicData campaign, CampaignMapData mapData, BattlePlayerData mainPlayerData, List<BattlePlayerData>? aiDatas) =>
        throw Todo.Battle(nameof(BattleRunMode));
}
