/*
 * Builds data objects from hand-written table rows and checks what they make of them: percentages,
 * skill texts, bot names, level lookups, duplicate counts and bot behaviour. Managers are reached
 * through a static Instance, so a test fills the tables it needs before it creates the object that
 * looks things up in them. xUnit makes a new instance for each case, so the constructor and
 * Dispose give each case an app of its own.
 */
using TQ.DataAsset.RawData;

namespace Game.Tests;

public sealed class UnitTableTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly App app;

    public UnitTableTests() => app = scratch.Start();

    public void Dispose()
    {
        app.Dispose();
        scratch.Dispose();
    }

    /// <summary>
    /// The fraction is cut, not rounded: 0.299 becomes 29.9 and then 29. 0.29f is stored slightly
    /// below 0.29, so cutting a double product would give 28; the expected 29 pins the float
    /// product, which rounds to 29 first.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 30)]
    [InlineData(0.299f, 29)]
    [InlineData(0.29f, 29)]
    [InlineData(0.125f, 12)]
    public void RatesAreWholePercents(float rate, int percent) => Assert.Equal(percent, Unit("N/A", rate).runHPRateMin);

    [Fact]
    public void TheFirstWhoAsksForSkillsDecidesAboutTheirColour()
    {
        // Keys and texts alternate with line breaks between the pairs; the _EXP keys match what
        // Skill builds below.
        scratch.Speak(app, (TQLanguageType.EN, "A,Slam\nA_EXP,Hard.\nB,Flash\nB_EXP,Fast."));
        EnemyActiveSkillJsonData Skill(int id, string name) => new() { id = id, skillType = "Smite", targetCategory = "NONE", locSkillName = name, locSkillExp = name + "_EXP" };
        EnemyActiveSkillDataManager.Instance.Fill(Skill(1, "A"), Skill(2, "N/A"), Skill(3, "B"));
        // Id 7 has no row and is dropped, while the others keep the order of the string, not of
        // the table. Skill 2 stays in the list, but its name N/A keeps it out of the explanation.
        var unit = Unit("3|7|2|1");
        Assert.Equal([3, 2, 1], unit.GetActiveSkillDatas().Select(skill => skill.id));
        string coloured = unit.GetEnemySkillExplain(true);
        Assert.Equal("<color=#FF5151>Flash</color>\nFast.\n<color=#FF5151>Slam</color>\nHard.", coloured);
        // The text is built once per unit, so the flag of a later call changes nothing; the new
        // unit below, asked with false first, gets plain text.
        Assert.Equal(coloured, unit.GetEnemySkillExplain(false));
        Assert.Equal("Slam\nHard.", Unit("1").GetEnemySkillExplain(false));
    }

    [Fact]
    public void EveryBotHasANameOfItsOwn()
    {
        var names = CharacterNicknameDataManager.Instance.Fill(new CharacterNicknameJsonData { groupId = 1, no = 1, locName = "Dot" }, new CharacterNicknameJsonData { groupId = 1, no = 2, locName = "Sam" });
        Assert.Equal("NONE", names.GetName(1));
        for (int battle = 0; battle < 2; battle++)
        {
            names.StartCampaign();
            // Sorted before comparing, because the order in which names are drawn is not part of
            // the promise. The second round shows that StartCampaign makes used names available
            // again.
            Assert.Equal(["Dot", "Sam"], new[] { names.GetName(1), names.GetName(1) }.Order());
            // Both names of group 1 are taken by now, and group 2 has no rows; either way the
            // answer is NONE.
            Assert.Equal(("NONE", "NONE"), (names.GetName(1), names.GetName(2)));
        }
        names.StartCampaign();
        names.EndCampaign();
        Assert.Equal("NONE", names.GetName(1));
    }

    [Fact]
    public void NothingComesAfterTheLastLevel()
    {
        var levels = EnemyLevelDataManager.Instance.Fill(new EnemyLevelJsonData { id = 1, level = 1, atk = 5, atkSpd = 2 });
        Assert.Equal((5, 2), (levels.FindObject(1, 1)!.stats.atk, levels.FindObject(1, 1)!.stats.atkspd));
        Assert.Null(levels.FindObject(1, 2));
        Assert.Null(levels.FindObject(2, 1));
    }

    /// <summary>
    /// Without a card the buffs decide: none gives -1, a False among them gives 1, and only True
    /// ones give int.MaxValue. With a card its number of levels counts: card 9 has two rows, card 8
    /// has none.
    /// </summary>
    [Theory]
    [InlineData(0, "N/A", -1)]
    [InlineData(0, "1|2", 1)]
    [InlineData(0, "1|1", int.MaxValue)]
    [InlineData(9, "2", 2)]
    [InlineData(8, "N/A", 0)]
    public void SomeDreamsComeOnlyOnce(int card, string buffs, int count)
    {
        BuffJsonData Buff(int id, string duplicate) => new() { id = id, gameEffectType = "NONE", buffType = "PERCENT", buffTarget = "ALL", duplicate = duplicate };
        BuffDataManager.Instance.Fill(Buff(1, "True"), Buff(2, "False"));
        SkillCardLevelJsonData Level(int level) => new() { id = 9, level = level, freeUpgradeCateogry = "NONE", moduleEffectType = "NONE", buffIds = "N/A", specialBuffIds = "N/A", locIngameExpParams = "N/A" };
        SkillCardLevelDataManager.Instance.Fill(Level(1), Level(2));
        var orb = new OrbData();
        orb.Initialization(new() { skillCardId = card, buffIds = buffs, orbColor = "BLUE" });
        orb.SetDulpicationCount();
        Assert.Equal(count, orb.duplicateCount);
    }

    [Fact]
    public void BotsDrawFromABagAndCountWhatTheyBuild()
    {
        // Starts with an entry that must vanish, since SetBehaviorList replaces the content of the
        // list it is given. Bot sets sleep 1 and build 2, hence one SLEEP and two BUILD.
        List<AIPlayerData.AI_BEHAVIOR> bag = [AIPlayerData.AI_BEHAVIOR.UPGRADE];
        var bot = Bot("ATTACK|PRODUCE", "4|1");
        bot.SetBehaviorList(bag);
        Assert.Equal([AIPlayerData.AI_BEHAVIOR.SLEEP, AIPlayerData.AI_BEHAVIOR.BUILD, AIPlayerData.AI_BEHAVIOR.BUILD], bag);
        Assert.Equal(new() { [TOWER_CATEGORY.ATTACK] = 4, [TOWER_CATEGORY.PRODUCE] = 1 }, bot.buildCount);
        Assert.Empty(Bot("ATTACK", "N/A").buildCount);
        // Categories and counts are paired by position, so a missing count throws, and so does a
        // category named twice.
        Assert.ThrowsAny<Exception>(() => Bot("ATTACK|PRODUCE", "4"));
        Assert.ThrowsAny<Exception>(() => Bot("ATTACK|ATTACK", "4|1"));
    }

    /// <summary>
    /// Takes skill ids joined by a bar, or N/A for none, and the rate as a fraction of one.
    /// </summary>
    static CharacterData Unit(string skills, float rate = 0)
    {
        var unit = new CharacterData();
        unit.Initialization(new() { charSize = "M", characterAttackType = "NORMAL", bulletMoveType = "NONE", enemyAiType = "NORMAL", activeSkillIds = skills, runHPRateMin = rate });
        return unit;
    }

    static AIPlayerData Bot(string categories, string counts)
    {
        var bot = new AIPlayerData();
        bot.Initialization(new() { sleep = 1, build = 2, buildPriority = categories, buildCount = counts, specialTowerPriority = "", upgradePriority = "N/A", emergencyDoorUpgrade = "False" });
        return bot;
    }
}
