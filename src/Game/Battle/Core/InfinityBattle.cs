/// A battle without an end was meant to be. It does nothing.
public sealed class InfinityBattle : Battle
{
    public override void OnUpdate(float time) { }

    public void SetInfinityBattle(CampaignBasicData campaign, CampaignMapData mapData, BattlePlayerData mainPlayerData) { }
}
