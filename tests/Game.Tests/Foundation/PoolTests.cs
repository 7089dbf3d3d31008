using Morvale.ObjectPooling;

namespace Game.Tests;

public sealed class PoolRow : Component, IMVGameObjectPoolable
{
    public static readonly PerApp<List<string>> Log = new(() => []);
    public void OnCreated() => Log.Value.Add("created");
    public void OnPop() => Log.Value.Add("pop");
    public void OnPush() => Log.Value.Add("push");
    public void OnDispose() => Log.Value.Add("dispose");
}

public class PoolTests
{
    [Fact]
    public void ClonesAreMadeAheadHiddenAndHandedOutInTurn()
    {
        using var app = new App();
        var sample = new SceneObject("Sample");
        var pool = new MVGameObjectPool(sample, 3);
        Assert.False(sample.Active);
        var container = app.Find("Sample Pool")!;
        Assert.Equal(["Sample #1", "Sample #2", "Sample #3"], container.Children.Select(child => child.Name));
        var items = Enumerable.Range(0, 4).Select(_ => pool.Pop()).ToList();
        Assert.Equal(("Sample #4", true), (items[3].Name, items[3].ActiveInTree));
        pool.Push(items[2]);
        pool.Push(items[0]);
        Assert.Same(items[2], pool.Pop());
        Assert.False(items[0].Active);
        pool.Dispose();
        Assert.False(items[0].Exists);
        Assert.False(container.Exists);
        Assert.True(sample.Exists);
    }

    [Fact]
    public void PooledComponentsAreTold()
    {
        using var app = new App();
        var pool = new MVGameObjectPool<PoolRow>(new SceneObject("Row").Add<PoolRow>(), 1);
        Assert.Equal(["created", "push"], Take());
        var first = pool.Pop();
        pool.Pop();
        Assert.Equal(["pop", "created", "pop"], Take());
        pool.Push(first);
        pool.Dispose();
        Assert.Equal(["push", "pop", "dispose"], Take());

        static List<string> Take()
        {
            var log = PoolRow.Log.Value;
            PoolRow.Log.Value = [];
            return log;
        }
    }

    [Fact]
    public void AKeyKeepsItsFirstTemplate()
    {
        using var app = new App();
        var pool = new MVGameObjectGenericPool<int>(null, 0).RegisterPrefab(1, new SceneObject("a")).RegisterPrefab(1, new SceneObject("b"));
        var item = pool.Pop(1);
        Assert.Equal("a #1", item.Name);
        pool.Push(1, item);
        Assert.Same(item, pool.Pop(1));
        Assert.Contains("Key(2)", Assert.Throws<KeyNotFoundException>(() => pool.Pop(2)).Message);
        pool.UnRegisterPrefab(2);
        pool.UnRegisterPrefab(1);
        Assert.False(pool.IsRegisteredPrefab(1));
    }

    [Fact]
    public void ARetrieverReturnsAllAtOnce()
    {
        using var app = new App();
        var pool = new MVGameObjectPool(new SceneObject("a"), 0);
        var retriever = new MVGameObjectPoolRetriver<MVGameObjectPool>(pool);
        var items = new[] { retriever.Pop(), retriever.Pop(), retriever.Pop() };
        Assert.Equal(items, retriever.activeItems);
        retriever.Retrive();
        Assert.Empty(retriever.activeItems);
        Assert.Equal(3, pool.GetPoolCount());
    }
}
