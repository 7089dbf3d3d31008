using System.Numerics;
using Engine;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace Dev;

/// Does what a plan asks for, in its own time, as with the menus.
interface IHands
{
    bool Upgrade(TowerObject tower);
    bool Build(int towerId, GameMapNode place);
    bool Use(InGameSkill skill);
}

/// How a scripted player plays, with nothing but what a person could do.
abstract class Plan
{
    /// Seconds between two orders: a hurried person gives two a second.
    protected virtual double Pace => 0.5;

    /// What those who plan build, and how many turrets.
    protected const int Turret = 1200, PillMachine = 1300, GoldDrip = 1400, NightLight = 101, Turrets = 6;

    const E_NODE_STATE Ground = E_NODE_STATE.MOVEABLE_GROUND;

    const int PillMachines = 2;

    /// Part of the time for saving in which it still builds.
    const float Spending = 0.4f;

    double next;
    GameMapNode? bed;
    Runner? runner;

    /// Tiles that monsters pass on their way, where they run.
    List<MapNodeCoordinate> way = [];

    protected Battle Battle { get; private set; } = null!;
    protected BattlePlayer Me => Battle.GetMyPlayer()!;
    protected Random Chance { get; private set; } = null!;

    /// Where monsters are on the way to bed, he walks around them.
    protected virtual bool LooksAhead => false;

    /// He goes to the nearest free bed, or leaves so many nearer ones to others.
    protected virtual int Leaves => 0;

    /// Turrets leave the tile behind the door free, where a trap is a second door.
    protected virtual bool SetsTraps => false;

    /// Tiles from the door on which no turret of his stands: what comes there jams them.
    protected virtual int KeepsOff => 0;

    /// What carries out the orders. Without any they are carried out at once.
    public IHands? Hands { get; set; }

    public static Plan Of(string name) => name switch
    {
        "idle" => new Idle(),
        "doors" => new DoorsOnly(),
        "random" => new Spender(),
        "good" => new Sensible(),
        "careful" => new Careful(),
        _ => throw new ArgumentException($"There is no player '{name}': idle, doors, random, good or careful.")
    };

    public void Begin(Battle battle, int seed)
    {
        (Battle, Chance, bed, next, way) = (battle, new(seed), null, double.MinValue, WayOf(battle));
        runner = LooksAhead && battle is BattleRunMode ? new(battle) : null;
    }

    /// To the nearest bed that is still free.
    public virtual Vector2 Steer()
    {
        if (Me.linkedBedObject != null || Me.mainPlayerObject is not { } unit || unit.IsGone) return default;
        if (bed == null || !IsFree(bed)) bed = Nearest(unit.Location);
        return bed == null ? default : Towards(Battle, unit, runner?.Next(unit.Location, bed.coordinate) ?? Battle.StepTowards(unit.Location, bed.coordinate));
    }

    /// What a stick must do to bring somebody to a tile.
    public static Vector2 Way(Battle battle, UnitObject unit, MapNodeCoordinate to) => Towards(battle, unit, battle.StepTowards(unit.Location, to));

    static Vector2 Towards(Battle battle, UnitObject unit, MapNodeCoordinate next)
    {
        var step = battle.WorldOf(next) - unit.Object.WorldPosition;
        var flat = new Vector2(step.X, step.Y);
        return flat.LengthSquared() < 1e-4f ? default : Vector2.Normalize(flat);
    }

    public void Act(double time)
    {
        if (Me.linkedBedObject == null || time < next) return;
        next = time + Pace;
        Order();
    }

    /// A challenge asks for gold or pills, which somebody has to make first. True while all of it is kept.
    public bool Save(BattleMission task)
    {
        if (task.data.missionTarget != 1 && Mine(TOWER_CATEGORY.PHARMACY).Count() < PillMachines) { Build(PillMachine); return true; }
        return task.missionPassedTime > task.data.missionTime * Spending;
    }

    protected abstract void Order();

    protected IEnumerable<TowerObject> Mine(TOWER_CATEGORY category) =>
        Me.towerManager.battleObjects.Values.Where(tower => tower.towerTemplate.towerType == category);

    /// Of his turrets. Those in walls cannot be improved.
    protected TowerObject? Weakest => Mine(TOWER_CATEGORY.ATTACK).MinBy(static tower => Next(tower) == null ? int.MaxValue : tower.towerTemplate.level);

    protected static TowerData? Next(TowerObject tower) =>
        tower.towerTemplate.nextTowerId > 0 ? TowerDataManager.Instance.FindObject(tower.towerTemplate.nextTowerId) : null;

    protected bool LacksPills(TowerObject tower) => Next(tower) is { } next && Me.GetPrice(next, BuffType.DISCOUNT_U) is var (gold, pills) && gold <= Me.playerGold && pills > Me.playerEnergy;

