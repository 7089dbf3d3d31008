using System.Reflection;

/// Says which skill of the tables a class is, and how it shows. A new skill is one such class, and its name among the SkillTypes.
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class MonsterSkillAttribute(SkillType type) : Attribute
{
    static readonly Dictionary<SkillType, (MonsterSkillAttribute Looks, ConstructorInfo Maker)> all = typeof(UnitSkill).Assembly.GetTypes()
        .Select(static skill => (Looks: skill.GetCustomAttribute<MonsterSkillAttribute>()!, Skill: skill)).Where(static one => one.Looks != null)
        .ToDictionary(static one => one.Looks.Type, static one => (one.Looks, one.Skill.GetConstructors()[0]));

    public SkillType Type => type;

    /// The text that warns of it. None where nobody is told.
    public string Toast { get; init; } = "";

    /// Where those who hit and run do something else.
    public string RunnersToast { get; init; } = "";

    public GameEffectType Effect { get; init; }

    /// Else at the monster.
    public bool IsAtTarget { get; init; }

    public static MonsterSkillAttribute? Of(SkillType type) => all.GetValueOrDefault(type).Looks;

    /// None for a type without a class.
    public static UnitSkill? Make(Battle battle, EnemyActiveSkillData row, UnitSkillHolder holder) =>
        all.TryGetValue(row.skillType, out var known) ? (UnitSkill)known.Maker.Invoke([battle, row, holder]) : null;
}
