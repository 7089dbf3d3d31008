/// Bits, and masks of several.
[Flags]
public enum BattleMode
{
    NONE = 0, CAMPAIGN = 1, MULTIPLAY = 2, MISSION = 4, COLLECT = 8, ENEMY_RUN_DEFENCE = 16, SINGLE_MODE = 5, MULTI_MODE = 26
}
