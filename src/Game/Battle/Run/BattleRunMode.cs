/// The player runs through the map alone, and zones of it do what they like.
public sealed class BattleRunMode : Battle
{
    public override void SetBattle(CampaignBasicData campaign, CampaignMapData mapData, BattlePlayerData mainPlayerData, List<BattlePlayerData>? aiDatas)
    {
        Begin(campaign);
        battleReadyTime = 0;
        SeatMainPlayer(mainPlayerData);
        SeatOthers(MainPlayerID);
        SetTileMap(mapData);
        passedTime = 0;
        Run();
        InvokeToastMessage(ToastMessageType.RUN_MODE, "RUN_MODE_COMMENT01".GetML());
        AlertEffectPlay(AlertType.BASIC);
    }

    public override void SetTileMap(CampaignMapData mapData)
    {
        var (places, _) = MakeBoard(mapData);
        Neutral!.SetBedLocations(places[CustomTileType.BED_LOCATION]);
        Enemy!.SetSpawnInformation(CampaignData.GetSpawnData(), places[CustomTileType.SPAWN_LOCATION]);
        PlaceObjects(mapData, BlocksById);
        PlaceTowers(places);
        var starts = places[CustomTileType.MAINPLAYER_START_LOCATION];
        Spawn(MainPlayer!, starts[randomGenerator.GetRandom(0, starts.Count)]);
    }

    /// No waves, no orbs, no dawn.
    public override void OnUpdate(float time)
    {
        if (Direct(time) || !Advance(time)) return;
        bulletManager.OnUpdate(time);
        Record.Add(this);
    }

    public override void VictoryDirecting(float time)
    {
        AllKillVictory(directingPassedTime);
        directingPassedTime += time;
    }
}
