namespace ZP.Game.Common;

/// Background music.
public enum BGMType
{
    Preload = 0, Lobby = 1, BattleReady = 2, Battle_BGM1 = 3, Battle_Result = 4,
    Drav_Prolog_Bgm = 8000, Ashmoor_Win_Bgm = 8001, Ashmoor_Defeat_Bgm = 8002, Ashmoor_Critical_Bgm = 8003
}

/// Sounds that lie over the music, one at a time.
public enum AmbientType { COUNTDOWN_LOOP = 0, Battle_Result_Win = 1, Battle_Result_Lose = 2, I_See_You = 3, LAST_ONE_MINUTE = 4 }
