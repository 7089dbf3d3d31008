/// Hears how it stands with the connection and the room, in the order in which it happened.
public interface IRelayListener
{
    void OnConnected() { }
    void OnConnectedToMaster() { }
    void OnConnectionFail(RelayCause cause) { }
    void OnDisconnected() { }
    void OnJoinedLobby() { }
    void OnLeftLobby() { }
    void OnCreatedRoom() { }
    void OnCreateRoomFailed(int code, string message) { }
    void OnRandomJoinFailed(int code, string message) { }
    void OnJoinRoomFailed(int code, string message) { }

    /// On entry all properties are among the changes.
    void OnRoomPropertiesChanged(IReadOnlyDictionary<string, object?> changes) { }
    void OnJoinedRoom() { }
    void OnLeftRoom() { }
    void OnPlayerConnected(RelayPlayer player) { }
    void OnPlayerDisconnected(RelayPlayer player) { }
    void OnMasterClientSwitched(RelayPlayer master) { }
    void OnPlayerPropertiesChanged(RelayPlayer player, IReadOnlyDictionary<string, object?> changes) { }
}
