namespace ZP.Game.Common;

/// Background music.
public enum BGMType
{
    Preload = 0, Lobby = 1, BattleReady = 2, Battle_BGM1 = 3, Battle_Result = 4, Battle_BGM2 = 5, Battle_BGM2_Critical = 6,
    Drav_Prolog_Bgm = 8000, Ashmoor_Win_Bgm = 8001, Ashmoor_Defeat_Bgm = 8002, Ashmoor_Critical_Bgm = 8003
}

/// Sounds that lie over the music, one at a time.
public enum AmbientType { COUNTDOWN_LOOP = 0, Battle_Result_Win = 1, Battle_Result_Lose = 2, I_See_You = 3, LAST_ONE_MINUTE = 4 }

/// Sounds of the interface.
public enum UIEffectType
{
    NONE = 0, OnClick1 = 1, OnClick2 = 2, OnClick3 = 3, OnExit = 4,
    BUILD_TOWER = 100, UPGRADE_TOWER = 101, REMOVE_TOWER = 102, PICKUP_ORB = 103, PICKUP_ORB_CANT = 104,
    APPEAR_POPUP = 200, ENEMY_LEVEL_UP = 201, PRODUCE_COIN = 202, PRODUCE_PILL = 203, PRODUCE_IV_COIN = 204,
    ROULETTE_PLAY_START = 300, ROULETTE_PONG = 301, ROULETTE_BALLOPEN = 302, ROULETTE_SHAKE = 303, ROULETTE_TICK_DIAL = 304, GET_REWARDS = 305,
    CARDBOX_GET = 400, CARDBOX_THROW = 401, CARDBOX_TUNROVER = 402, CARDPACK_GET = 500,
    Drav_Thunder1 = 8000, Drav_Thunder2 = 8001, CAPSULEMACHINE_NORMAL = 8100, CAPSULEMACHINE_GOLD = 8101,
    CUTSCENE_HIT_DOOR_WOOD = 8200, CUTSCENE_BREAK_DOOR_WOOD = 8201, CUTSCENE_WALK_LOBBY = 8202, CUTSCENE_SPAWN_RAT = 8203, CUTSCENE_HEART_BEAT = 8204,
    CUTSCENE_SNORE = 8205, CUTSCENE_CLOCK = 8206
}
