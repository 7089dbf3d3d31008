namespace Servers;

/// One client of the relay, from his first word until he is gone. Whoever goes over a bound is out. Tell: gets each message to him, while
/// the relay holds everybody up. End: closes his connection, later.
sealed class RelayMember(TimeProvider clock, RelayGuest guest, Action<byte[]> tell, Action end)
{
    readonly RelayBudget budget = new(clock);

    /// As he was when he came, or last wanted into a room.
    public RelayGuest Guest { get; set; } = guest;
    public string PublicId => Guest.PublicId;
    public string Name => Guest.Name;

    /// Application, region and version: players of different ones never meet. None before he said hello.
    public string? House { get; set; }
    public RelayRoom? Room { get; set; }
    public int Number { get; set; }

    /// His patient was in the ward: the night has begun for him.
    public bool HasPlayed { get; set; }
    public Dictionary<string, object?> Properties { get; set; } = [];

    public bool IsOut { get; private set; }

    /// Whether he may say so much now. Else he is out.
    public bool MaySay(RelayMessage message)
    {
        if (!IsOut && !budget.Take(message.Length, IsEntering(message) ? RelayBudget.Entering : 1)) Close();
        return !IsOut;
    }

    /// He wants into a room: what he has must be known as it is now.
    public static bool IsEntering(RelayMessage message) => message.Word is RelayWord.Create or RelayWord.Join or RelayWord.JoinRandom;

    public void Send(RelayWord word, params object?[] values) => Send(new RelayMessage(word, values).ToBytes());

    public void Send(byte[] bytes) => tell(bytes);

    public void Close()
    {
        IsOut = true;
        end();
    }
}
