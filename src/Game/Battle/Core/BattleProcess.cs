/// Where a battle stands. The order counts: nothing moves below ReadyProcess.
public enum BattleProcess
{
    None = 0, Pause = 1, DefeatDirecting = 2, Defeat = 3, VictoryDirecting = 4, Victory = 5, ReadyProcess = 6, MainProcess = 7
}

/// Why a map sounds its alarm.
public enum AlertType { BASIC = 0, LIFE_REDUCE = 1, LIFE_UNDER = 2, ENEMY_COME = 3 }
