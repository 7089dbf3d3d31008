/// Monsters that come at one moment of a battle.
public sealed class SpawnUnitData
{
    public int enemyId, spawnCount;

    /// In seconds from the battle's start.
    public float spawnTime;

    /// -1: the battle chooses where.
    public int spawnIndex = -1;

    public bool playSpawnSound = true;

    public SpawnUnitData Clone() => (SpawnUnitData)MemberwiseClone();
}
