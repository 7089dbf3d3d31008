/*
 * Fills the data tables that a bench battle reads with small rows made in code instead of loaded
 * data. Fill is called by the constructor of BattleBench, and tests change or add rows after that
 * and before the battle starts. The generic Fill empties one table and registers new rows, and the
 * private methods below build those rows. They create new objects on each call, so a row changed
 * by one test does not reach the next bench. Many tests calculate with these prices and health
 * values, so changing one here means checking their expected numbers.
 */
namespace Game.Tests;

/// A few rows for each table that battles read. Their numbers are round, so that tests can count with them.
static class BenchRows
{
    public const int ClosedDoor = 1000, Door = 1001, BetterDoor = 1002, EmptyBed = 1199, Bed = 1100, BetterBed = 1101;
    /// <summary>
    /// An upgrade takes the next number within the same hundred, as 1200 and 1201 do.
    /// </summary>
    public const int Turret = 1200, BetterTurret = 1201, Pharmacy = 1300, Producer = 1400, Barricade = 1700, Spawner = 2000;
    public const int Scenery = 3001, Generator = 9000, Shelter = 9100;
    /// <summary>
    /// Characters have a table of their own, but tests count objects of both kinds by templateID,
    /// so none of these may equal a tower's number.
    /// </summary>
    public const int Patient = 1007, Monster = 2001, Shooter = 2002, Thief = 2003;

    /// Attack +50 %, and 10 seconds of attack speed +100 %.
    public const int Stronger = 1, Quicker = 2;

    public static void Fill()
    {
        Fill<TowerDataManager, TQ.DataAsset.RawData.TowerJsonData, TowerData, int>(TowerDataManager.Instance, Towers());
        Fill<CharacterDataManager, TQ.DataAsset.RawData.CharacterJsonData, CharacterData, int>(CharacterDataManager.Instance, Characters());
        Fill<BuffDataManager, TQ.DataAsset.RawData.BuffJsonData, BuffData, int>(BuffDataManager.Instance, Buffs());
        // Emptied and left without rows, like the add-on table below; a test that needs add-ons
        // registers them itself.
        Fill<CharacterChangeDataManager, TQ.DataAsset.RawData.CharacterChangeJsonData, CharacterChangeData, int>(CharacterChangeDataManager.Instance, []);
        Fill<AIPlayerDataManager, TQ.DataAsset.RawData.AIPlayerJsonData, AIPlayerData, int>(AIPlayerDataManager.Instance, [Ally()]);
        // These two tables go without the generic Fill: they are emptied here, and level rows are
        // registered one at a time.
        End(EnemyLevelDataManager.Instance.Initialization([]));
        End(TowerAddonDataManager.Instance.Initialization([]));
        // Shooter and Thief need no levels of their own, since their levelTableId is Monster.
        // Health is 200 << level - 1, where the subtraction comes first: 200, 400 and 800 for
        // levels 1 to 3.
        foreach (int table in new[] { Patient, Monster })
            for (int level = 1; level <= 3; level++) EnemyLevelDataManager.Instance.RegisterObject(Level(table, level));
    }

    /// Replaces a table's rows.
    public static void Fill<T, J, E, K>(AbstractDataManager<T, J, E, K> table, E[] rows)
        where T : AbstractDataManager<T, J, E, K>, new() where E : IAbstractData<J, K>, new() where K : notnull
    {
        // Initialization hands back steps that have to be run to the end before rows are
        // registered, or emptying the table would still be pending.
        End(table.Initialization([]));
        foreach (var row in rows) table.RegisterObject(row);
    }

    /// <summary>
    /// Runs the steps at once, without waiting for frames between them.
    /// </summary>
    static void End(Steps steps)
    {
        while (steps.MoveNext()) { }
    }

    /// <summary>
    /// The third argument is the row that an upgrade leads to, and -1 ends a line. Doors go from
    /// 1000 to 1001 to 1002, with 100, 600 and 1000 health. The gold of a row is the price of
    /// reaching it, so going from Door to BetterDoor costs 60.
    /// </summary>
    static TowerData[] Towers() =>
    [
        Tower(ClosedDoor, TOWER_CATEGORY.DOOR, Door, hp: 100), Tower(Door, TOWER_CATEGORY.DOOR, BetterDoor, hp: 600, gold: 30),
        Tower(BetterDoor, TOWER_CATEGORY.DOOR, -1, hp: 1000, gold: 60),
        Tower(EmptyBed, TOWER_CATEGORY.BED, Bed), Tower(Bed, TOWER_CATEGORY.BED, BetterBed, earnsGold: 1), Tower(BetterBed, TOWER_CATEGORY.BED, -1, gold: 20, earnsGold: 2),
        Tower(Turret, TOWER_CATEGORY.ATTACK, BetterTurret, gold: 20, atk: 10), Tower(BetterTurret, TOWER_CATEGORY.ATTACK, -1, gold: 40, atk: 20),
        Tower(Pharmacy, TOWER_CATEGORY.PHARMACY, -1, gold: 50, earnsEnergy: 1), Tower(Producer, TOWER_CATEGORY.PRODUCE, -1, gold: 50, earnsGold: 5),
        Tower(Barricade, TOWER_CATEGORY.BARRICATE, -1, hp: 300, gold: 10), Tower(Spawner, TOWER_CATEGORY.SPAWNER, -1),
        Tower(Scenery, TOWER_CATEGORY.NONE, -1), Tower(Generator, TOWER_CATEGORY.GENERATOR, -1, hp: 1000), Tower(Shelter, TOWER_CATEGORY.SHELTER, -1)
    ];

