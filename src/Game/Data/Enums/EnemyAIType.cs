/// <summary>
/// Tells enemy behaviours apart; an unset value means NONE.
/// </summary>
public enum EnemyAIType { NONE = 0, NORMAL = 1, HIT_AND_RUN = 2 }
