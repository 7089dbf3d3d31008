using Dev;
using ZP.Game.Battle.Logic;
using ZP.Game.Battle.Logic.BoardMap;

namespace WindowTests;

/// A quiet room with a sleeper, and a monster that stands where it is put. What one thing does here, nothing else disturbs.
sealed class Trial : IDisposable
{
    /// A patient without a gift.
    const int Plain = 0;

    const long Plenty = 1_000_000, Health = 1_000_000_000;

    readonly Simulation simulation;
    UnitObject? monster;

    public Trial(Simulation simulation, SkillCardLevelData? card = null, int character = 1000, int level = Plain)
    {
        this.simulation = simulation;
        simulation.Deck = card == null ? [] : [card];
        Battle = simulation.OpenQuiet(character, level);
        (StartGold, StartPills) = (Side.playerGold, Side.playerEnergy);
        Battle.Record.Log = [];
        var bed = Battle.Neutral!.bedTowerNodes[0];
        Battle.SwapBedEvent(bed.tileOwner, Side.playerID);
        Run(0.5);
        Rest(Bed);
        Side.OverrideResources(Plenty, Plenty);
    }

    public Battle Battle { get; }
    public long StartGold { get; }
    public long StartPills { get; }

    public ActivePlayer Side => Battle.MainPlayer!;
    public TowerObject Bed => Side.linkedBedObject!;
    public TowerObject Door => Side.linkedDoorObject[0];

    /// It neither moves nor defends itself, and nothing kills it.
    public UnitObject Monster => monster ??= Call(new(Door.Location.x, Door.Location.y - 1));

    public void Run(double seconds) => simulation.Run(seconds);

    public UnitObject Call(MapNodeCoordinate place)
    {
        var made = Battle.MakeUnitObject(Battle.enemyPlayerID, 2002, place);
        made.objectStats = made.objectStats with { mov = 0, def = 0, atk = 0, avd = 0 };
        made.MaxHP = made.NowHP = Health;
        return made;
    }

    /// On a free tile of the room, and from its first step to this one as players do it.
    public TowerObject Build(int id)
    {
        var place = Side.OwnedTiles!.Values.First(node => !node.HasTileOwner && node.MovableNode(E_NODE_STATE.MOVEABLE_GROUND, false));
        Battle.MakeTowerEvent(Side.playerID, FirstStep(id), place.coordinate, false);
        for (int i = 0; i < 600; i++)
        {
            Run(1 / 30.0);
            if (Battle.FindObject(place.tileOwner) is not TowerObject { towerState: TowerState.Complete } tower) continue;
            if (tower.templateID == id) return tower;
            tower.Upgrade();
        }
        throw new InvalidOperationException($"{id} was not built");
    }

    static int FirstStep(int id)
    {
        var rows = TowerDataManager.Instance.GetAllObjects();
        while (rows.Find(row => row.nextTowerId == id) is { level: > 0 } before) id = before.id;
        return id;
    }

    public TowerObject Rests(int id)
    {
        var tower = Build(id);
        Rest(tower);
        return tower;
    }

    /// What an ordinary shot takes, for a turret of average strength. Each has its own, a tenth more or less.
    public double Hit(TowerObject turret)
    {
        Monster.Object.WorldPosition = turret.Object.WorldPosition + new Vector3(1, 0, 0);
        long least = long.MaxValue, expected = turret.towerTemplate.towerStats.atk;
        for (int i = 0; i < 300; i++)
        {
            long before = Monster.NowHP;
            Run(1 / 30.0);
            if (before - Monster.NowHP is > 0 and var lost) least = Math.Min(least, lost);
        }
        return Math.Abs(least - expected) <= 0.1 * expected + 1 ? expected : least;
    }

    /// Weak, but with so much health that a part of it can be read exactly.
    public void Strengthen(TowerObject door) => (door.MaxHP, door.NowHP) = (Plenty, Plenty / 10);

    /// It does nothing more.
    public void Rest(BattleObject one) => Battle.AddAbnormalState(AbnormalState.Stun, -1, one.GetObjectID(), 100_000, false, 0, true);

    /// The monster hits a tower. Returns what that costs the tower.
    public double Blow(TowerObject tower, long damage = 100)
    {
        long before = tower.NowHP;
        Battle.DamageProcess(tower.GetObjectID(), Monster.GetObjectID(), Battle.enemyPlayerID, damage, DamageOption.AdjustDef);
        return before - tower.NowHP;
    }

    /// What the monster loses by that, in percent of its full health.
    public double Loss(Action what, double within = 0.1)
    {
        long before = Monster.NowHP;
        what();
        Run(within);
        double lost = 100.0 * (before - Monster.NowHP) / Monster.MaxHP;
        Monster.NowHP = before;
        return lost;
    }

    /// How much more of a stat the side's buffs make of it, in percent.
    public double More(TowerObject tower, BuffType type)
    {
        const long whole = 1_000_000;
        var buffs = Side.towerManager.towerBuffHolder;
        return type == BuffType.ATKSPD ? 100 * (buffs.AdjustBuff(tower.towerTemplate, type, 1, tower.GetObjectID()) - 1)
            : 100.0 * buffs.AdjustBuff_Long(tower.towerTemplate, type, whole, tower.GetObjectID()) / whole - 100;
    }

    /// How much cheaper than its row a tower is, in percent.
    public double Cheaper(int id, BuffType by)
    {
        var row = TowerDataManager.Instance.FindObject(id);
        return 100 - 100.0 * Side.GetPrice(row, by).gold / row.costGold;
    }

    /// What comes in at the next payment, for as long as that may take.
    public (long Gold, long Pills) Payment(double within = 12)
    {
        var (gold, pills) = (Side.playerGold, Side.playerEnergy);
        for (double passed = 0; passed < within && (gold, pills) == (Side.playerGold, Side.playerEnergy); passed += 1 / 30.0) Run(1 / 30.0);
        return (Side.playerGold - gold, Side.playerEnergy - pills);
    }

    /// In how many of a hundred times that causes such an event: whole ones, since chance is drawn.
    public double Chance(string happens, Action what)
    {
        const int Batches = 150, Each = 1000;
        int count = 0;
        for (int batch = 0; batch < Batches; batch++)
        {
            Battle.Record.Log!.Clear();
            for (int i = 0; i < Each; i++) what();
            Run(1 / 30.0);
            count += Battle.Record.Log.Count(line => line.Contains(happens));
        }
        return Math.Round(100.0 * count / (Batches * Each));
    }

    /// For how many whole seconds a state holds, once that has caused it.
    public double Seconds(BattleObject one, AbnormalState state, Action what) => Seconds(() => one.abnormalStateHolder?.HasAbnormalState(state) == true, what);

    public double Seconds(Func<bool> holds, Action what)
    {
        while (holds()) Run(0.1); // what happened before
        for (int i = 0; i < 2000 && !holds(); i++)
        {
            what();
            Run(1 / 30.0);
        }
        double passed = 0;
        for (; holds() && passed < 100; passed += 1 / 30.0) Run(1 / 30.0);
        return Math.Round(passed);
    }

    /// The farthest place from which a turret takes aim at the monster, in tiles.
    public double Range(TowerObject turret)
    {
        double near = 0, far = 20;
        for (int i = 0; i < 16; i++)
        {
            double middle = (near + far) / 2;
            Monster.Object.WorldPosition = turret.Object.WorldPosition + new Vector3((float)middle, 0, 0);
            turret.towerAI!.SetTarget();
            if (turret.towerAI.targetObject == Monster) near = middle;
            else far = middle;
        }
        return near;
    }

    public void Dispose() => simulation.End(Battle);
}
