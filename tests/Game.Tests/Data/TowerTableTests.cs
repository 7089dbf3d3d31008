using TQ.DataAsset.RawData;
using ZP.Game.Common;

namespace Game.Tests;

public sealed class TowerTableTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly App app;

    public TowerTableTests() => app = scratch.Start();

    public void Dispose()
    {
        app.Dispose();
        scratch.Dispose();
    }

    [Theory]
    [InlineData("SPLASH_ATTACK", GameEffectType.SPLASH_ATTACK, GameEffectType.SPLASH_ATTACK_CRIT)]
    [InlineData("STUN", GameEffectType.STUN, GameEffectType.STUN)]
    public void SomeHitsLookOtherwiseWhenTheyAreCritical(string text, GameEffectType usual, GameEffectType critical)
    {
        var tower = Read(Tower(1, "ATTACK", record => record.effectType = text));
        Assert.Equal((usual, critical), (tower.effectType, tower.effectType_crit));
    }

    [Fact]
    public void ABulletInTheMenuNeedsItsPlace()
    {
        var tower = Read(Tower(1, "ATTACK", record => (record.uiBulletRotation, record.uiBulletLocalPosXY) = (45, "x")));
        Assert.Equal((null, 0, Vector2.Zero), (tower.uiBulletResource, tower.uiBulletRotation, tower.uiBulletLocalPosXY));
        tower = Read(Tower(1, "ATTACK", record => (record.uiBulletResource, record.uiBulletRotation, record.uiBulletLocalPosXY) = ("dart", 45, "3| -4")));
        Assert.Equal(("dart", 45, new Vector2(3, -4)), (tower.uiBulletResource, tower.uiBulletRotation, tower.uiBulletLocalPosXY));
        Assert.ThrowsAny<Exception>(() => Read(Tower(1, "ATTACK", record => (record.uiBulletResource, record.uiBulletLocalPosXY) = ("dart", "3"))));
    }

    [Fact]
    public void TheMenuShowsWhatTheSideMayBuild()
    {
        var towers = TowerDataManager.Instance.Fill(
            Tower(1, "ATTACK", menu: 1, count: 8), Tower(2, "ATTACK", menu: -1, count: 8), Tower(3, "BUFFER", menu: 4), Tower(4, "SPECIAL_ATTACK", menu: 1, card: 9),
            Tower(5, "SPECIAL_ATTACK", menu: 1, card: 10, count: 3), Tower(6, "SKILL", menu: 1, count: -1));
        var menu = towers.GetBuildableDictionary(new Side { Cards = [9] });
        Assert.Equal([1, 4], menu[TOWER_MENU_GROUP.ATTACK].Select(tower => tower.id));
        Assert.Single(menu);
        Assert.Equal([1, 2], towers.categoryDictionary[TOWER_CATEGORY.ATTACK].Select(tower => tower.id));

        towers.Fill(Tower(7, "ATTACK"));
        Assert.Equal([7], towers.categoryDictionary[TOWER_CATEGORY.ATTACK].Select(tower => tower.id));
    }

    [Fact]
    public void BotsBuildTheFirstOfALineAndDrawAmongSkillTowers()
    {
        var towers = TowerDataManager.Instance.Fill(
            Tower(1200, "ATTACK"), Tower(1201, "ATTACK"), Tower(1501, "SKILL", count: 1), Tower(1502, "BUFFER"), Tower(1503, "BUFFER", count: 1), Tower(1504, "SKILL", count: 1, card: 4));
        using RandomGenerator random = new(3), same = new(3);
        Assert.Equal(1200, Build(TOWER_CATEGORY.ATTACK)!.id);
        Assert.Null(Build(TOWER_CATEGORY.SAFE_BOX));
        Assert.Throws<KeyNotFoundException>(() => Build(TOWER_CATEGORY.PRODUCE));
        Assert.Null(Build(TOWER_CATEGORY.AI_BUILDABLE_SKILL_TOWER, SpecialTowerType.Flask, SpecialTowerType.ATM));
        for (int i = 0; i < 9; i++)
        {
            Assert.Equal(same.GetRandom(0, 2) == 0 ? 1501 : 1503, Build(TOWER_CATEGORY.BUFFER)!.id);
            Assert.Equal(1503, Build(TOWER_CATEGORY.AI_BUILDABLE_SKILL_TOWER, SpecialTowerType.Protector)!.id);
            same.GetRandom(0, 1);
        }
        Assert.Equal(6, towers.GetTowerDataByUserSkill(random, 9).Distinct().Count());

        TowerData? Build(TOWER_CATEGORY category, params SpecialTowerType[] kinds) => towers.GetBuildableTowerTemplate(category, random, kinds);
    }

    [Fact]
    public void LinesLeadBothWays()
    {
        var towers = TowerDataManager.Instance.Fill(Tower(1, "BED", record => record.nextTowerId = 2), Tower(2, "BED", record => record.nextTowerId = 3), Tower(3, "BED"));
        Assert.Equal((2, null), (towers.GetPrevTowerData(3)?.id, towers.GetPrevTowerData(1)?.id));
        Assert.Equal(2, towers.GetNextTowerData(1).id);
        Assert.ThrowsAny<Exception>(() => towers.GetNextTowerData(3));
    }

    /// Cards add a tenth to the chance and 2 to the value; buffs double every stat.
    [Theory]
    [InlineData("ATK|ATKRANGE|CRIRATE|CRIDMG|GOLD|MOV", 0, 0, "300K 9 50 200 4 0", "150K 4.5 25 50 2.9 0")]
    [InlineData("PROB_VALUE", 0.5f, 3, "60 5", "0")]
    [InlineData("PROB_VALUE", -0.1f, 0.5f, "250", "0")]
    [InlineData("PROB_VALUE_2", 0.05f, 1000, "15 3000 450", "0")]
    public void ExplanationsSayWhatTheTowerIsWorthToItsSide(string kinds, float chance, float value, string inBattle, string outside)
    {
        scratch.Speak(app, (TQLanguageType.EN, "EXP,{P:0} {P:1} {P:2} {P:3} {P:4} {P:5}"));
        var tower = Read(Tower(1, "ATTACK", record =>
        {
            record.locExplain = "EXP";
            record.locExplainParam = kinds;
            record.effectProb = chance;
            record.effectValue = value;
            record.atk = 150000;
            record.atkRange = 4.5f;
            record.criRate = 0.25f;
            record.criDmg = 0.5f;
            record.resGold = 2.9f;
        }));
        Assert.Equal(inBattle, tower.GetExplain(new Side(), -1).Trim());
        Assert.Equal(outside, tower.GetExplain(null, -1).Trim());
    }

    [Fact]
    public void ACardMayExplainItsTower()
    {
        scratch.Speak(app, (TQLanguageType.EN, "OWN,Shoots.\nCARD,Stuns {SKILL_CARD_LEVEL:moduleEffectTick|1}{/H:} s."));
        SkillCardLevelDataManager.Instance.Fill(Card(4));
        var owner = new Side { Cards = [9] };
        foreach (var (detail, explain, below) in new[] { ("N", "Shoots.", null), ("Y", "Shoots.", "Stuns 4 s."), ("O", "Stuns 4 s.", null) })
        {
            var tower = Read(Tower(1, "ATTACK", record => (record.displayCardDetail, record.locExplain) = (detail, "OWN"), card: 9));
            Assert.Equal((explain, below), (tower.GetExplain(owner, -1), tower.GetLinkedCardExplain(owner)));
            Assert.Equal(("Shoots.", null), (tower.GetExplain(new Side(), -1), tower.GetLinkedCardExplain(new Side())));
        }
    }

    [Fact]
    public void SupplyBoxesComeByTheClock()
    {
        SupplyBoxJsonData Box(int seconds) => new() { id = 1, passedTimeSec = seconds };
        var boxes = SupplyBoxDataManager.Instance.Fill(Box(60), Box(120), Box(-1), Box(300));
        Assert.Equal([60, 60, 120, 300, null], new[] { 0, 60, 60.5f, 200, 301 }.Select(time => boxes.GetSupplyBoxData(1, time)?.passedTimeSec));
        Assert.Null(boxes.GetSupplyBoxData(-1, 0));
        Assert.Null(boxes.GetSupplyBoxData(2, 0));
    }

    [Fact]
    public void AddonsBeginUnbought()
    {
        TowerAddonJsonData Bell(int count) => new() { towerType = "DOOR", addOnType = "EM_BELL", fixCount = count };
        var addons = TowerAddonDataManager.Instance.Fill(Bell(0), Bell(1), new TowerAddonJsonData { towerType = "BED", addOnType = "REVIVE", fixCount = 1 });
        Assert.Equal(new() { [ADDON_TYPE.EM_BELL] = 0 }, addons.GetInitializedAddonDatas(TOWER_CATEGORY.DOOR));
        Assert.Empty(addons.GetInitializedAddonDatas(TOWER_CATEGORY.ATTACK));
        Assert.NotNull(addons.GetFirstData(TOWER_CATEGORY.DOOR, ADDON_TYPE.EM_BELL));
        Assert.Null(addons.GetFirstData(TOWER_CATEGORY.DOOR, ADDON_TYPE.REVIVE));
        Assert.Null(addons.GetFirstData(TOWER_CATEGORY.BED, ADDON_TYPE.REVIVE));
    }

    [Fact]
    public void BoxesFindTheirItemAndItemsNameTheirNumbers()
    {
        scratch.Speak(app, (TQLanguageType.EN, "ATK,Attack {H:0|3}+{BUFF:0|buffAtk|100}%{/H:}{D}for all"));
        BuffJsonData Buff(int id, float attack) => new() { id = id, buffAtk = attack, buffAcc = 1, gameEffectType = "NONE", buffType = "PERCENT", buffTarget = "ALL", duplicate = " true " };
        var buffs = BuffDataManager.Instance.Fill(Buff(7, 0.125f), Buff(8, 0.2f));
        BuffBoxItemJsonData Item(int id, string buffs) => new() { id = id, buffIds = buffs, locName = "ATK", instantEffectType = "NONE", continousEffectType = "NONE" };
        var items = BuffBoxItemDataManager.Instance.Fill(Item(1, ""), Item(2, "8"), Item(3, "7|8"));
        var box = BuffBoxDataManager.Instance.Fill(new BuffBoxJsonData { id = 1, boxType = "RANDOM", buffBoxItemIds = "1|2|3" }).FindObject(1);

        Assert.Equal([-1, 2, 3, 3, -1], new int[][] { [], [8], [7, 7], [8, 7], [9] }.Select(ids => box.GetBoxItemData(ids)));
        Assert.Equal("", items.FindObject(1).GetBuffExplain());
        Assert.Equal("Attack +12.5%{D}for all", items.FindObject(3).GetBuffExplain());
        Assert.Equal(["Attack <color=#FFD800>+12.5%</color>", "for all"], items.FindObject(3).GetCompareExplain(items.FindObject(2)));
        Assert.Equal(["Attack +12.5%", "for all"], items.FindObject(3).GetCompareExplain(items.FindObject(3)));
        Assert.Equal((0, false), (buffs.FindObject(7).GetStatValue("buffAcc"), buffs.FindObject(7).isDebuff));
        Assert.ThrowsAny<Exception>(() => new BuffData().Initialization(new() { gameEffectType = "NONE", buffType = "PERCENT", buffTarget = "ALL" }));
    }

    static TowerData Read(TowerJsonData record)
    {
        var tower = new TowerData();
        tower.Initialization(record);
        return tower;
    }

    static TowerJsonData Tower(int id, string category, Action<TowerJsonData>? change = null, int menu = -1, int count = 0, int card = -1)
    {
        var record = new TowerJsonData
        {
            id = id, towerType = category, menuGroup = menu, maxbuildcount = count, linkedSkillCardId = card, nextTowerId = -1, displayCardDetail = "N", bulletMoveType = "NONE",
            locExplainParam = "N/A", hitSFX = "NONE", brokenSFX = "NONE", selectSFX = "NONE", effectType = "NONE"
        };
        change?.Invoke(record);
        return record;
    }

    static SkillCardLevelJsonData Card(int seconds) => new()
    {
        id = 9, level = 1, moduleEffectTick = seconds, locExplain = "CARD", freeUpgradeCateogry = "NONE", moduleEffectType = "NONE", buffIds = "N/A", specialBuffIds = "N/A",
        activeSkillId = "N/A", locStaticExplain = "N/A", locIngameExplain = "N/A", locIngameExpParams = "N/A"
    };

    sealed class Side : ITowerSide, ISideCards
    {
        public int[] Cards = [];

        ISideCards ITowerSide.Cards => this;

        public float AdjustBuff(TowerData tower, BuffType type, float basicStat, int objectId) => basicStat * 2;

        public long AdjustBuff_Long(TowerData tower, BuffType type, long basicStat, int objectId) => basicStat * 2;

        public bool HasSkill(int cardId) => Cards.Contains(cardId);

        public SkillCardLevelData? GetSkillCardData(int cardId) => SkillCardLevelDataManager.Instance.FindObject(cardId, 1);

        public (float probability, float value) GetHardCodingBuffSkill(int towerId) => (0.1f, 2);
    }
}