    /// A line begins at its hundreds. Any number of them may be built.
    public static TowerData Tower(int id, TOWER_CATEGORY category, int next, long hp = 1, long gold = 0, long atk = 0, float earnsGold = 0, float earnsEnergy = 0) => new()
    {
        id = id, level = id % 100 + 1, nextTowerId = next, reqTowerId = -1, originTowerId = id / 100 * 100, linkedSkillCardId = -1, buffId = -1,
        maxbuildcount = -1, costGold = gold, towerType = category, towerPrefabName = $"{category}", towerResource = $"tower-{id}", bulletResource = "bullet",
        bulletMoveType = BulletMove.Direction, effectType = GameEffectType.EFFECT_BASIC_BULLET, effectType_crit = GameEffectType.EFFECT_BASIC_BULLET_CRIT,
        towerStats = new() { hp = hp, atk = atk, atkspd = 1, atkrange = 4, acc = 1, resgold = earnsGold, resenergy = earnsEnergy }
    };

    /// <summary>
    /// The lower and upper rates of a monster are equal, 25 and 25 or 20 and 20, which leaves no
    /// range for chance to pick from.
    /// </summary>
    static CharacterData[] Characters() =>
    [
        new() { id = Patient, prefabName = "Patient", prefabScale = 1, levelTableId = Patient },
        Monstrous(Monster, ENEMY_ATTACK_TYPE.NORMAL, EnemyAIType.NORMAL), Monstrous(Shooter, ENEMY_ATTACK_TYPE.BULLET, EnemyAIType.NORMAL),
        Monstrous(Thief, ENEMY_ATTACK_TYPE.NORMAL, EnemyAIType.HIT_AND_RUN)
    ];

    /// Flees at a quarter of its health.
    static CharacterData Monstrous(int id, ENEMY_ATTACK_TYPE attack, EnemyAIType ai) => new()
    {
        id = id, prefabName = "Monster", prefabScale = 1, levelTableId = Monster, basicLevel = 1, characterAttackType = attack, enemyAiType = ai,
        runHPRateMin = 25, runHPRateMax = 25, targetChangeRateMin = 20, targetChangeRateMax = 20, playerSearchRate = 20, bulletMoveType = BulletMove.Direction
    };

    /// Twice as strong at each level.
    static EnemyLevelData Level(int table, int level) => new()
    {
        id = table, level = level, reqExp = 100, gainExpDoor = 2, gainExpTower = 1, gainExpBed = 5, gainExpBossDie = 10, gainExpRecover = 1,
        pocketGold = 10, pocketEnergy = 2, stats = new() { hp = 200 << level - 1, atk = 10 << level - 1, atkspd = 1, atkrange = 1, mov = 2, acc = 1 }
    };

    /// <summary>
    /// Shares are written as fractions: buffAtk 0.5 takes a Turret's attack from 10 to 15, and
    /// buffAtkSpd 1 takes its speed from 1 to 2. Stronger sets no buffTime.
    /// </summary>
    static BuffData[] Buffs() =>
    [
        new() { id = Stronger, buffType = BuffAdjustType.PERCENT, buffTarget = TOWER_CATEGORY.ALL, buffTargetId = -1, buffAtk = 0.5f },
        new() { id = Quicker, buffType = BuffAdjustType.PERCENT, buffTarget = TOWER_CATEGORY.ALL, buffTargetId = -1, buffAtkSpd = 1, buffTime = 10 }
    ];

    /// <summary>
    /// No id is set, so this is row 0, the number that tests put into allyAITypes and look up to
    /// change it. Its 50 gold pays for two turrets at 20, which is also the most that buildCount
    /// allows.
    /// </summary>
    static AIPlayerData Ally() => new()
    {
        startGold = 50, build = 1, upgrade = 1, behaviorDelay = 1, buildPriority = [TOWER_CATEGORY.ATTACK], upgradePriority = [TOWER_CATEGORY.DOOR, TOWER_CATEGORY.BED],
        buildCount = new() { [TOWER_CATEGORY.ATTACK] = 2 }, emergencyDoorUpgrade = true
    };
}
