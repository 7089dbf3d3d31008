namespace Game.Tests;

/// Effects come when they should, and go with what they belong to.
public class EffectTests
{
    const GameEffectType Hit = GameEffectType.ENEMY_ATTACK, Text = GameEffectType.ATTACK_MISS;

    static BattleEffectManager Effects(out SceneObject layer)
    {
        var hit = new SceneObject("hit");
        hit.Add<EffectSelfDestruct>();
        var text = new SceneObject("text");
        text.Add<TextEffect>(effect => (effect.effectType, effect.animationObject) = (Text, new("moves", text)));
        var at = layer = new("layer");
        var effects = new SceneObject("effects").Add<BattleEffectManager>(effects =>
        {
            effects.effectLayer3D = at;
            effects.effectDictionary[Hit] = hit;
            effects.effectDictionary[Text] = text;
        });
        effects.Initialization();
        return effects;
    }

    static int Shown(SceneObject layer) => layer.All<EffectSelfDestruct>().Count;

    /// A tower bounces while a buff shows on it: the next one that gets the effect sees it as it was drawn.
    [Fact]
    public void AnEffectForgetsTheShapeOfWhatItWasAttachedTo()
    {
        using var bench = new BattleBench();
        bench.Start();
        var effects = Effects(out _);
        var tower = new SceneObject("tower") { Scale = new(1.5f, 0.5f, 1) };
        var first = effects.ShowEffect(Hit, default, 5)!;
        first.Object.MoveUnder(tower, keepWorldPlace: true);
        tower.Scale = Vector3.One;
        first.HideEffect();
        for (int i = 0; i < 10; i++) Assert.Equal(Vector3.One, effects.ShowEffect(Hit, default, 5)!.Object.WorldScale);
    }

    [Fact]
    public void AnEffectEndsWithItsTimeOrItsObject()
    {
        using var bench = new BattleBench();
        bench.Start();
        var effects = Effects(out var layer);
        Assert.Null(effects.ShowEffect(GameEffectType.HEAL, default));
        int door = bench.Battle.totalObjectList.Values.First().GetObjectID();

        var first = effects.ShowEffect(Hit, new(3, 4, 4), 5)!;
        Assert.Equal(new(3, 4, 4), first.Object.WorldPosition);
        first.SetLinkObject(bench.Battle, door);
        bench.Battle.PauseGame();
        bench.Run(6);
        Assert.Equal(1, Shown(layer));
        bench.Battle.ResumeGame();
        bench.Run(0.1);
        Assert.Equal(1, Shown(layer));
        bench.Battle.totalObjectList.Remove(door);
        bench.Run(2 * BattleBench.Frame);
        Assert.Equal(0, Shown(layer));

        // Once the others of the pool were used, the same one comes again: with its old time, and belonging to nobody.
        for (int i = 0; i < 4; i++) effects.ShowEffect(Hit, default, 1);
        Assert.Same(first, effects.ShowEffect(Hit, default));
        bench.Run(4.9);
        Assert.Equal(1, Shown(layer));
        bench.Run(0.2);
        Assert.Equal(0, Shown(layer));
        effects.HideEffect(Hit, first.Object);
        Assert.Equal(6, Enumerable.Range(0, 6).Select(_ => effects.ShowEffect(Hit, default)).Distinct().Count());
    }

    [Fact]
    public void OneThatWasEndlessForItsOwnerEndsForTheNext()
    {
        using var bench = new BattleBench();
        bench.Start();
        var effects = Effects(out var layer);
        var first = effects.ShowEffect(Hit, default, -1)!;
        bench.Run(3);
        Assert.Equal(1, Shown(layer));
        first.HideEffect();
        for (int i = 0; i < 4; i++) effects.ShowEffect(Hit, default, 0.1f);
        Assert.Same(first, effects.ShowEffect(Hit, default));
        bench.Run(1.1);
        Assert.Equal(0, Shown(layer));
    }

    [Fact]
    public void ACriticalHitTellsItsNumberAndTheTextIsUsedAgain()
    {
        using var bench = new BattleBench();
        var effects = Effects(out _);
        var blow = new SceneObject("blow");
        blow.Add<TextEffect>(effect => effect.animationObject = new("moves", blow));
        effects.blowNumber = blow;
        effects.Initialization();
        int made = bench.App.All<TextEffect>(inactiveToo: true).Count;
        for (int i = 0; i < 20; i++)
        {
            effects.ShowBlow(new(2, 3, 0), 49);
            Assert.Equal(new(2, 3, 0), Assert.Single(bench.App.All<TextEffect>()).Object.WorldPosition);
            bench.Run(1);
            Assert.Empty(bench.App.All<TextEffect>());
        }
        Assert.Equal(made, bench.App.All<TextEffect>(inactiveToo: true).Count);
    }

    [Fact]
    public void ATextComesLaterAndShrinksAway()
    {
        using var bench = new BattleBench();
        var effects = Effects(out _);
        effects.ShowTextEffect(Text, default, "MISS", 0.5f);
        bench.Run(0.45);
        Assert.Empty(bench.App.All<TextEffect>());
        bench.Run(0.3);
        var text = Assert.Single(bench.App.All<TextEffect>());
        Assert.True(text.animationObject.Position.Y > 0);
        bench.Run(0.4);
        Assert.Empty(bench.App.All<TextEffect>());
        Assert.Equal(0.2f, text.animationObject.Scale.X, 0.001f);
    }
}
