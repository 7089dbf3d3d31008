/// A member takes a bed with its doors. What its ward holds besides stays nobody's.
public sealed class MultiPlaySwapBedEvent(MultiplayBattle owner, int bedObjectId, int playerId) : TQBattleEvent(owner, playerId, bedObjectId, 0)
{
    public override void Excute()
    {
        var handler = MultiPlayBattleHandler.Instance!;
        if (Reciever is not TowerObject { towerAI: BedAI room } bed || bed.ownedPlayerID != battle.neutralPlayerID) return;
        if (battle.GetPlayer(eventSender) is not { mainPlayerObject: { } character } side) return;
        bool isOwn = eventSender == battle.MainPlayerID;
        Take(bed, isOwn);
        handler.GetMultiPlayUnitObject(eventSender)?.GetUnitObject().GetUnitObject()?.Active = false;
        character.HandLightOnOff(false);
        foreach (var door in room.doors)
        {
            Take(door, isOwn);
            if (side.cardSystem is { } cards) door.addonSystem?.SetupBySkillCardDatas(cards);
        }
        side.SetBedObject(bed);
        side.SetDoorObject([.. room.doors]);
        character.unitAI?.SetUnitState(UnitState.Sleep);
        if (isOwn) ShowOwnRoom(bed, room);
        bed.animator?.Sleep();
        if (character.unitData?.profile is { } profile) bed.SwapProfile(profile);
        character.Object.WorldPosition = battle.WorldOf(bed.Location);
        character.SetLocation(bed.Location);
        room.SetObtainOrbs(side);
        SoundManager.Instance?.PlayBattleSFX(InGameSFX.ENTER_HIDEOUT, bed.Object.WorldPosition);
    }

    void Take(TowerObject tower, bool isOwn)
    {
        tower.SwapOwner(eventSender);
        tower.isPlayerObject = isOwn;
    }

    void ShowOwnRoom(TowerObject bed, BedAI room)
    {
        battle.Neutral!.bedTowerNodes.RemoveAll(node => node.coordinate.Equals(bed.Location));
        battle.SetPlayerUnitTransform(null);
        battle.SetPlayerTiles(room.roomAreaNode);
        battle.SetCameraMoveVectorToPlayerPos();
    }
}
