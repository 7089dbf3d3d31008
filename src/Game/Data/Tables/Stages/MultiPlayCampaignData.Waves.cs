using ZP.Game.Common;

/// Waves by chance. The same seed gives the same ones: whoever changes the order of the draws breaks battles.
public sealed partial class MultiPlayCampaignData
{
    /// Seconds between two monsters that come in line.
    const float Gap = 0.5f;

    /// None where there is nobody to draw.
    public SpawnUnitData? GetRandomSpawnData(float passedTime, RandomGenerator generator) => enemyRndPool.Count == 0 ? null : new()
    {
        enemyId = Draw(enemyRndPool, generator),
        spawnCount = generator.GetRandom(enemyRndSpawnCountMin, enemyRndSpawnCountMax + 1),
        spawnTime = enemyRndSpawnInterval + passedTime
    };

    /// The limit does not hold for monsters that come in line.
    public List<SpawnUnitData> GetRandomSpawnDatas(float passedTime, RandomGenerator generator, int limitSpawnCount)
    {
        if (enemyRndPool.Count == 0) return [];
        float time = enemyRndSpawnInterval + passedTime;
        if (!InLine) return Mixed(time, generator, Math.Min(limitSpawnCount, enemyRndSpawnCountMax));
        int count = generator.GetRandom(enemyRndSpawnCountMin, enemyRndSpawnCountMax + 1);
        Log.Warning($"{limitSpawnCount} / {count}");
        return [.. Line(Draw(enemyRndPool, generator), time, count)];
    }

    /// At once, whatever time is asked for.
    public SpawnUnitData? GetRandomBossSpawnData(float spawnTime, int spawnLocIndex, RandomGenerator generator) =>
        bossEnemyPool is { Count: > 0 } pool ? new() { enemyId = Draw(pool, generator), spawnCount = 1, spawnIndex = spawnLocIndex } : null;

    List<SpawnUnitData> Mixed(float time, RandomGenerator generator, int count)
    {
        if (enemyRndSpawnCountMin < count) count = generator.GetRandom(enemyRndSpawnCountMin, count + 1);
        var wave = new List<SpawnUnitData>();
        for (int i = 0; i < count; i++)
        {
            int enemy = Draw(enemyRndPool, generator);
            if (wave.Find(entry => entry.enemyId == enemy) is { } entry) entry.spawnCount++;
            else wave.Add(new() { enemyId = enemy, spawnTime = time, spawnCount = 1 });
        }
        return wave;
    }

    static int Draw(List<int> pool, RandomGenerator generator) => pool[generator.GetRandom(0, pool.Count)];

    static IEnumerable<SpawnUnitData> Line(int enemy, float time, int count) =>
        Enumerable.Range(0, count).Select(i => new SpawnUnitData { enemyId = enemy, spawnTime = i * Gap + time, spawnCount = 1 });
}
