/// <summary>
/// What sets off an enemy's pattern; an unset value means HP_LOSS.
/// </summary>
public enum EnemyPatternTrigger { HP_LOSS = 0, TIME_PASSED = 1, ATTACK_COUNT = 2 }
