/// A member of the room, or this client before it is in one.
public sealed class RelayPlayer(RelayClient client, int number)
{
    string publicId = "";
    int battleId = -1;

    /// In the room: from 1, by their coming.
    public int Number { get; internal set; } = number;
    public string Name { get; internal set; } = "";
    public Dictionary<string, object?> Properties { get; internal set; } = [];

    public bool IsLocal => this == client.LocalPlayer;

    /// Of his account.
    public string PublicID => publicId != "" ? publicId : publicId = Get(MemberProperty.PublicId, "");

    /// Of his side in the battle; -1 until the master has given it.
    public int BattleID => battleId != -1 ? battleId : battleId = client.GetRoomProperty(PublicID, -1);

    public bool IsMyBattleID(int id) => BattleID == id;

    public T Get<T>(string key, T other) => Properties.GetValueOrDefault(key) is T value ? value : other;

    /// His next room gives him another battle id.
    public void Dispose() => battleId = -1;
}
