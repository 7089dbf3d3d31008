public static class InGameSkillTypeExt
{
    const string Undefined = "UNDEFINED";

    public static bool IsRequiredAd(this InGameSkillType type) => type == InGameSkillType.Salvation;

    public static string Name(this InGameSkillType type) => type switch
    {
        InGameSkillType.Repair => "ACTIVE_SKILL_REPAIR_NAME".GetML(),
        InGameSkillType.Salvation => "ACTIVE_SKILL_SALVATION_NAME".GetML(),
        InGameSkillType.Impulse => "ACTIVE_SKILL_IMPULSE_NAME".GetML(),
        InGameSkillType.Impact => "ACTIVE_SKILL_IMPACT".GetML(),
        InGameSkillType.Innovation_Pharmacy => "SKILL_CARD_23_NAME".GetML(),
        _ => Undefined
    };

    public static string Description(this InGameSkillType type) => type switch
    {
        InGameSkillType.Repair => "ACTIVE_SKILL_REPAIR".GetML(),
        InGameSkillType.Salvation => "ACTIVE_SKILL_SALVATION".GetML(),
        InGameSkillType.Impulse => "ACTIVE_SKILL_IMPULSE".GetML(),
        _ => Undefined
    };
}
