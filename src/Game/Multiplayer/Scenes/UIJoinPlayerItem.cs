/// One place of a room, and who has it.
public sealed class UIJoinPlayerItem : Component
{
    public UICharacterThumb thumb;
    public SceneObject masterMark;

    /// The member's number; -1: nobody.
    public int playerId { get; private set; } = -1;
    public string playerName { get; private set; } = "";

    public int GetPlayerId() => playerId;

    public void Draw(int actorNumber, string nickname, int characterId, int characterLevel)
    {
        (playerId, playerName) = (actorNumber, nickname);
        var patients = CharacterDataManager.Instance;
        thumb.Draw(patients.ContainsObject(characterId) ? patients.FindObject(characterId) : null, actorNumber, characterLevel, false, nickname);
        UpdateMasterClient();
    }

    public void Clear() => (playerId, playerName) = (-1, "");

    public void UpdateMasterClient() => masterMark.Active = TQRoomManager.Instance!.Relay.Master.Number == playerId;
}

/// Marks the scene of a room.
public sealed class UIRoom : Component;
