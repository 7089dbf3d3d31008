namespace Shared;

/// What the relay and its clients say to each other. What follows each word is named behind it. A room's words come back to its
/// other members with the sender's number in front.
public enum RelayWord : byte
{
    /// Application, region, version. Answered by Welcome(region) or Refused(cause).
    Hello = 1, Ping = 2, JoinLobby = 3, LeaveLobby = 4,

    /// Name, maximum, visible, room properties; name; nothing. Each with the member's name and properties in front.
    Create = 10, Join = 11, JoinRandom = 12, Leave = 13,

    /// In a room: properties; open, visible; member, properties; code.
    Properties = 20, Flags = 21, MemberProperties = 22, Event = 23,

    /// View, name, target, member, then the parameters.
    Call = 24,

    /// View, path, x, y, z, belongs to the room, data; view; view, what each of its streamed components wrote.
    Make = 25, Destroy = 26, Stream = 27,

    /// The relay's own.
    Welcome = 40, Refused = 41, Pong = 42, LobbyJoined = 43, LobbyLeft = 44, Created = 45,

    /// Code, message.
    CreateFailed = 46, JoinFailed = 47, RandomFailed = 48,

    /// Name, open, visible, maximum, properties, own number, then each member's number, name and properties.
    Entered = 49, Left = 50,

    /// Number, name, properties; number, number of the master.
    Came = 51, Gone = 52
}

/// Who runs a call. The sender of one to all runs it himself at once.
public enum RelayTarget { All = 0, Others = 1, Master = 2, One = 3 }

/// Why a connection failed or broke, by the numbers that players are told of.
public enum RelayCause { Lost = 1039, TimeOut = 1040, TicketExpired = 32753, InvalidRegion = 32756, InvalidAuthentication = 32767 }

/// Why nobody gets into a room.
public static class RelayRefusal
{
    public const int NotAllowed = 32752, NoSuchRoom = 32758, NoRoom = 32760, Closed = 32764, Full = 32765, Exists = 32766;
}
