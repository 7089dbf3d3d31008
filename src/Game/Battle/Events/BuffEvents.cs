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
    public override void Excute()
    {
        if (Reciever is not { } reciever) return;
        var effect = abnormalState switch
        {
            AbnormalState.Immune => GameEffectType.IMMUNE,
            AbnormalState.Healing => GameEffectType.REPAIR,
            AbnormalState.Protect => GameEffectType.PROTECTED,
            _ => GameEffectType.NONE
        };
        if (effect != GameEffectType.NONE) Show(effect, reciever);
        reciever.AddAbnormalState(new(abnormalState, stateValue, tickCount, overlap));
    }

    /// For as long as the state lasts, or its object.
    void Show(GameEffectType type, BattleObject on)
    {
        var place = on.Object.WorldPosition;
        if (abnormalState == AbnormalState.Healing) SoundManager.Instance?.PlayBattleSFX(InGameSFX.REPAIR_LOOP, place, isLoop: true)?.SetPlaySec(tickCount);
        var effect = BattleEffectManager.Instance?.ShowEffect(type, place, tickCount);
        effect?.SetLinkObject(battle, eventReciever);
        effect?.Object.MoveUnder(on.Object, keepWorldPlace: true);
    }
}
