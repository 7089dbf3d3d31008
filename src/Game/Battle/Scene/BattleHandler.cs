using Morvale.TQ;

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

    /// A stage that is redrawn in another style takes some frames.
    public override void SetData()
    {
        TQCameraManager.Instance.SetMode(TQCameraManager.Mode.BATTLE);
        if (mapStyleReplacer == null)
        {
            ReplaceComplete();
            return;
        }
        var style = CampaignBasicData.GetStyle();
        mapStyleReplacer.ReplaceTiles(tileMap2DExporter, linkedBattle.mapStyle, style, ReplaceComplete);
        tileMap2DExporter.SetDecorationMap(style);
    }

    void ReplaceComplete()
    {
        var allies = new List<BattlePlayerData>();
        foreach (int unit in aiUnitTemplateIds ?? []) allies.Add(new() { playerId = MainPlayer + 1 + allies.Count, unitId = unit });
        Begin(tileMap2DExporter.GetBoardMapDatas(CampaignBasicData.GetObjectMapId()), allies);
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

    /// In the style in which the stage was drawn, and alone.
    public override void SetData()
    {
        TQCameraManager.Instance.SetMode(TQCameraManager.Mode.BATTLE);
        Begin(tileMap2DExporter.GetBoardMapDatas(-1), null);
    }
}
