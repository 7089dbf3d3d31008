/// Answers what happens to its side.
public class SkillTowerAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    /// How often, and how much.
    public float EffectRate { get; protected set; }
    public float EffectValue { get; protected set; }

    protected readonly SpecialTowerType spTowerType = tower.SPTowerType;
    protected readonly List<GameMapNode> buffRangeNodes = [];

    public override void OnUpdate(float time) { }
}

/// The same in a room, where each tower draws for itself.
public class MultiPlaySkillTowerAI(Battle owner, TowerObject tower) : BaseTowerAI(owner, tower)
{
    public float EffectRate { get; protected set; }
    public float EffectValue { get; protected set; }

    protected readonly SpecialTowerType spTowerType = tower.SPTowerType;
    protected readonly List<GameMapNode> buffRangeNodes = [];
    protected readonly RandomGenerator personalGenerator = new(tower.GetObjectID());
}
