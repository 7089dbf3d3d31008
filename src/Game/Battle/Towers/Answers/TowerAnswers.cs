using System.Reflection;

/// All kinds of answers that there are.
static class TowerAnswers
{
    static readonly (SpecialTowerType Kind, Type Answer)[] all =
    [
        .. typeof(TowerAnswer).Assembly.GetTypes().Select(static type => (type.GetCustomAttribute<AnswersAttribute>()?.Kind ?? SpecialTowerType.None, type))
            .Where(static one => one.Item1 != SpecialTowerType.None).OrderBy(static one => one.Item1)
    ];

    static readonly Dictionary<SpecialTowerType, Type> kinds = all.ToDictionary(static one => one.Kind, static one => one.Answer);

    static readonly (SpecialTowerType Kind, Hearer Who)[][] hearers = Array.ConvertAll(Enum.GetValues<Moment>(), static moment => all
        .SelectMany(one => one.Answer.GetCustomAttributes<HearsAttribute>().Where(hears => hears.Moment == moment).Select(hears => (one.Kind, hears.Who, hears.Turn)))
        .OrderBy(static one => one.Turn).Select(static one => (one.Kind, one.Who)).ToArray());

    /// A barricade answers for itself. None for a kind that only lends its buff.
    public static TowerAnswer? For(ReactingTowerAI tower, TowerObject its)
    {
        var kind = its.towerTemplate.towerType == TOWER_CATEGORY.BARRICATE ? typeof(BarricadeAnswer) : kinds.GetValueOrDefault(its.SPTowerType);
        if (kind == null) return null;
        var answer = (TowerAnswer)Activator.CreateInstance(kind)!;
        answer.Tower = tower;
        return answer;
    }

    /// In their order.
    public static ReadOnlySpan<(SpecialTowerType Kind, Hearer Who)> HearersOf(Moment moment) => hearers[(int)moment];
}
