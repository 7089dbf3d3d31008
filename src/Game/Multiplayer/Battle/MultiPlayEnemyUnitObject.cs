/// A monster of a room: the master's machine decides for it.
public sealed class MultiPlayEnemyUnitObject : Component, IRelayMade, IRelayStreamed
{
    const float NapRate = 0.1f;

    public UnitObject unitObject;
    public RelayTransform transformView;

    EnemyUnitAI? unitAI;

    static MultiPlayBattleHandler Handler => MultiPlayBattleHandler.Instance!;

    void IRelayMade.OnRelayInstantiate(RelayMessageInfo info)
    {
        var (side, template, place, isHeard) = ((int)info.Data[0]!, (int)info.Data[1]!, new MapNodeCoordinate((int)info.Data[2]!, (int)info.Data[3]!), (bool)info.Data[4]!);
        var battle = Handler.battle;
        unitObject.MultiplaySetup(battle, side, template, place);
        if (ResourceUtils.GetUnitDataPrefab(template, Object) is { } looks) unitObject.SetMultiplayUnitData(looks);
        unitObject.SetUnitAI(ResourceUtils.GetUnitAI(battle, unitObject, false, false));
        unitAI = unitObject.enemyUnitAI;
        battle.AddObject(unitObject);
        Object.Add<BattleObjectUpdater>().Init(unitObject);
        SetSpeed(battle);
        if (isHeard) SoundManager.Instance?.PlayBattleSFX(InGameSFX.ENEMY_SPAWN, battle.WorldOf(place));
        if (info.View.IsMine) unitAI?.UnitSkillHolder?.ActivateSkill(UnitState.Spawned, null);
    }

    /// Where somebody else moves it, it follows with its tile.
    protected override void LateFrame()
    {
        if (IBattleRoom.Instance.isMasterClient || unitObject.battle is not { } battle) return;
        unitObject.unitData?.hpBar?.OnUpdate(App.Clock.Delta);
        var tile = NodeUtils.GetCoordinateFromWorldPos(battle.tilemap, Object.WorldPosition);
        if (tile.Equals(unitObject.Location)) return;
        if (tile.x != unitObject.Location.x) unitObject.FlipImage(tile.x < unitObject.Location.x);
        unitObject.SetLocation(tile);
        unitObject.unitData?.PlayUnitSFX(CHARACTER_SFX.FOOT_STEP, Object.WorldPosition);
        SetSpeed(battle);
    }

    [RelayCall(FromMaster = true)]
    public void SetEnemyTarget(int unitObjectId, int targetObjectId)
    {
        if (!IsMe(unitObjectId) || unitObject.battle!.FindObject(targetObjectId) is not { } target) return;
        unitAI?.SetTargetData(target);
        BaseBattleHandler.Instance?.ShowTargetUIEffect(target.ownedPlayerID);
    }

    [RelayCall(FromMaster = true)]
    public void RecoverHP(int unitObjectId)
    {
        if (IsMe(unitObjectId)) unitObject.RecoverHP(unitObjectId, (long)(unitObject.MaxHP * NapRate));
    }

    [RelayCall(FromMaster = true)]
    public void EnemyChange(int unitObjectId)
    {
        if (!IsMe(unitObjectId) || !CharacterChangeDataManager.Instance.ContainsObject(unitObject.templateID)) return;
        int next = CharacterChangeDataManager.Instance.FindObject(unitObject.templateID).nextCharId;
        if (ResourceUtils.GetUnitDataPrefab(next, Object) is { } looks) unitObject.MultiplayChangeUnit(next, looks);
    }

    void IRelayStreamed.OnRelaySerializeView(RelayStream stream, RelayMessageInfo info)
    {
        if (stream.IsWriting) stream.SendNext(unitObject.NowHP);
        else unitObject.SetNowHP(stream.ReceiveNext<long>());
    }

    bool IsMe(int id) => unitObject.battle != null && unitObject.GetObjectID() == id;

    void SetSpeed(Battle battle) =>
        transformView.Speed = battle.Enemy!.unitManager.unitBuffHolder.AdjustBuff(unitObject.GetObjectID(), BuffType.MOV, unitObject.objectStats.mov, true);
}
