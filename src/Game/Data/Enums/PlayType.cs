/// How a multiplayer stage is played: bits.
[Flags]
public enum PlayType { NORMAL = 0, COLLECT = 1, ENEMY_RUN = 2, ENEMY_RUN_AND_COLLECT = 3 }
