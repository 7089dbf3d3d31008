using TQ.DataAsset.RawData;

/// What a unit can do at a level, and what it carries.
public sealed class EnemyLevelData : IAbstractSubData<EnemyLevelJsonData, int, int>
{
    /// ReqExp: to leave this level.
    public int id, level, reqExp;
    public string skinName = "";

    /// Experience for hitting doors, other towers and units, for a boss's defeat and for recovering.
    public int gainExpDoor, gainExpTower, gainExpBed, gainExpBossDie, gainExpRecover;
    public int pocketGold, pocketEnergy;
    public Stats stats;

    public void Initialization(EnemyLevelJsonData source)
    {
        id = source.id;
        level = source.level;
        reqExp = source.reqExp;
        skinName = source.skinName;
        gainExpDoor = source.gainExpDoor;
        gainExpTower = source.gainExpTower;
        gainExpBed = source.gainExpBed;
        (gainExpBossDie, gainExpRecover) = (source.gainExpBossDie, source.gainExpRecover);
        (pocketGold, pocketEnergy) = (source.pocketGold, source.pocketEnergy);
        stats = new()
        {
            atk = source.atk, hp = source.hp, def = source.def, mov = source.mov, atkspd = source.atkSpd, atkrange = source.atkRange,
            crirate = source.criRate, cridmg = source.criDmg, registCrirate = source.registCriRate, avd = source.avd, acc = source.acc
        };
    }

    public int GetDataID() => id;
    public int GetSubID() => level;
}

public sealed class EnemyLevelDataManager : AbstractSubDataManager<EnemyLevelDataManager, EnemyLevelJsonData, EnemyLevelData, int, int>
{
    /// None above the last level.
    public new EnemyLevelData? FindObject(int objectID, int objectSubID) => FindObjects(objectID)?.GetValueOrDefault(objectSubID);
}

public sealed class EnemyLevelDataAsset : MVDataAsset<EnemyLevelJsonData>;
