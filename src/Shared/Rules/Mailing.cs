namespace Shared.Rules;

/// A letter to every player who comes in its season, once each time.
[Book("MAILING")]
public sealed class Mailing : Season
{
    public string id = "";

    /// 0: it only has something to say.
    [Refers("REWARD")] public int rewardId;
    public string locTitle = "", locContent = "";

    /// Days until it is thrown away. 0: never.
    public int kept;
}
