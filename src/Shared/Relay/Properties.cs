namespace Shared;

/// What the relay keeps of each member of a room.
public static class MemberProperty
{
    public const string PublicId = "publicId", Character = "charId", Level = "skillLv", Badge = "emblemId", Kills = "bossKillCount";

    /// Ids and levels of the deck's cards, with "|" between them.
    public const string Cards = "skillCardIds", CardLevels = "skillCardLvs";
}

/// What the relay keeps of a room. The first four are the game server's.
public static class RoomProperty
{
    public const string Id = "roomId", Token = "token", Seed = "seed", IsFree = "freeRoom", Ward = "scenarioId", Kills = "killCount";

    /// Seconds until a public room starts by itself.
    public const string Waits = "matchTime";
}
