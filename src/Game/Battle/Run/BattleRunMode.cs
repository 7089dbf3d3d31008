/// The player runs through the map alone, and zones of it do what they like.
public sealed class BattleRunMode : Battle
{
    /// It has no clock that could run out.
    public override int WARNING_REMAIN_SEC => -1;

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
        if (directingPassedTime == 0) TuckIn();
        AllKillVictory(directingPassedTime);
        directingPassedTime += time;
    }

    /// Whoever made it is seen asleep in the bed that he ran for.
    void TuckIn()
    {
        if (MainPlayer is not { linkedBedObject: null, mainPlayerObject: { } runner } || Neutral!.GetNearBedNode(runner.Location) is not { } bed) return;
        SetDirectionNode(bed.coordinate);
        BattleEventManager.ImmediateExcuteEvent(new SwapBedOwnerEvent(this, bed.tileOwner, MainPlayerID));
    }
}
