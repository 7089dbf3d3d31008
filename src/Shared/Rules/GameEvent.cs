namespace Shared.Rules;

/// An event of some days, with missions of its own. Each time it begins anew, for everybody.
[Book("GAME_EVENT")]
public sealed class GameEvent : Season
{
    public string id = "";

    /// A name of GameEventType.
    public string type = "";

    /// The first one is what the client shows beside the event.
    [Refers("MISSION")] public string missionIds = "";
}
