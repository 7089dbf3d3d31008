namespace Servers;

/// A shared ward, from the moment that its key exists. Players tell how it ended one by one.
public sealed class Room
{
    /// Milliseconds between those who saw the same end of a night.
    const long Together = 30_000;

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

    /// What the team did, as far as its members agree: two of them must have seen it, if there were two. What somebody beat after all
    /// others had left, nobody else can have seen.
    public int Score(long now)
    {
        if (members.Count == 0) return 0;
        int agreed = members.Select(static one => one.seen).OrderDescending().ElementAtOrDefault(members.Count > 1 ? 1 : 0);
        var last = members.MaxBy(one => one.End(now))!;
        return members.TrueForAll(one => one == last || one.End(now) < last.End(now) - Together) ? Math.Max(agreed, last.seen) : agreed;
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

        /// He was out, or waited in vain for somebody else, before there was anything to play.
        public bool neverBegan;

        internal long End(long now) => leftTime == 0 ? now : leftTime;
    }
}

public sealed partial class BattleData
{
    public const string Shared = "room";

    public string roomId = "";
    public bool isFree;
}
