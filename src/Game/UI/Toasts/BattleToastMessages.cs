/// Gold and energy that the player got.
public sealed class BattleToastMessageBattleGetResource : Component
{
    public static string EncodeLabel(string message, long gold, long energy) => message;
}

/// A tower that is missing.
public sealed class BattleToastMessageRequireTower : Component
{
    public static string EncodeLabel(TowerData tower) => tower.locName;
}

public enum ToastMessageItemAlign { Center = 0, Top = 1 }
