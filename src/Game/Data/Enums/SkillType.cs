/// Of monsters. Those above Max_ActionSkill work by themselves.
public enum SkillType
{
    Madness = 0, ColdWave = 1, Smite = 2, Surgery = 3, Screaming = 4, Steal = 5, Heal = 6, MindBlowing = 7, Hacking = 8, Hardness = 9,
    Max_ActionSkill = 1000, Blink = 1001, EmptyMoney = 1002, MetalicSkin = 1003
}
