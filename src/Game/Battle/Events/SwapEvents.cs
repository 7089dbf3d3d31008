/// A tower that belongs to nobody goes to a side.
public class SwapTowerOwnerEvent(Battle owner, int towerObjectId, int playerId) : TQBattleEvent(owner, playerId, towerObjectId, 0)
{
    protected TowerObject? Tower => Reciever as TowerObject;

    public override void Excute()
    {
        if (Tower is { } tower && tower.ownedPlayerID == battle.neutralPlayerID) Give(tower);
    }

    protected void Give(TowerObject tower)
    {
        tower.SwapOwner(eventSender);
        tower.isPlayerObject = eventSender == battle.MainPlayerID;
    }
}

/// Doors go to whoever takes the room, also when somebody has them.
public sealed class SwapDoorOwnerEvent(Battle owner, int doorObjectId, int playerId) : SwapTowerOwnerEvent(owner, doorObjectId, playerId)
{
    public override void Excute()
    {
        if (Tower is not { } door) return;
        Give(door);
        if (battle.GetPlayer(eventSender)?.cardSystem is { } cards) door.addonSystem?.SetupBySkillCardDatas(cards);
    }
}

/// The player lies down, and the night begins for him.
public sealed class MainPlayerInBedEvent(Battle owner, int bedObjectId, int characterObjectId, float delay) : TQBattleEvent(owner, bedObjectId, characterObjectId, delay)
{
    public override void Excute()
    {
        if (Sender is not { } bed || Reciever is not { } character || bed.ownedPlayerID != character.ownedPlayerID) return;
        character.Object.WorldPosition = battle.WorldOf(bed.Location);
        character.SetLocation(bed.Location);
        battle.SetCameraMoveVectorToPlayerPos();
        if (IBattleUI.Instance is not { } ui) return;
        ui.ChangeBattleUI();
        if (ui.battleMode == BattleMode.CAMPAIGN) ui.StartSupplyBox();
    }
}

public sealed class OutBedEvent(Battle owner, int playerId) : TQBattleEvent(owner, playerId, playerId, 0)
{
    public override void Excute()
    {
        if (battle.GetPlayer(eventReciever)?.mainPlayerObject is not { } character) return;
        character.Object.Active = true;
        (character.unitAI as MainPlayerUnitControlAI)?.SetRigidBody();
    }
}
