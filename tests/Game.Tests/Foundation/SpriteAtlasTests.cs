using Morvale.SpriteRenderer;
using static Morvale.SpriteRenderer.MVSpriteAtlasManager;

namespace Game.Tests;

public class SpriteAtlasTests
{
    [Fact]
    public void EveryNameIsSearchedOnce()
    {
        using var stage = new SpriteStage(("door", 20));
        var manager = stage.Start();
        for (int i = 0; i < 2; i++) Assert.Equal(("door", null), (GetSharedSprite("door")?.Name, GetSharedSprite("ghost")?.Name));
        Assert.Equal(["door", "ghost"], stage.Asked);
        stage.Start();
        Assert.Equal([stage.Atlas], sharedSpriteAtlasList!.atlases);

        stage.Draw("ghost");
        Assert.Null(GetSharedSprite("ghost"));
        sharedSpriteAtlasList.UnloadAssets();
        Assert.NotNull(GetSharedSprite("ghost"));
        Assert.NotNull(manager.GetSprite("ghost"));
    }

    [Theory]
    [InlineData(Domain.Shared, "a_door_b", "default", "shared")]
    [InlineData(Domain.Local, "default", "a_door_b", "local")]
    [InlineData(Domain.Local, "other", "a_door_b", "shared")]
    public void AMissingSpriteFallsBackInOneSourceBeforeTheNextIsAsked(Domain first, string localHas, string sharedHas, string from)
    {
        using var shared = new SpriteStage((sharedHas, 20));
        shared.Start();
        var local = new SpriteAtlas(name => name == localHas ? SpriteStage.Make(name, 40) : null);
        var one = new SceneObject("thumb");
        one.Add<Picture>();
        var thumb = one.Add<MVSpriteAtlasImageRenderer>(renderer =>
        {
            renderer.spriteNamePrefix = "a_";
            renderer.spriteNameSuffix = "_b";
            renderer.defaultSpriteName = "default";
            renderer.findPriorityDomain = first;
            renderer.spriteAtlasManager = new SceneObject("local").Add<MVSpriteAtlasManager>(manager => manager.atlasList.atlases = [local]);
        });
        thumb.SpriteName = "door";
        thumb.SetNativeSize();
        Assert.Equal(from == "local" ? 40 : 20, thumb.rectTransform.SizeDelta.X);
    }

    [Fact]
    public void PicturesAppearWithTheSharedAtlasesAndMissingOnesAreAskedForAgain()
    {
        using var stage = new SpriteStage(("door", 20));
        var one = new SceneObject("thumb");
        one.Add<Picture>();
        var thumb = one.Add<MVSpriteAtlasImageRenderer>(renderer => renderer.spriteName = "door");
        stage.App.Frame(0.1);
        Assert.Null(thumb.image!.Sprite);
        stage.Start();
        stage.App.Frame(0.1);
        Assert.Equal("door", thumb.image.Sprite?.Name);

        thumb.image.Sprite = null;
        thumb.SpriteName = "door";
        Assert.NotNull(thumb.image.Sprite);
        thumb.SpriteName = "";
        Assert.Null(thumb.image.Sprite);
    }
}
