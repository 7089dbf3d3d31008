public sealed class AddTowerBuffEvent(Battle owner, TowerBuff towerBuff, int playerId, int bufferObjectId, bool isMultiplyBuff)
    : TQBattleEvent(owner, bufferObjectId, playerId, 0)
{
    public override void Excute() => battle.GetPlayer(eventReciever)?.towerManager.AddBuff(eventSender, towerBuff, isMultiplyBuff);
}

public sealed class AddUnitBuffEvent(Battle owner, TowerBuff towerBuff, int playerId, int bufferObjectId, bool isMultiplyBuff)
    : TQBattleEvent(owner, bufferObjectId, playerId, 0)
{
    public override void Excute()
    {
        battle.GetPlayer(eventReciever)?.unitManager.AddBuff(eventSender, towerBuff, isMultiplyBuff);
        if (towerBuff.buffTargetId != -1 && battle.FindObject(towerBuff.buffTargetId) is UnitObject unit && unit.IsAlive()) unit.SetStats(unit.HPRate);
    }
}

/// Takes back what an object gave to the towers of the receiver's side.
public sealed class RemoveTowerBuffEvent(Battle owner, int bufferObjectId, int targetObjectId) : TQBattleEvent(owner, bufferObjectId, targetObjectId, 0)
{
    public override void Excute()
    {
        if (Reciever is { } reciever) battle.GetPlayer(reciever.ownedPlayerID)?.towerManager.towerBuffHolder.RemoveBuff(eventSender);
    }
}

public sealed class RemoveUnitBuffEvent(Battle owner, int bufferObjectId, int playerId) : TQBattleEvent(owner, bufferObjectId, playerId, 0)
{
    public override void Excute() => battle.GetPlayer(eventReciever)?.unitManager.unitBuffHolder.RemoveBuff(eventSender);
}

public sealed class AddAbnormalEvent(Battle owner, AbnormalState abnormalState, int tickCount, float stateValue, bool overlap, int senderId, int targetId)
    : TQBattleEvent(owner, senderId, targetId, 0)
{
    internal AbnormalStateData Data => new(abnormalState, stateValue, tickCount, overlap);

    public override void Excute() => throw Todo.Battle(nameof(AddAbnormalEvent));
}
