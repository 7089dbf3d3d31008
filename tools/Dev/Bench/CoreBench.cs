using Engine;

namespace Dev;

/// The engine's core: objects, hooks, steps.
static class CoreBench
{
    public static readonly (string, Action)[] Measures =
    [
        ("cloning a tree of 12 objects, and destroying the clone", Clone),
        ("a frame of 1,000 busy components", BusyComponents),
        ("a frame of 200 steps", Steps),
        ("10,000 pooled clones taken and returned", Pool),
    ];

    sealed class Part : Component
    {
        public int number;
        public float speed;
        public string title = "";
        public SceneObject? target;
        public Event onClick = new();
    }

    sealed class Busy : Component
    {
        int frames;
        protected override void Frame() => frames++;
    }

    static void Clone()
    {
        using var app = new App();
        var root = new SceneObject("root");
        for (int i = 1; i < 12; i++) new SceneObject($"child {i}", i % 3 == 0 ? root : root.Children.LastOrDefault() ?? root);
        foreach (var one in root.Children.Prepend(root)) one.Add<Part>(part => part.target = root);
        Bench.Row("cloning a tree of 12 objects, and destroying the clone", Bench.Measure(() => root.Clone().DestroyNow()), "under 20 µs");
    }

    static void BusyComponents()
    {
        using var app = new App();
        for (int i = 0; i < 1000; i++) new SceneObject("busy").Add<Busy>();
        Bench.Row("a frame of 1,000 busy components", Bench.Measure(() => app.Frame(1 / 60.0)), "no allocation");
    }

    static void Pool()
    {
        using var app = new App();
        var sample = new SceneObject("sample");
        new SceneObject("child", sample).Add<Part>();
        var pool = new Morvale.ObjectPooling.MVGameObjectPool(sample, 10_000);
        var taken = new SceneObject[10_000];
        Bench.Row("10,000 pooled clones taken and returned", Bench.Measure(() =>
        {
            for (int i = 0; i < taken.Length; i++) taken[i] = pool.Pop();
            foreach (var one in taken) pool.Push(one);
        }, runs: 1), "no allocation");
    }

    static void Steps()
    {
        using var app = new App();
        var owner = new SceneObject("owner").Add<Busy>();
        for (int i = 0; i < 200; i++) owner.Run(Walk());
        Bench.Row("a frame of 200 steps", Bench.Measure(() => app.Frame(1 / 60.0)), "no allocation");

        static IEnumerator<Wait> Walk()
        {
            while (true) yield return Wait.Frame;
        }
    }
}
