using Shared;

namespace TQ.DataAsset.RawData;

[Book("ENEMY_LEVEL")]
public sealed class EnemyLevelJsonData
{
    public int id, level, reqExp;
    public string skinName = "";
    public int gainExpDoor, gainExpTower, gainExpBed, gainExpBossDie, gainExpRecover, pocketGold, pocketEnergy;
    public long atk, hp;
    public float def, atkSpd, atkRange, criRate, criDmg, avd, acc, registCriRate, mov;
}
