using System.Reflection;
using Game.Tests.Player;
using Game.Tests.Server;
using TQ.ServerApis.Responses.Game;
using ZP.Game.Common;

namespace Game.Tests;

public sealed class HelperTests : IDisposable
{
    sealed class Counter : Component
    {
        public readonly List<string> Wishes = [];
        public void OnWish(TQCostType type, int value) => Wishes.Add($"{type} {value}");
    }

    readonly HubStage stage = new();
    readonly SceneObject target;

    public HelperTests()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        target = new("target", canvas);
        target.MakeBox().Place(300, 600, 60, 60);
    }

    public void Dispose() => stage.Dispose();

    static PopupConfirm Question => (PopupConfirm)Assert.Single(PopupManager.Instance.popupItems);

    [Fact]
    public void TheShopIsOfferedWhereItSellsWhatIsMissing()
    {
        ShopRedirectDataManager.Instance.Fill(new TQ.DataAsset.RawData.ShopRedirectJsonData { costType = (int)TQCostType.Chip, costTypeValue = -1, shopId = 3 });
        Assert.Equal((false, false), (TQUIUtils.HasRedirectLink(TQCostType.Chip, -1), TQUIUtils.RedirectShop(TQCostType.Chip, -1, true)));
        var counter = new SceneObject("counter").Add<Counter>();
        counter.Object.Add<UIShopRedirector>().onWishBuyCost.Bind(new(counter, typeof(Counter).GetMethod(nameof(Counter.OnWish), BindingFlags.Instance | BindingFlags.Public)!));
        Assert.False(TQUIUtils.RedirectShop(TQCostType.Cash, -1, true));
        Assert.True(TQUIUtils.RedirectShop(TQCostType.Chip, -1, showNotEnoughMessage: true));
        Assert.Equal("API_ERR_NOT_ENOUGH_CHIP\nCOM115", Question.txtContent.Value);
        PopupManager.Instance.CloseLastPopupForce();
        Assert.Empty(counter.Wishes);
        TQUIUtils.RedirectShop(TQCostType.Chip, -1, true);
        Question.OnConfirm();
        TQUIUtils.RedirectShop(TQCostType.Chip, -1, showNotEnoughMessage: false);
        Assert.Equal(["Chip -1", "Chip -1"], counter.Wishes);
    }

    /// Its second level has one boost less than the first.
    [Fact]
    public void ACardTellsItsBoostsUntilItIsClosed()
    {
        CardRows.Fill();
        BuffBoxItemDataManager.Instance.Fill().RegisterObject(new() { id = 1 });
        BuffBoxItemDataManager.Instance.RegisterObject(new() { id = 2 });
        var boxes = BuffBoxDataManager.Instance.Fill();
        boxes.RegisterObject(new() { id = 1, locTitle = "BOOSTS", buffBoxItemIds = [1, 2] });
        boxes.RegisterObject(new() { id = 2, locTitle = "BOOSTS", buffBoxItemIds = [1] });
        var levels = SkillCardLevelDataManager.Instance;
        (levels.FindObject(101, 1).buffBoxId, levels.FindObject(101, 2).buffBoxId) = (1, 2);

        Show(205);
        var tip = (TQTooltipSkillCard)TQTooltipManager.Instance.styles[1].clip;
        Assert.Equal((true, false), (tip.Object.Active, tip.contentBuffBox.Object.Active));
        Show(101);
        Assert.Equal((true, "BOOSTS"), (tip.contentBuffBox.Object.Active, tip.contentBuffBox.title.Value));
        stage.Screen.Wait(3);
        Assert.True(tip.Object.Active);
        Assert.True(TQTooltipManager.Instance.OnBackKey());
        Assert.False(tip.Object.Active);
        Assert.Equal("BOOSTS", TQUIUtils.CreateBuffBoxSpecContentCompareData(levels.FindObject(101, 2), levels.FindObject(101, 1))!.title);

        void Show(int card)
        {
            TQUIUtils.ShowItemTooltip(target, new() { itemType = ITEM_TYPE.SKILL_CARD, itemTypeValue = card });
            stage.Screen.Wait(0.05);
        }
    }

    [Fact]
    public void ABetterBadgeIsOfferedAndWorn()
    {
        using var server = new LoopbackServer();
        var (player, done) = (TQRootV2.Instance.player, 0);
        TQUIUtils.RecommendEmblem(player, () => done++);
        Assert.Equal((1, 0), (done, PopupManager.Instance.popupItems.Count));

        EmblemDataManager.Instance.Fill(new TQ.DataAsset.RawData.EmblemJsonData { id = 4, recommendPoint = 10 });
        player.Emblems.Set(player, []);
        player.Emblems.Update([new() { id = 77, emblemId = 4 }]);
        player.Gears.Set(player, []);
        server.Answer = asked => server.Send(asked.Path, new ResponsePlayerGearEmblemEquip
        {
            header = { result = ResponseGameHeader.Result.Success }, body = { gearInfo = new() { gearType = GEAR_TYPE.EMBLEM, gearSlot = 0, gearId = 77 } }
        });
        TQRootV2.Instance.serverApiManager.game.Connect(server.Address, 10);
        TQUIUtils.RecommendEmblem(player, () => done++);
        Question.OnConfirm();
        stage.App.Until(() => done == 2);
        Assert.Equal((2, 77L), (done, player.Emblems.Current?.id ?? 0));
    }

    [Theory]
    [InlineData(0, false, "NAME", "")]
    [InlineData(1, false, "NAME", "CHARACTER_LEVEL")]
    [InlineData(2, true, "NAME", "CHARACTER_LEVEL_MAX")]
    [InlineData(3, true, "Pip", "CHARACTER_LEVEL")] // a level that no table has
    public void APatientsPictureTellsWhoItIs(int level, bool dimmed, string name, string levelText)
    {
        CharacterSkillDataManager.Instance.Fill(new() { characterId = 1, level = 1, nextCostId = 5 }, new() { characterId = 1, level = 2 });
        var thumb = stage.Screen.Show("seat-card").Find<UICharacterThumb>()!;
        thumb.Draw(new() { id = 1, thumbName = "thumb", locName = "NAME" }, 5, level, dimmed, name == "NAME" ? null : name);
        Assert.Equal((name, level > 0, dimmed, false), (thumb.txtCharName.Value, thumb.levelContainer.Active, thumb.cover.Enabled, thumb.thumb.Enabled));
        if (level > 0) Assert.Equal(levelText, thumb.txtLv.Value);
        Assert.Equal(thumb.backgroundSprites[5 % thumb.backgroundSprites.Length], thumb.background.Sprite);
        thumb.Spot();
        Assert.Equal((false, true), (thumb.footer.Active, thumb.spot.Enabled));
        stage.Screen.Wait(0.2);
        Assert.Equal((true, false), (thumb.footer.Active, thumb.spot.Enabled));
        thumb.Clear(0);
        Assert.Equal((false, true), (thumb.footer.Active, thumb.thumb.Enabled));
    }
}
