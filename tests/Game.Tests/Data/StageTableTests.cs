using TQ.DataAsset.RawData;
using ZP.Game.Common;

namespace Game.Tests;

public sealed class StageTableTests : IDisposable
{
    readonly App app = new() { Logged = (_, _) => { } };

    public void Dispose() => app.Dispose();

    [Fact]
    public void ANightHasItsMonstersInTheirOrder()
    {
        var night = Night(1, "101|102|101", "0|30|60", "5|3|1");
        Assert.Equal([(101, 5, 0f, -1, true), (102, 3, 30f, -1, true), (101, 1, 60f, -1, true)],
            night.GetSpawnData().Select(entry => (entry.enemyId, entry.spawnCount, entry.spawnTime, entry.spawnIndex, entry.playSpawnSound)));
        Assert.Empty(Night(1, "N/A", "N/A", "N/A").spawnData);
        Assert.ThrowsAny<Exception>(() => Night(1, "101|102", "0", "5|3"));

        Units((101, 9), (102, 9), (103, 4));
        var group = Assert.Single(night.GetUIEnemyData());
        Assert.Equal((9, 9), (group.groupId, group.spawnCount));
        Assert.Equal([101, 102], group.enemyIds);
        Assert.ThrowsAny<Exception>(() => Night(1, "104", "0", "1").GetUIEnemyData());
    }

    [Fact]
    public void ChaptersKnowTheirNights()
    {
        var parts = CampaignPartDataManager.Instance.Fill(
            new() { partId = 1, chapterId = 2, startCampaignId = 6, endCampaignId = 11 }, new() { partId = 1, chapterId = 1, startCampaignId = 1, endCampaignId = 5 },
            new() { partId = 2, chapterId = 3, startCampaignId = 12, endCampaignId = 12 });
        Assert.Equal([1, 2, 2, 3, 2], new[] { 5, 6, 11, 12, 13 }.Select(night => parts.FindByCampaignId(night)!.chapterId));
        Assert.Equal((1, 3, 3), (parts.FindByChapterId(2)!.minChapterId, parts.FindByChapterId(3)!.minChapterId, parts.MAX_CHAPTER_ID));
        Assert.Null(parts.FindByChapterId(4));

        CampaignJsonData[] nights = [.. new[] { 3, 10, 7 }.Select(Record)];
        Assert.Equal(10, CampaignDataManager.Instance.Fill(nights).GetMaxCampaignId());
        Assert.Equal(-1, CampaignDataManager.Instance.Fill().GetMaxCampaignId());
    }

    [Theory]
    [InlineData("COLLECT", "3x10")]
    [InlineData("ENEMY_RUN", "1x10 1x10.5 1x11")]
    [InlineData("ENEMY_RUN_AND_COLLECT", "1x10 1x10.5 1x11")]
    public void RunnersComeInLine(string type, string schedule) =>
        Assert.Equal(schedule, Text(Ward(type, 1, 1).spawnData));

    /// Both ends of the count are drawn, and the draws come in an order on which battles rely.
    [Fact]
    public void WavesAreDrawnAlikeForOneSeed()
    {
        var ward = Ward("NORMAL", 2, 5);
        var counts = new HashSet<int>();
        for (int seed = 0; seed < 99; seed++)
        {
            using RandomGenerator random = new(seed), same = new(seed);
            var wave = ward.GetRandomSpawnDatas(100, random, 10);
            int count = same.GetRandom(2, 6);
            counts.Add(count);
            int[] ids = [.. Enumerable.Range(0, count).Select(_ => ward.enemyRndPool[same.GetRandom(0, 3)])];
            Assert.Equal(ids.Distinct().Select(id => (id, ids.Count(other => other == id), 120f)), wave.Select(entry => (entry.enemyId, entry.spawnCount, entry.spawnTime)));
        }
        Assert.Equal([2, 3, 4, 5], counts.Order());

        using RandomGenerator one = new(7), other = new(7);
        Assert.Equal(1, ward.GetRandomSpawnDatas(0, one, 1).Sum(entry => entry.spawnCount));
        other.GetRandom(0, 3);
        Assert.Equal(other.GetRandom(), one.GetRandom());
        Assert.Empty(ward.GetRandomSpawnDatas(0, one, 0));
        Assert.Equal("1x20 1x20.5 1x21", Text(Ward("ENEMY_RUN", 3, 3).GetRandomSpawnDatas(0, one, 0)));
    }

    [Fact]
    public void BossesComeAtOnceWhereTheyAreWanted()
    {
        using var random = new RandomGenerator(1);
        var boss = Ward("ENEMY_RUN", 1, 1, "9").GetRandomBossSpawnData(60, 2, random)!;
        Assert.Equal((9, 1, 0f, 2), (boss.enemyId, boss.spawnCount, boss.spawnTime, boss.spawnIndex));
        Assert.Null(Ward("ENEMY_RUN", 1, 1).GetRandomBossSpawnData(60, 2, random));
        Units((1, 1), (2, 2), (3, 1), (7, 2), (9, 9));
        Assert.Equal([(2, 4), (1, 2), (9, 1)], Ward("NORMAL", 1, 1, "9").GetUIEnemyData().Select(group => (group.groupId, group.spawnCount)));
    }

    static string Text(List<SpawnUnitData> wave) => string.Join(' ', wave.Select(entry => FormattableString.Invariant($"{entry.spawnCount}x{entry.spawnTime}")));

    static MultiPlayCampaignData Ward(string type, int min, int max, string bosses = "N/A")
    {
        var ward = new MultiPlayCampaignData();
        ward.Initialization(new()
        {
            practiceHide = "False", playType = type, enemyBuffIds = "N/A", enemyBasicSpawnIds = "7", enemyBasicSpawnTimes = "10", enemyBasicSpawnCounts = "3",
            enemyRndPool = "1|2|3", enemyBossIds = bosses, enemyRndSpawnCountMin = min, enemyRndSpawnCountMax = max, enemyRndSpawnInterval = 20
        });
        return ward;
    }

    static CampaignJsonData Record(int id) => new() { id = id, mapStyle = "STYLE_100", enemyBuffIds = "N/A", enemyIds = "N/A" };

    static CampaignData Night(int id, string enemies, string times, string counts)
    {
        var (night, record) = (new CampaignData(), Record(id));
        record.enemyIds = enemies;
        record.enemySpawnTimes = times;
        record.enemySpawnCounts = counts;
        night.Initialization(record);
        return night;
    }

    static void Units(params (int Id, int Portrait)[] units) => CharacterDataManager.Instance.Fill([.. units.Select(unit => new CharacterJsonData
    {
        id = unit.Id, portraitGroup = unit.Portrait, charSize = "S", characterAttackType = "NORMAL", bulletMoveType = "NONE", enemyAiType = "NORMAL", activeSkillIds = "N/A"
    })]);
}
