/// Of nights.
public class BattleHandler : BaseBattleHandler
{
    public void Initialization(int scenarioNumber, int mainPlayerUnitID, int mainPlayerUnitLevel, List<int>? aiPlayerUnitIDs)
    {
        SetCampaignBasicData(CampaignDataManager.Instance.FindObject(scenarioNumber));
        SetMainPlayerInfo(mainPlayerUnitID, mainPlayerUnitLevel);
        SetAIUnits(aiPlayerUnitIDs);
        SetData();
    }
}

/// Of challenges.
public class MissionBattleHandler : BaseBattleHandler
{
    public void Initialization(int scenarioNumber, int scenarioLv, int mainPlayerUnitID, int mainPlayerUnitLevel, List<int>? aiPlayerUnitIDs)
    {
        SetCampaignBasicData(ChallengeDataManager.Instance.FindObject(scenarioNumber, scenarioLv));
        SetMainPlayerInfo(mainPlayerUnitID, mainPlayerUnitLevel);
        SetAIUnits(aiPlayerUnitIDs);
        SetData();
    }
}
