namespace Servers;

/// What the relay asks of players who share a ward.
public sealed partial class GameServer
{
    /// The last rooms that were made for each player.
    const string RoomsOf = "rooms.of";

    /// Where a player sits in a room's battle. The relay knows; without one nobody starts together.
    public Func<string, WardSeat?> SeatOf { get; set; } = _ => null;

    /// He is out of a room's battle. Whoever stays may see more of it than he did.
    public void Left(string roomId, string accountId, bool hasPlayed) => _ = Store.Later(() =>
    {
        if (Store.Read<Room>(Rooms, roomId) is not { } room || room.members.Find(one => one.accountId == accountId) is not { } member) return false;
        (member.leftTime, member.neverBegan) = (Clock.GetUtcNow().ToUnixTimeMilliseconds(), !hasPlayed && (member.leftTime == 0 || member.neverBegan));
        Store.Write(Rooms, roomId, room);
        return true;
    });

    public bool MayPlay(string accountId) => Accounts.Find(accountId)?.standing == Account.Standing.Good;

    /// Whoever has this session. None when it ended, or when he may not play.
    public RelayGuest? Guest(string? session)
    {
        if (Sessions.Find(session) is not { } id || !MayPlay(id) || Store.Read<PlayerData>(PlayerKind, id) is not { } player) return null;
        var stats = Stats(player).Select(StatRow).OfType<PlayerPassiveStatJsonData>().ToArray();
        return new()
        {
            AccountId = id, PublicId = player.publicId, Name = player.nickname, Character = player.campaign.selectedCharacterId, Slots = player.deck.slotCount,
            Characters = player.characters.ToDictionary(one => one.characterId, one => one.level),
            Cards = player.skillCards.Where(one => one.level > 0).ToDictionary(one => one.cardId, one => one.level),
            Emblems = player.emblems.Select(one => one.emblemId).ToHashSet(),
            Learnt = new Dictionary<string, float> { ["HP"] = Learnt(1), ["ATK"] = Learnt(2), ["ATKSPD"] = Learnt(3) },
            Room = Store.Read<List<string>>(RoomsOf, id) is [.., var last] ? Store.Read<Room>(Rooms, last) : null
        };

        // Added up as the client does it.
        float Learnt(int type) => stats.Where(row => row.statType == type).Aggregate(0f, (sum, row) => sum + row.statValue);
    }
}
