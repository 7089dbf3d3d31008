namespace Engine.Tests;

public class CloneTests
{
    sealed record Shared(string Name);

    [Saved]
    sealed class Slot { public int count; public SceneObject? place; }

    sealed class Sample : Component
    {
        public int number;
        public string text = "";
        public SceneObject? inside, outside;
        public Sample? other;
        public List<SceneObject> places = [];
        public Slot slot = new();
        public Event onClick = new();
        [Saved] int secret;
        [NotSaved] public int state;
        public Dictionary<int, int> table = [];

        public int Secret { get => secret; set => secret = value; }
        public string Heard { get; private set; } = "";
        public void Hear() => Heard += Object.Name;
        public void HearMore(string what) => Heard += what;
    }

    [Fact]
    public void ACloneCarriesWhatIsSavedAndPointsIntoItself()
    {
        using var app = new App();
        var outside = new SceneObject("outside");
        var original = new SceneObject("original") { Position = new(1, 2, 3) };
        var child = new SceneObject("child", original) { Active = false };
        var below = child.Add<Sample>();
        var sample = original.Add<Sample>(s =>
        {
            s.number = 7;
            s.text = "seven";
            s.Secret = 8;
            s.state = 9;
            (s.inside, s.outside, s.other) = (child, outside, below);
            s.places = [child, outside];
            s.slot = new() { count = 3, place = child };
            s.table[1] = 1;
        });
        sample.onClick.Bind(new(below, typeof(Sample).GetMethod(nameof(Sample.Hear))!));
        sample.onClick.Bind(new(sample, typeof(Sample).GetMethod(nameof(Sample.HearMore))!, "!"));
        sample.onClick += () => sample.text = "heard";

        var clone = original.Clone().Get<Sample>();
        var twin = clone.Object.Children[0];
        Assert.Equal((7, "seven", 8, 0), (clone.number, clone.text, clone.Secret, clone.state));
        Assert.Equal(new Vector3(1, 2, 3), clone.Object.Position);
        Assert.Same(twin, clone.inside);
        Assert.Same(outside, clone.outside);
        Assert.Same(twin.Get<Sample>(), clone.other);
        Assert.Equal([twin, outside], clone.places);
        Assert.NotSame(sample.slot, clone.slot);
        Assert.Equal((3, twin), (clone.slot.count, clone.slot.place));
        Assert.Empty(clone.table);
        Assert.False(twin.Active);

        clone.onClick.Raise();
        Assert.Equal(2, clone.onClick.BoundCount);
        Assert.Equal(("child", "!", "seven"), (clone.other!.Heard, clone.Heard, clone.text));
        Assert.Equal(("", "seven"), (below.Heard, sample.text));
    }

    [Fact]
    public void ATemplateNeverRunsAndItsClonesDo()
    {
        using var app = new App();
        var source = new SceneObject("source");
        source.Add<Probe>();
        var template = source.CloneAsTemplate();
        source.DestroyNow();
        Probe.TakeLog();
        app.Frame(1 / 60.0);
        Assert.Equal("", Probe.TakeLog());
        Assert.Empty(app.All<Probe>(inactiveToo: true));
        template.Clone();
        Assert.Equal("source.created source.shown", Probe.TakeLog());
    }
}
