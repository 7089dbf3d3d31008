/// The player steers his character until it lies in a bed.
public sealed class MainPlayerUnitControlAI : BaseUnitAI
{
    /// A little faster than anybody else, twice.
    const float Haste = 1.05f;

    /// A stick that is moved less than this is not moved.
    const float Still = 1e-10f;

    /// None in bed.
    Body? rigidbody;

    SoundPlayer? footStepSound;

    public MainPlayerUnitControlAI(Battle battle, UnitObject unitObject) : base(battle, unitObject)
    {
        SetRigidBody();
        movSpeed = battle.MainPlayer!.towerManager.towerBuffHolder.AdjustBuff(unitObject.GetObjectID(), BuffType.MOV, unitObject.objectStats.mov, false) * Haste;
    }

    public void SetRigidBody()
    {
        var walls = battle.Object.Own<TileMap2DExporter>()?.blockMaps;
        rigidbody = unitObject!.Object.Add<Body>(body => (body.Walls, body.Obstacles) = (walls is [var first, ..] ? first : null, unitObject.Sleepers));
        unitState = UnitState.Wait;
    }

    public override void OnUpdate(float time)
    {
        if (rigidbody == null) return;
        var unit = unitObject!;
        if (!unit.IsAlive())
        {
            RemoveBody();
            return;
        }
        if (unitState is UnitState.None or UnitState.Sleep) return;
        unit.LeaveBedOfOthers();
        var stick = IBattleUI.Instance?.GetJoysticVector() ?? default;
        rigidbody.Velocity = stick * (movSpeed * Haste);
        if (stick.LengthSquared() < Still)
        {
            unit.SetAnimationState(UnitState.Wait);
            StopSound();
            return;
        }
        Walk(unit, stick);
        foreach (var bed in battle.Neutral!.bedTowerNodes)
        {
            if (!bed.coordinate.Equals(unit.Location) || battle.FindObject(bed.tileOwner)?.ownedPlayerID != battle.neutralPlayerID) continue;
            BedOccupie(bed);
            return;
        }
    }

    public override void UpdateState() { }
    public override void Action(float time) { }
    public override void Sleep(float time) { }
    public override void SetTarget() { }

    public override void BedOccupie(GameMapNode bedTile)
    {
        battle.SwapBedEvent(bedTile.tileOwner, unitObject!.ownedPlayerID);
        unitObject.HandLightOnOff(false);
        rigidbody?.Velocity = default;
        unitState = UnitState.None;
        StopSound();
    }

    /// Somebody else may have been faster.
    public override void BedOccupiedDone()
    {
        unitState = battle.GetMyPlayer()?.linkedBedObject == null ? UnitState.Wait : UnitState.Sleep;
        if (unitState == UnitState.Sleep) RemoveBody();
        else unitObject!.HandLightOnOff(true);
    }

    public override void SetUnitDie()
    {
        base.SetUnitDie();
        RemoveBody();
        StopSound();
        unitObject!.SetAnimationState(UnitState.Wait);
    }

    void Walk(UnitObject unit, Vector2 stick)
    {
        unit.SetAnimationState(UnitState.Move);
        var place = unit.Object.WorldPosition;
        if (footStepSound?.IsPlaying != true)
            footStepSound = SoundManager.Instance?.PlayBattleSFX(unit.unitData?.GetInGameSFXType(CHARACTER_SFX.FOOT_STEP) ?? InGameSFX.NONE, place);
        unit.FlipImage(stick.X < 0);
        unit.Object.WorldPosition = place with { Z = place.Y };
        var tile = NodeUtils.GetCoordinateFromWorldPos(battle.tilemap, place);
        if (!tile.Equals(unit.Location)) unit.SetLocation(tile);
    }

    void RemoveBody()
    {
        rigidbody?.Destroy();
        rigidbody = null;
    }

    void StopSound()
    {
        footStepSound?.Stop();
        footStepSound = null;
    }
}
