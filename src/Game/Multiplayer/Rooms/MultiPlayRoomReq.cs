/// Which room is asked for; later, that its battle has begun.
public enum MultiPlayRoomReq { NONE = 0, PUBLIC = 1, PRIVATE = 2, CREATE = 3, CREATE_FREE = 4, START_GAME = 11 }

/// What members tell each other without words. All other codes are passed over.
public static class RoomEventCode
{
    public const int EVENT_START_GAME = 0, EVENT_SCENE_LOADED = 4;
}
