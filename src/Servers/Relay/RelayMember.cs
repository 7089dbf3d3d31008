namespace Servers;

/// One client of the relay, from his first word until he is gone. The id is that of his login: he can have no other here. Tell: gets
/// each message to him, while the relay holds everybody up.
sealed class RelayMember(string publicId, Action<byte[]> tell)
{
    public string PublicId => publicId;

    /// Application, region and version: players of different ones never meet. None before he said hello.
    public string? House { get; set; }
    public RelayRoom? Room { get; set; }
    public int Number { get; set; }
    public string Name { get; set; } = "";
    public Dictionary<string, object?> Properties { get; set; } = [];

    public void Send(RelayWord word, params object?[] values) => Send(new RelayMessage(word, values).ToBytes());

    public void Send(byte[] bytes) => tell(bytes);
}