    /// False when it is too dear or not yet allowed.
    protected bool Upgrade(TowerObject? tower)
    {
        if (tower == null || Next(tower) is not { } next) return false;
        var (gold, energy) = Me.GetPrice(next, BuffType.DISCOUNT_U);
        if (!Me.CanUpgradeTower(next, gold, energy)) return false;
        return Hands?.Upgrade(tower) ?? Battle.OrderUpgrade(Me, tower, gold, energy);
    }

    protected bool Build(int towerId)
    {
        var row = TowerDataManager.Instance.FindObject(towerId);
        var (gold, energy) = Me.GetPrice(row, BuffType.DISCOUNT_B);
        int most = Me.GetMaxBuildCount(row.towerType, row.id, row.maxbuildcount);
        if (!Me.CanBuildTower(row, gold, energy, most) || Place(row) is not { } place) return false;
        return Hands?.Build(towerId, place) ?? Battle.OrderBuild(Me, row, place, gold, energy);
    }

    static List<MapNodeCoordinate> WayOf(Battle battle) => battle is not MultiplayBattle { rootDatas: { Count: > 0 } routes } ? [] :
    [
        .. routes.Values.SelectMany(route => route.Zip(route.Skip(1)))
            .SelectMany(leg => battle.battleMap!.GetShortPath(leg.First.coordinate, leg.Second.coordinate, Ground)?.pathNodes ?? []).Select(node => node.coordinate)
    ];

    /// Turrets where they reach most of the monsters' way, or near what monsters go for first, or else the door; traps and their light behind
    /// the door, all else near the bed.
    GameMapNode? Place(TowerData row)
    {
        bool fights = row.towerType is TOWER_CATEGORY.ATTACK or TOWER_CATEGORY.SPECIAL_ATTACK;
        var door = fights || row.towerType == TOWER_CATEGORY.BARRICATE || row.id == NightLight ? Me.linkedDoorObject.FirstOrDefault() : null;
        var near = (fights ? Battle.Neutral!.firstEnemyTargets.FirstOrDefault() : null) ?? door ?? Me.linkedBedObject!;
        GameMapNode? best = null;
        float least = float.MaxValue;
        if (Me.OwnedTiles is not { } tiles) return null;
        foreach (var node in tiles.Values)
        {
            if (node.HasTileOwner || !node.MovableNode(Ground, false)) continue;
            if (fights && door != null && MapNodeCoordinate.SqtDistance(node.coordinate, door.Location) is var off && (off < KeepsOff * KeepsOff || off <= 1 && SetsTraps)) continue;
            float far = fights && way.Count > 0 ? -way.Count(tile => MapNodeCoordinate.SqtDistance(tile, node.coordinate) <= row.towerStats.atkrange * row.towerStats.atkrange)
                : MapNodeCoordinate.SqtDistance(node.coordinate, near.Location);
            if (far < least) (best, least) = (node, far);
        }
        return best;
    }

    bool IsFree(GameMapNode node) => Battle.FindObject(node.tileOwner) is TowerObject { towerTemplate.towerType: TOWER_CATEGORY.BED } tower && tower.ownedPlayerID == Battle.neutralPlayerID;

    GameMapNode? Nearest(MapNodeCoordinate from)
    {
        var free = Battle.Neutral!.bedTowerNodes.Where(IsFree).OrderBy(node => Battle.battleMap!.GetShortPath(from, node.coordinate, Ground)?.pathNodes.Count ?? int.MaxValue).ToArray();
        return free.ElementAtOrDefault(Math.Min(Leaves, free.Length - 1));
    }
}

/// Goes to bed and hopes.
sealed class Idle : Plan
{
    protected override void Order() { }
}

/// Hides behind the best door that money buys.
sealed class DoorsOnly : Plan
{
    protected override void Order()
    {
        var door = Me.linkedDoorObject.FirstOrDefault();
        if (!Upgrade(door) && door != null && Next(door) is { } next && next.costGold <= Me.playerGold) Upgrade(Me.linkedBedObject);
    }
}

/// What the lessons of the first night taught him: a turret first, then any of it that he can pay, one thing at a time. A cracked door comes before all else.
sealed class Novice : Plan
{
    /// Part of its strength below which a door shows cracks.
    const float Cracked = 0.6f;

    protected override double Pace => 6 + 4 * Chance.NextDouble();

