namespace Servers;

/// A shared ward, from the moment that its key exists. Players tell how it ended one by one.
public sealed class Room
{
    public string id = "", token = "", publicId = "";
    public int seed;

    /// Practice: it costs nothing and brings nothing.
    public bool isFree;

    /// On the relay, and what friends type in.
    public string Name => publicId + (isFree ? "F" : "");

    /// The ward that is played, from the first start on.
    public int multiPlayId;
    public long createdTime;
    public List<Member> members = [];

    /// Milliseconds between those who saw a night to the same end.
    const long Together = 30_000;

    /// What the team did, as far as those agree who stayed to the end: two of them must have seen it, if two did.
    public int Score
    {
        get
        {
            long end = members.Select(one => one.End).DefaultIfEmpty().Max();
            int[] seen = [.. members.Where(one => one.End > end - Together).Select(one => one.seen).OrderDescending()];
            return seen.ElementAtOrDefault(seen.Length > 1 ? 1 : 0);
        }
    }

    public sealed class Member
    {
        public string accountId = "";

        /// As the others see this player.
        public EntityMultiplayRankingTeamPlayer player = new();

        /// Monsters that the team sent to bed, as this player tells it, and how many of them counted for him until now.
        public int seen, counted;
        public bool hasReported;

        /// When he was out of the room. 0: he is still there.
        public long leftTime;

        internal long End => leftTime == 0 ? long.MaxValue : leftTime;
    }
}

public sealed partial class BattleData
{
    public const string Shared = "room";

    public string roomId = "";
    public bool isFree;
}
