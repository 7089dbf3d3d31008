/// The room, as the battle's towers, monsters and screens ask for it.
public sealed partial class MultiPlayBattleHandler : IBattleRoom
{
    bool IBattleRoom.isMasterClient => Relay.IsMaster;
    int IBattleRoom.BattleID => OwnId;
    MultiPlayCampaignData? IBattleRoom.selectedCampaignData => Room.selectedCampaignData;
    int IBattleRoom.PlayerCount => Relay.Players.Count;
    string IBattleRoom.masterNickname => Relay.Master.Name;
    long IBattleRoom.bossKillCount => Record?.bossKillCount ?? 0;
    int IBattleRoom.RndSpawnCallCount => Room.RndSpawnCallCount;

    IReadOnlyList<RoomMember> IBattleRoom.Members =>
        [.. Relay.Players.Select(static player => new RoomMember(player.Name, player.Get(MemberProperty.Character, 0), player.Get(MemberProperty.Level, 1), player.Get(MemberProperty.Badge, -1)) { BattleID = player.BattleID })];

    void IBattleRoom.RecordTowerEarnMax(int playerId, TOWER_CATEGORY category, SpecialTowerType special, long amount) => Record?.RecordTowerEarnMax(playerId, category, special, amount);

    void IBattleRoom.ShowProfile(UnitData looks, int playerId)
    {
        if (battle.GetMultiBattlePlayer(playerId) is { } side) looks.SetupProfile(side.characterId, side.nickname, side.emblemId);
    }

    void IBattleRoom.DamageTarget(int attackerId, int targetId, int attackerOwnerId, long damage, DamageOption option) => DamageTargetRPC(attackerId, targetId, attackerOwnerId, damage, option);

    /// These travel with the monster itself.
    void IBattleRoom.RecoverHP(int unitId) => ViewOf(unitId)?.Call(nameof(MultiPlayEnemyUnitObject.RecoverHP), RelayTarget.All, unitId);
    void IBattleRoom.EnemyChange(int unitId) => ViewOf(unitId)?.Call(nameof(MultiPlayEnemyUnitObject.EnemyChange), RelayTarget.All, unitId);
    void IBattleRoom.SetEnemyTarget(int unitId, int targetId) => ViewOf(unitId)?.Call(nameof(MultiPlayEnemyUnitObject.SetEnemyTarget), RelayTarget.Others, unitId, targetId);

    RelayView? ViewOf(int unitId) => battle.FindObject(unitId)?.Object.Own<RelayView>();
}
