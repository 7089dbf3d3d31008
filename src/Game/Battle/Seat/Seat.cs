/// Who decides in a battle, given to it at its start: the player himself, or a room's master. Rules ask it what may happen and let it
/// happen here; none of them asks where it is played.
public abstract class Seat(Battle battle)
{
    protected readonly Battle battle = battle;

    /// This machine decides what happens, and the others follow.
    public abstract bool Decides { get; }

    /// What somebody does is seen and heard as soon as it is decided, not once all were told.
    public abstract bool ShowsAtOnce { get; }

    /// Of the player's own night. Rooms keep their own.
    public abstract TQServerApiGame.CampaignRecord? Record { get; }

    /// What sides order. That they may and can pay was asked before.
    public abstract void Build(BattlePlayer side, TowerData tower, GameMapNode place, long costGold, long costEnergy, bool isGift);
    public abstract void Upgrade(BattlePlayer side, TowerObject tower, long costGold, long costEnergy);
    public abstract void UpgradeFree(TowerObject tower);
    public abstract void Sell(BattlePlayer side, TowerObject tower, long gold, long energy);

    /// How many of a kind a side may have, or -1.
    public abstract int BuildLimit(BattlePlayer side, TowerData tower);

    /// A tower's frame, and its end.
    public abstract void Move(TowerObject tower, float time);
    public abstract void Break(TowerObject tower);

    /// What moves towers that shoot, and those that answer what happens to their side.
    public abstract BaseTowerAI Shooter(TowerObject tower);
    public abstract BaseTowerAI Answerer(TowerObject tower);

    /// The monsters' side has its frame.
    public abstract void Move(EnemyPlayer monsters, float time);

    /// No more monsters find a place.
    public abstract bool IsFull(EnemyPlayer monsters);

    /// What the player may read beforehand about who will come.
    public abstract List<SpawnUnitData> Foretell(List<SpawnUnitData> spawnDatas);

    /// What a monster does next.
    public abstract void Hunt(EnemyUnitAI monster);
    public abstract void Shoot(EnemyUnitAI monster, in DamageSet damage);
    public abstract void Nap(UnitObject monster, float rate);
    public abstract void Change(UnitObject monster);

    /// Others must know of a skill before it takes hold.
    public abstract void Announce(SkillType skill, int targetId, int userId);

    /// Tells the others how a unit moves. False when this machine doesn't show it, or not yet.
    public abstract bool Announce(UnitObject unit, UnitState state, Action? onEnd);

    /// The night is survived: the lamps go out.
    public abstract void BeginDawn();
}
