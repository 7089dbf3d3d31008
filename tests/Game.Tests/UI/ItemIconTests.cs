using Style = UIItemIcon.Style;

namespace Game.Tests.UI;

public sealed class ItemIconTests : IDisposable
{
    readonly RewardStage stage = new();

    static TQUIResourceManager Pools => TQUIResourceManager.Instance;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(Style.Default, RewardStage.Gems, 9999, "9999")]
    [InlineData(Style.Default, RewardStage.Gems, 12345, "12.3K")]
    [InlineData(Style.Large, RewardStage.Gems, 12345, "x 12.3K")]
    [InlineData(Style.Card, RewardStage.Gems, 12345, "12345")]
    [InlineData(Style.Large, RewardStage.Days, 3, "x DAYS")]
    public void AmountsAreShortenedAndHaveTheirUnit(Style style, int item, long amount, string shown)
    {
        var icon = Draw(style, item, amount);
        Assert.Equal(shown, icon is UIItemIconCard card ? card.txtAmount.text : ((UIItemIconPicture)icon).txtAmount.text);
    }

    [Theory]
    [InlineData(UIItemIconDisplayOption.DisplayLabelType.ALL, 1, true)]
    [InlineData(UIItemIconDisplayOption.DisplayLabelType.HIDE_ONE, 1, false)]
    [InlineData(UIItemIconDisplayOption.DisplayLabelType.HIDE_ONE, 2, true)]
    [InlineData(UIItemIconDisplayOption.DisplayLabelType.HIDE, 2, false)]
    public void AmountsAreShownAsAskedFor(UIItemIconDisplayOption.DisplayLabelType type, long amount, bool shown) =>
        Assert.Equal(shown, ((UIItemIconDefault)Draw(Style.Default, RewardStage.Gems, amount, option: new() { displayLabelType = type })).txtAmount.Object.Active);

    [Fact]
    public void TheAmountHangsInTheLowerRightCorner()
    {
        var icon = (UIItemIconDefault)Draw(Style.Default, RewardStage.Gems, 5);
        stage.Screen.Wait(0.1);
        var (label, size) = (icon.txtAmount.Object, icon.rectTransform.Size);
        var corner = Vector2.Transform(label.Box!.Corner + label.Box.Size with { Y = 0 }, label.Local);
        Assert.Equal(size.X / 2 - 10, corner.X, 0.1);
        Assert.Equal(10 - size.Y / 2, corner.Y, 0.1);
    }

    [Fact]
    public void WithoutABackgroundThePictureItselfIsDimmed()
    {
        var icon = (UIItemIconDefault)Draw(Style.Default, RewardStage.Gems, 1, option: new() { isShowBackground = false, isDimd = true });
        Assert.Equal((false, false, new Colour(0.5f, 0.5f, 0.5f)), (icon.bg.Enabled, icon.dimd.Enabled, icon.thumb.image!.Colour));
        icon.HideDimd();
        Assert.Equal(Colour.White, icon.thumb.image.Colour);
        icon.ShowBackground();
        icon.ShowDimd();
        Assert.Equal((true, Colour.White), (icon.dimd.Enabled, icon.thumb.image.Colour));
    }

    [Fact]
    public void OnlyTheTagThatHoldsIsShown()
    {
        string[] tags = ["", "", "tagBouns", "tagExtra", "tagFirst", "tagCard", "tagEnsure", "tagLogin"];
        for (int tag = 0; tag < tags.Length; tag++)
        {
            var view = ((UIItemIconDefault)Draw(Style.Default, RewardStage.Gems, 1, (ItemTag)tag)).itemTagView;
            Assert.Equal(tags[tag], string.Join(" ", view.Object.Children.Where(one => one.Active).Select(one => one.Name)));
        }
    }

    /// Whatever a screen did to it, the next one finds it as new.
    [Fact]
    public void AnIconComesBackAsItWas()
    {
        var icon = Draw(Style.Large, RewardStage.Gems, 5, ItemTag.Bonus);
        var size = icon.rectTransform.Size;
        icon.rectTransform.Anchor(Vector2.Zero, Vector2.One, new(30, 30));
        icon.Object.Scale = new(3);
        icon.Object.Position = new(5, 6, 0);
        icon.Object.Angle = 40;
        icon.ignoreTreatment = true;
        Pools.PushItemIcon(icon);
        Assert.Equal((null, -1L, false), (icon.itemData, icon.amount, icon.ignoreTreatment));

        List<UIItemIcon> all = [.. Enumerable.Range(0, 9).Select(_ => Pools.PopItemIcon(Style.Large))];
        Assert.Contains(icon, all);
        icon.Object.MoveUnder(stage.Canvas);
        Assert.Equal((size, Vector3.One, Vector3.Zero, 0f), (icon.rectTransform.Size, icon.Object.Scale, icon.Object.Position, icon.Object.Angle));
        for (int i = 0; i < 9; i++) Assert.NotSame(icon, Pools.PopItemIcon(Style.Default));
    }

    [Theory]
    [InlineData(RewardStage.Common, 0.7f, 0)]
    [InlineData(RewardStage.Legend, 1f, 3)]
    public void ACardFlashesByItsTierWhenItIsTurnedOver(int item, float flash, int effect)
    {
        var card = (UIItemIconCard)Draw(Style.Card, item, 1);
        Assert.Equal(flash, card.openEffectVolumeWeight, 0.001f);
        Assert.Same(card.particleEffects[effect], card.currentParticleEffect);
        card.StateReady();
        Assert.Equal((true, false), (card.back.Active, card.front.Active));
        UIItemIconCard? turned = null;
        card.StateOpening(done => turned = done, tweenSpeed: 5);
        stage.Screen.Wait(0.03);
        Assert.Null(turned);
        stage.Screen.Wait(0.05);
        Assert.Equal((card, false, true, false), (turned, card.back.Active, card.front.Active, card.openVolumeEffect.Enabled));
        Assert.True(card.currentParticleEffect!.Playing);
        Pools.PushItemIcon(card);
        Assert.Null(card.currentParticleEffect);
    }

    [Fact]
    public void AProductsPictureIsLentAndTakenBack()
    {
        TQUIResourceShopThumbResult? none = null, thumb = null, again = null;
        Pools.PopShopThumb("N/A", result => none = result);
        Assert.Equal(new("N/A", null), none);
        Pools.PopShopThumb("shop_gems_1", result => thumb = result);
        stage.Screen.Wait(0.1);
        Assert.Equal((Vector2.Zero, Vector2.One), (thumb!.thumbClip!.Box!.AnchorMin, thumb.thumbClip.Box.AnchorMax));
        // Also from a screen that is just closing: it would stay on the shelf, below the next picture.
        var shelf = new SceneObject("shelf", stage.Canvas);
        thumb.thumbClip.MoveUnder(shelf);
        shelf.Destroy();
        Pools.PushShopThumb(thumb);
        Pools.PopShopThumb("shop_gems_1", result => again = result);
        Assert.Same(thumb.thumbClip, again!.thumbClip);
        Assert.True(again.thumbClip.Exists);
    }

    UIItemIcon Draw(Style style, int item, long amount, ItemTag tag = ItemTag.Normal, UIItemIconDisplayOption? option = null)
    {
        var icon = Pools.PopItemIcon(style);
        icon.Object.MoveUnder(stage.Canvas);
        icon.Draw(0, ItemDataManager.Instance.FindObject(item), amount, tag, option);
        return icon;
    }
}
