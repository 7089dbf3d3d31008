/// What a unit does. Bits, since skills name several.
[Flags]
public enum UnitState
{
    None = 0, Sleep = 1, Move = 2, Wait = 4, Action = 8, Change = 16, Die = 32, Hit = 64, AbnormalState = 128, Spawned = 256, ALL = 79
}

public enum CHARACTER_SFX { ATTACK = 0, HIT = 1, DEAD = 2, FOOT_STEP = 3, SPAWN = 4, ABNORMAL = 5, CHANGE = 6 }

[Saved]
public sealed class UnitSFXDictionary : ZP.Inspector.VisibleDictionary<CHARACTER_SFX, InGameSFX>;
