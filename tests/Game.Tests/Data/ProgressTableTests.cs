using Morvale.Utils;
using TQ.DataAsset.RawData;

namespace Game.Tests;

public sealed class ProgressTableTests : IDisposable
{
    readonly App app = new() { Logged = (_, _) => { } };

    public void Dispose() => app.Dispose();

    [Fact]
    public void TheLabCountsItsLevelsAnewWithEveryTable()
    {
        var lab = PlayerPassiveStatDataManager.Instance;
        Fill(3);
        Assert.Equal((3, 1), (lab.GetMaxLevel(1), lab.GetMaxLevel(2)));
        Fill(5);
        Assert.Equal((5, 5), (lab.GetMaxLevel(1), lab.FindObject(1, 2).maxLevel));
        Assert.Equal(("", "LAB"), (lab.FindObject(1, 1).locValueUnit, lab.FindObject(1, 1).locValueName));

        void Fill(int levels) => MVCoroutineUtil.WaitCoroutine(lab.Initialization(
            [.. Enumerable.Range(1, levels).Select(level => new PlayerPassiveStatJsonData { statId = 1, level = level, locValueName = "LAB", locValueUnit = "N/A" })]));
    }

    [Fact]
    public void StepsAreCountedNotNumbered()
    {
        var steps = MissionStepDataManager.Instance;
        MVCoroutineUtil.WaitCoroutine(steps.Initialization([.. new[] { 1, 2, 5 }.Select(step => new MissionStepJsonData { missionId = "SLEEP", step = step })]));
        Assert.Equal((3, 0), (steps.GetMaxStep("SLEEP"), steps.GetMaxStep("SNORE")));
    }

    [Fact]
    public void BadgesTellWhatTheyDoWithTheNumbersOfTheirBuffs()
    {
        MVCoroutineUtil.WaitCoroutine(BuffDataManager.Instance.Initialization(
            [new() { id = 12, buffAtk = .03f, gameEffectType = "NONE", buffType = "PERCENT", buffTarget = "ATTACK", duplicate = "True" }]));
        var badge = Emblem("10|x|12", "Attack{D}+{BUFF:1|buffAtk|100}%{/H:}");
        Assert.Equal([10, 12], badge.buffIds);
        Assert.Equal(["Attack", "+3%"], badge.GetBuffDescriptions());
        Assert.Equal("Attack\n+3%", badge.GetBuffDescription());

        var plain = Emblem("N/A", "");
        Assert.Equal("", plain.GetBuffDescription());
        plain.locBuffExp = "late";
        Assert.Equal(("", 0), (plain.GetBuffDescription(), plain.GetBuffDescriptions().Length));

        static EmblemData Emblem(string buffs, string text)
        {
            var emblem = new EmblemData();
            emblem.Initialization(new() { buffIds = buffs, locBuffExp = text });
            return emblem;
        }
    }

    [Fact]
    public void CellsLeftEmptyHaveAMeaning()
    {
        var emoji = new MultiEmojiData();
        emoji.Initialization(new());
        Assert.Equal(("ingame_emoji_frame", EMOJI_ANIMATION.SHAKE), (emoji.bgResource, emoji.animType));

        var lesson = new TutorialData();
        lesson.Initialization(new() { actionType = "VICTORY", isFinal = 2, locTitleParams = "N/A" });
        Assert.Equal((TutorialData.ActionType.VICTORY, false, 0), (lesson.actionType, lesson.isFinal, lesson.locTitleParams.Length));
        Assert.Throws<ArgumentException>(() => lesson.Initialization(new() { actionType = "victory" }));
    }

    [Fact]
    public void HeroesOfTheWallet()
    {
        Assert.Equal(["Common", "Normal", "Legendar", "Mythic", "Common"], new[] { 0, 1, 6, 7, 8 }.Select(rank => Hero(rank).GetRankLabel()));
        Assert.Equal(("Skin", "Red Key"), (Hero(1).GetTribeLabel(), Hero(1).GetCategoryLabel()));
        Assert.Equal("colin.png", Hero(1).imageUrl);
        TQRootV2.Instance.constManager.Setup([new() { Key = "WALLET_NFT_CARD_IMAGE_PATH", Value = "https://cards/" }]);
        Assert.Equal("https://cards/colin.png", Hero(1).imageUrl);

        static WalletNftData Hero(int rank)
        {
            var hero = new WalletNftData();
            hero.Initialization(new() { rank = rank, tribe = 2, category = 4, resourceUri = "colin.png" });
            return hero;
        }
    }
}
