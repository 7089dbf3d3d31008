public enum ToastMessageType
{
    INFO = 0, WARNING = 1, WARNING_RED = 2, COUNT_DOWN = 3, BATTLE_GET_RESOURCE = 4, BATTLE_REQUIRE_TOWER = 5, CHARACTER_ACTION = 6,
    RUN_MODE = 100
}

/// The point of the screen from which a message's place counts. Top: its upper edge from the screen's.
public enum ToastMessageItemAlign { Center = 0, Top = 1 }
