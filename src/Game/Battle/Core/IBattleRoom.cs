/// What a room of several players adds to a battle. Who plays alone is his own master, and nobody hears the calls.
public interface IBattleRoom
{
    static readonly IBattleRoom none = new Nobody();

    /// Asked all the time: it costs a few nanoseconds.
    static IBattleRoom Instance => App.Current.Only<IBattleRoom>() ?? none;

    /// It decides what happens. True without a room.
    bool isMasterClient => true;

    /// The player id of this client's own side in the room.
    int BattleID => -1;

    MultiPlayCampaignData? selectedCampaignData => null;

    int PlayerCount => 0;
    string masterNickname => "";

    /// In the order in which they came.
    IReadOnlyList<RoomMember> Members => [];

    /// Kills of the whole room, and waves by chance so far.
    long bossKillCount => 0;
    int RndSpawnCallCount => 0;

    void RecordTowerEarnMax(int playerId, TOWER_CATEGORY category, SpecialTowerType specialTowerType, long amount) { }

    /// Name, character and emblem of a member, over its unit.
    void ShowProfile(UnitData looks, int playerId) { }

    /// Calls to all clients.
    void TimeOutViectorySetupRPC() { }
    void SpawnBulletObject(int attackerId, int targetId, int bulletObjectId, bool playAnim) { }
    void RecoverHP(int unitId) { }
    void EnemyChange(int unitId) { }

    /// Calls to the others.
    void SetAnimationRPC(int unitId, UnitState state, int targetId) { }
    void SetEnemyTarget(int unitId, int targetId) { }
    void RemoveSpawnData(int index) { }
    void SpawnEnemyDatasRPC(List<SpawnUnitData> datas) { }
    void SpawnEnemyBossDataRPC(int count) { }

    void DamageTarget(int attackerId, int targetId, int attackerOwnerId, long damage, DamageOption option) { }

    /// What the player orders from his menus: the room's handler pays, acts and asks the master.
    void BuildRPCEventCall(int playerId, int towerId, long costGold, long costEnergy, MapNodeCoordinate coordinate, bool freeTower) { }
    void UpgradeRPCEventCall(int playerId, int towerObjectId, int towerId, long costGold, long costEnergy, bool free) { }
    void RefundRPCEventCall(int playerId, int towerObjectId, long gold, long energy) { }

    /// A gift to an ally, and a face that all see over the player's own. The room decides whether it may be.
    void GiftResourcesRPC(int giverId, int receiverId, long gold, long energy) { }
    void SendEmoji(int playerId, int emojiId) { }

    /// The player takes what an ally's insurance pays for him. GoldPerSec: what his own bed earns.
    void GetDeadInsuranceRPC(int playerId, int allyId, long goldPerSec) { }

    sealed class Nobody : IBattleRoom;
}

/// Who plays in a room, as the room tells the others. An emblem of -1: none.
public readonly record struct RoomMember(string Nickname, int CharacterId, int SkillLevel, int EmblemId)
{
    /// Of its side in the battle.
    public int BattleID { get; init; } = -1;
}
