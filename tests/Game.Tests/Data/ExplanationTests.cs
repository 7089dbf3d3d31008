using TQ.DataAsset.RawData;

namespace Game.Tests;

public sealed class ExplanationTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly List<string> log = [];
    readonly App app;

    public ExplanationTests()
    {
        app = scratch.Start(log);
        BuffDataManager.Instance.Fill(Buff(7, .15f), Buff(8, .12345f));
        BuffServerDataManager.Instance.Fill(new BuffServerJsonData { serverBuffId = 3, slot = 2, effectValue = 4 });
        ActiveSkillDataManager.Instance.Fill(new ActiveSkillJsonData { id = "gas", skillType = "Impulse", effectBuffId = "7|-1|8", coolTime = 45 });
        SpecialSkillDataManager.Instance.Fill(
            new SpecialSkillJsonData { id = 5, targetTowerCategory = "ALL", trigger = "NONE", triggerTarget = "BUFF", triggerValue = 8, castProbability = .3f });
        TowerDataManager.Instance.Fill(new TowerJsonData
        {
            id = 1800, linkedSkillCardId = 9, locName = "COIL", towerType = "SPECIAL_ATTACK", displayCardDetail = "Y", bulletMoveType = "NONE", locExplainParam = "N/A",
            hitSFX = "0", brokenSFX = "0", selectSFX = "0", effectType = "NONE"
        });
        SkillCardLevelDataManager.Instance.Fill(Level(1, "7"), Level(2, "8"));
    }

    public void Dispose()
    {
        app.Dispose();
        scratch.Dispose();
    }

    [Theory]
    [InlineData("{H:1|2}+{BUFF:0|buffAtk|100}%{/H:}", "<color=#9a9999>+15%</color>")]
    [InlineData("{H:0|3}+{BUFF:0|buffAtk|100}%{/H:}", "+15%")]
    [InlineData("Hits harder: {BUFF:0|buffAtk|100}%{/H:}, {BUFF:0|buffAtk|100}%{/H:}.", "Hits harder: 15%, 15%.")]
    [InlineData("{ACTIVE_SKILL:0|coolTime|1}{/H:} {ACTIVE_SKILL:0|BUFF#1#buffAtk|100}{/H:} {ACTIVE_SKILL:0|BUFF#2#buffAtk|100}{/H:}", "45 12.35 0")]
    [InlineData("{SPECIAL_SKILL:0|castProbability|100}{/H:} {SPECIAL_SKILL:0|BUFF#9#buffAtk|100}{/H:}", "30 12.35")]
    [InlineData("{SKILL_CARD_LEVEL:startGoldAmount|2}{/H:} {BUFF_SERVER:2|effectValue|1}{/H:}", "20 4")]
    [InlineData("{BUFF:1|buffAtk|1}{/H:} {BUFF_SERVER:1|effectValue|1}{/H:} {GOLD:1|a|1}{/H:}", "{BUFF:1|buffAtk|1}{/H:} {BUFF_SERVER:1|effectValue|1}{/H:} {GOLD:1|a|1}{/H:}")]
    public void TextsShowTheNumbersOfTheTables(string template, string text)
    {
        Speak(template);
        Assert.Equal([text], SkillCardLevelDataManager.Instance.FindObject(9, 1).GetExplain(SkillCardLevelData.ExplainStyle.ONLY_SPEC));
    }

    /// What was found before it still counts.
    [Theory]
    [InlineData("{BUFF:x|buffAtk|1}{/H:}")]
    [InlineData("{BUFF:0|buffAtk}{/H:}")]
    public void AFaultEndsTheSearch(string fault)
    {
        Speak("{BUFF:0|buffAtk|100}{/H:} " + fault + " {BUFF:0|buffAtk|10}{/H:}");
        Assert.Equal([$"15 {fault} {{BUFF:0|buffAtk|10}}{{/H:}}"], SkillCardLevelDataManager.Instance.FindObject(9, 1).GetExplain(SkillCardLevelData.ExplainStyle.ONLY_SPEC));
        Assert.StartsWith("Warning", Assert.Single(log));
    }

    [Fact]
    public void CardsTellWhatTheyAllowAndWhatTheNextLevelChanges()
    {
        Speak("{H:0|3}{BUFF:0|buffAtk|100}%{/H:}{D}{H:0|3}{SKILL_CARD_LEVEL:startGoldAmount|1}{/H:}");
        var first = SkillCardLevelDataManager.Instance.FindObject(9, 1);
        string[] lines = first.GetExplain(SkillCardLevelData.ExplainStyle.DEFAULT);
        Assert.Equal(["You can build the coil.", "Touch nothing.", "15%", "10"], lines);
        Assert.Same(lines, first.GetExplain(SkillCardLevelData.ExplainStyle.DEFAULT));
        Assert.Equal(["15%", "10"], first.GetExplain(SkillCardLevelData.ExplainStyle.ONLY_SPEC));
        Assert.Equal(["<color=#FFD800>12.35%</color>", "10"], SkillCardLevelDataManager.Instance.FindObject(9, 2).GetCompareExplain(first, SkillCardLevelData.ExplainStyle.ONLY_SPEC));

        var silent = SkillCardLevelDataManager.Instance.Fill(Level(1, "7", explain: "N/A")).FindObject(9, 1);
        Assert.Equal(["You can build the coil.", "Touch nothing."], silent.GetExplain(SkillCardLevelData.ExplainStyle.DEFAULT));
        Assert.Empty(silent.GetExplain(SkillCardLevelData.ExplainStyle.ONLY_SPEC));
    }

    void Speak(string template) => scratch.Speak(app, (TQLanguageType.EN,
        $"CARD,{template}\nFLAVOUR,Touch nothing.\nCOIL,the coil\nSKILL_CARD_DETAIL_INSTALLABLE_TOWER,You can build {{P:0}}."));

    static BuffJsonData Buff(int id, float attack) =>
        new() { id = id, gameEffectType = "NONE", buffType = "PERCENT", buffTarget = "ATTACK", buffAtk = attack, duplicate = "False" };

    static SkillCardLevelJsonData Level(int level, string buffs, string explain = "CARD") => new()
    {
        id = 9, level = level, serverBuffId = 3, activeSkillId = "gas", buffIds = buffs, specialBuffIds = "5", startGoldAmount = 10, freeUpgradeCateogry = "NONE",
        moduleEffectType = "NONE", locStaticExplain = "FLAVOUR", locExplain = explain, locIngameExplain = "N/A", locIngameExpParams = "N/A"
    };
}
