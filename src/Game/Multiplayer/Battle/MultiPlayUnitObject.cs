/// A member's character: his own machine moves it, and the others see it move.
public sealed class MultiPlayUnitObject : Component, IRelayMade, IRelayStreamed
{
    const float Still = 1e-10f, Turn = 0.01f;

    public UnitObject unitObject;
    public Body rigid2DBody;

    SoundPlayer? footStepSound;

    /// It asked for a bed, or has one.
    bool waitResponse;

    float movSpeed;
    Vector3 savedPositionVec;
    RelayView view = null!;

    static MultiPlayBattleHandler Handler => MultiPlayBattleHandler.Instance!;

    public UnitObject GetUnitObject() => unitObject;

    void IRelayMade.OnRelayInstantiate(RelayMessageInfo info)
    {
        var (battle, template, place, owner) = (Handler.battle, (int)info.Data[0]!, MapNodeCoordinate.MakeCoordinate((string)info.Data[1]!), (int)info.Data[2]!);
        view = info.View;
        Handler.AddMultiplayUnitObject(this, owner);
        unitObject.MultiplaySetup(battle, owner, template, place);
        Handler.AddUnitObject(unitObject);
        unitObject.SetUnitAI(new MultiPlayUnitAI(battle, unitObject));
        if (ResourceUtils.GetUnitDataPrefab(template, Object) is { } looks) unitObject.SetMultiplayUnitData(looks);
        battle.GetPlayer(owner)!.SetMainPlayerObject(unitObject);
        BattleUIManager.Instance?.DrawPortraitStateAlive(owner);
        rigid2DBody.Walls = Handler.tileMap2DExporter.blockMaps is [var first, ..] ? first : null;
        rigid2DBody.Obstacles = unitObject.Sleepers;
        if (owner == battle.MainPlayerID) battle.SetPlayerUnitTransform(Object);
        savedPositionVec = Object.WorldPosition;
    }

    protected override void Frame()
    {
        if (!view.IsMine || unitObject is not { battle: MultiplayBattle battle, unitData: not null } unit || !unit.IsAlive()) return;
        if (battle.GetPlayer(unit.ownedPlayerID) is not { } side) return; // the battle has just been put away
        // A second question about the same bed is refused: whoever sleeps stays there all the same.
        if (waitResponse || unit.unitAI?.unitState == UnitState.Sleep)
        {
            if (rigid2DBody.Velocity.LengthSquared() >= Still) rigid2DBody.Velocity = default;
            return;
        }
        unit.LeaveBedOfOthers();
        if (movSpeed <= 0)
        {
            movSpeed = side.towerManager.towerBuffHolder.AdjustBuff(unit.GetObjectID(), BuffType.MOV, unit.objectStats.mov, false);
            Object.Own<RelayTransform>()?.Speed = movSpeed;
        }
        var stick = IBattleUI.Instance?.GetJoysticVector() ?? default;
        rigid2DBody.Velocity = stick * movSpeed;
        if (stick == default) Stand(unit);
        else Walk(battle, unit, stick);
    }

    protected override void LateFrame()
    {
        if (unitObject is not { battle: { } battle } unit) return;
        var place = Object.WorldPosition;
        if (MathF.Abs(place.X - savedPositionVec.X) >= Turn) unit.FlipImage(place.X < savedPositionVec.X);
        savedPositionVec = place;
        if (unit.unitAI?.unitState == UnitState.Sleep) return;
        var tile = NodeUtils.GetCoordinateFromWorldPos(battle.tilemap, place);
        if (tile.Equals(unit.Location) || battle.battleMap?.GetMapNode(tile) == null) return;
        unit.SetLocation(tile);
        unit.unitData?.PlayUnitSFX(CHARACTER_SFX.FOOT_STEP, place);
    }

    /// Whoever should have answered is gone.
    public void CheckWaitResponse()
    {
        if (!waitResponse || unitObject is not { battle: MultiplayBattle battle } unit || battle.GetPlayer(unit.ownedPlayerID)?.linkedBedObject != null) return;
        waitResponse = AskForBed(battle, unit, NodeUtils.GetCoordinateFromWorldPos(battle.tilemap, Object.WorldPosition));
    }

    /// Somebody was faster.
    [RelayCall(FromMaster = true)]
    public void FailOccupyBed() => waitResponse = false;

    void IRelayStreamed.OnRelaySerializeView(RelayStream stream, RelayMessageInfo info)
    {
        if (waitResponse || unitObject is not { unitData: { } looks } unit || unit.unitAI?.unitState == UnitState.Sleep) return;
        if (stream.IsWriting)
        {
            stream.SendNext($"{unit.Location.x}|{unit.Location.y}|{unit.Location.z}|{looks.isFlip}");
            return;
        }
        string[] parts = stream.ReceiveNext<string>().Split('|');
        if (parts.Length != 4 || !int.TryParse(parts[0], out int x) || !int.TryParse(parts[1], out int y) || !bool.TryParse(parts[3], out bool isFlip)) return;
        if (unit.battle?.battleMap?.GetMapNode(new MapNodeCoordinate(x, y)) != null) unit.SetLocation(new(x, y));
        looks.SetFilp(isFlip);
    }

    void Walk(MultiplayBattle battle, UnitObject unit, Vector2 stick)
    {
        if (unit.unitAI?.unitState != UnitState.Move)
        {
            unit.SetAnimationState(UnitState.Move);
            unit.unitAI?.SetUnitState(UnitState.Move);
        }
        var place = Object.WorldPosition;
        if (footStepSound?.IsPlaying != true)
            footStepSound = SoundManager.Instance?.PlayBattleSFX(unit.unitData!.GetInGameSFXType(CHARACTER_SFX.FOOT_STEP), place);
        if (stick.X != 0) unit.FlipImage(stick.X < 0);
        Object.WorldPosition = place with { Z = place.Y };
        var tile = NodeUtils.GetCoordinateFromWorldPos(battle.tilemap, place);
        if (!tile.Equals(unit.Location)) unit.SetLocation(tile);
        if (waitResponse = AskForBed(battle, unit, tile)) StopSound();
        Handler.ShowTouchedOrb(OrbAt(battle, tile));
    }

    void Stand(UnitObject unit)
    {
        if (unit.unitAI?.unitState != UnitState.Wait)
        {
            unit.SetAnimationState(UnitState.Wait);
            unit.unitAI?.SetUnitState(UnitState.Wait);
        }
        StopSound();
    }

    static bool AskForBed(MultiplayBattle battle, UnitObject unit, MapNodeCoordinate tile)
    {
        foreach (var bed in battle.Neutral!.bedTowerNodes)
        {
            if (!bed.coordinate.Equals(tile) || battle.FindObject(bed.tileOwner)?.ownedPlayerID != battle.neutralPlayerID) continue;
            Handler.OccupyBedRPC(unit.ownedPlayerID, bed.tileOwner);
            return true;
        }
        return false;
    }

    static int OrbAt(MultiplayBattle battle, MapNodeCoordinate tile)
    {
        foreach (var (id, orb) in battle.orbManager.battleObjects)
            if (orb.IsActivatedOrb && orb.Location.Equals(tile)) return id;
        return -1;
    }

    void StopSound()
    {
        footStepSound?.Stop();
        footStepSound = null;
    }
}
