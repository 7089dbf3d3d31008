/// A side's character takes a bed, and with it the room: its doors at once, what else stands there a frame later.
public sealed class SwapBedOwnerEvent(Battle owner, int bedObjectId, int playerId) : SwapTowerOwnerEvent(owner, bedObjectId, playerId)
{
    public override void Excute()
    {
        base.Excute();
        if (battle.GetPlayer(eventSender) is not { mainPlayerObject: { } character } side) return;
        if (Tower is not { towerAI: BedAI room } bed || bed.ownedPlayerID != eventSender)
        {
            // Somebody was faster.
            character.unitAI?.BedOccupiedDone();
            return;
        }
        character.Object.Active = false;
        string nickname = character.unitData?.profile?.GetNickname() ?? "";
        if (character.unitData?.profile is { } profile) bed.SwapProfile(profile);
        foreach (var door in room.doors)
            if (door.ownedPlayerID != battle.MainPlayerID) battle.SwapDoorEvent(door.GetObjectID(), eventSender);
        bool own = side == battle.MainPlayer;
        if (own) ShowOwnRoom(bed, room);
        battle.InvokeToastMessage(ToastMessageType.INFO, own ? "BATTLE_NOTI_HIDE_ME".GetML() : "BATTLE_NOTI_HIDE_AI".GetML(nickname));
        foreach (var tower in room.inRoomTowers) battle.SwapTowerEvent(tower.GetObjectID(), eventSender);
        room.inRoomTowers.Clear();
        Settle(side, character, bed, room);
        if (own) battle.ActivePlayerGetBedEvent(bed.GetObjectID());
    }

    void ShowOwnRoom(TowerObject bed, BedAI room)
    {
        battle.Neutral!.bedTowerNodes.RemoveAll(node => node.coordinate.Equals(bed.Location));
        battle.SetPlayerUnitTransform(null);
        battle.SetPlayerTiles(room.roomAreaNode);
    }

    /// The first level of a bed is for free.
    static void Settle(BattlePlayer side, UnitObject character, TowerObject bed, BedAI room)
    {
        side.SetDoorObject([.. room.doors]);
        side.SetBedObject(bed);
        side.SetOrbEffects();
        bed.ImmediatlyUpgrade();
        bed.animator?.Sleep();
        character.unitAI?.BedOccupiedDone();
        SoundManager.Instance?.PlayBattleSFX(InGameSFX.ENTER_HIDEOUT, bed.Object.WorldPosition);
        (bed.towerAI as BedAI)?.SetObtainOrbs(side);
    }
}