    protected override void Order()
    {
        var door = Me.linkedDoorObject.MinBy(static door => door.HPRate);
        if (door is { HPRate: < Cracked } && (UsePlaster() || Upgrade(door) || AsksForBed(door) && Upgrade(Me.linkedBedObject))) return;
        if (Weakest is not { } turret)
        {
            Build(Turret);
            return;
        }
        Func<bool>[] lessons =
        [
            () => Upgrade(Me.linkedBedObject), () => Upgrade(door), () => Build(Turret), () => Upgrade(turret), () => Build(GoldDrip),
            () => LacksPills(turret) && Build(PillMachine)
        ];
        Chance.Shuffle(lessons);
        _ = Array.Exists(lessons, static lesson => lesson());
    }

    /// Its menu says so.
    bool AsksForBed(TowerObject door) => Next(door) is { } better && !Me.towerManager.HaveTower(better.reqTowerId);

    bool UsePlaster() =>
        Me.playerSkillHolder?.InGameSkills.Find(static skill => skill.playerSkillType == InGameSkillType.Repair) is { } plaster && plaster.RemainTimeSec() == 0 && Hands?.Use(plaster) == true;
}

/// Whenever it thinks of it, it buys what can be paid: of any kind, and any one of that.
sealed class Spender : Plan
{
    protected override void Order()
    {
        if (Chance.Next(8) != 0) return;
        var wishes = Wishes().GroupBy(wish => wish.Kind, wish => wish.Buy).Select(kind => kind.ToList()).ToList();
        while (wishes.Count > 0)
        {
            var kind = wishes[Chance.Next(wishes.Count)];
            int drawn = Chance.Next(kind.Count);
            if (kind[drawn]()) return;
            kind.RemoveAt(drawn);
            if (kind.Count == 0) wishes.Remove(kind);
        }
    }

    IEnumerable<(object Kind, Func<bool> Buy)> Wishes()
    {
        foreach (var tower in Me.towerManager.battleObjects.Values)
            if (Next(tower) is { } next && Pays(next, BuffType.DISCOUNT_U)) yield return (next.towerType, () => Upgrade(tower));
        foreach (var (tab, rows) in TowerDataManager.Instance.GetBuildableDictionary(((ITowerSide)Me).Cards))
            foreach (var row in rows)
                if (Pays(row, BuffType.DISCOUNT_B)) yield return (tab, () => Build(row.id));
    }

    bool Pays(TowerData row, BuffType discount) => Me.GetPrice(row, discount) is var (gold, energy) && gold <= Me.playerGold && energy <= Me.playerEnergy;
}

/// A bed that pays, turrets that keep pace with it, and a new door when the old one is nearly through.
sealed class Sensible : Plan
{
    protected override bool LooksAhead => true;

    protected override void Order()
    {
        var door = Me.linkedDoorObject.MinBy(door => door.HPRate);
        if (door is { HPRate: < 0.4f } && Upgrade(door)) return;
        int bed = Me.linkedBedObject!.towerTemplate.level, turrets = Mine(TOWER_CATEGORY.ATTACK).Count();
        if (bed <= turrets + 1 && Upgrade(Me.linkedBedObject)) return;
        if (turrets < Turrets) { Build(Turret); return; }
        var weakest = Weakest;
        if (weakest!.towerTemplate.level >= 3 && !Mine(TOWER_CATEGORY.PHARMACY).Any()) { Build(PillMachine); return; }
        if (bed >= 5 && !Mine(TOWER_CATEGORY.PRODUCE).Any()) { Build(GoldDrip); return; }
        if (weakest.towerTemplate.level < bed && (Upgrade(weakest) || LacksPills(weakest) && Upgrade(Mine(TOWER_CATEGORY.PHARMACY).FirstOrDefault()))) return;
        if (Upgrade(Me.linkedBedObject)) return;
        if (door != null && door.towerTemplate.level < bed - 1) Upgrade(door);
    }
}

/// Knows what it wants next and saves for it.
sealed class Careful : Plan
{
    protected override bool LooksAhead => true;

    protected override void Order()
    {
        var door = Me.linkedDoorObject.MinBy(door => door.HPRate);
        if (door is { HPRate: < 0.4f } && Upgrade(door)) return;
        int bed = Me.linkedBedObject!.towerTemplate.level, turrets = Mine(TOWER_CATEGORY.ATTACK).Count();
        var weakest = Weakest;
        if (bed < 3 + turrets / 2) Upgrade(Me.linkedBedObject);
        else if (turrets < Turrets) Build(Turret);
        else if (!Mine(TOWER_CATEGORY.PRODUCE).Any()) Build(GoldDrip);
        else if (weakest!.towerTemplate.level >= 3 && !Mine(TOWER_CATEGORY.PHARMACY).Any()) Build(PillMachine);
        else if (weakest.towerTemplate.level > bed - 3 || !Upgrade(weakest) && Next(weakest) == null) Upgrade(Me.linkedBedObject);
    }
}
