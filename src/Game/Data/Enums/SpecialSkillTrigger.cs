/// The moment of a battle that fires a special skill.
public enum SpecialSkillTrigger
{
    NONE = 0, ATTACK_START = 1, ATTACK = 2, ATTACK_FINISHED = 3, DAMAGED = 4, ALLY_DEAD = 5, ENEMY_DEAD = 6, BREAK_OBJECT = 7, BUILD = 8,
    BUILD_AROUND = 9, UPGRADE = 10, DIE = 11, ADDON_EM_BELL = 12, TOWER_ACTION = 13
}
