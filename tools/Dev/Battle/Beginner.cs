using Engine;
using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;

namespace Dev;

/// A player who knows the lessons of the first night and nothing else: he looks around in each ward, and reads each window and menu when it first opens.
sealed class Beginner : Person
{
    readonly HashSet<object> known = [];
    Random chance = new(1);

    /// Seconds in which he reads something: from, to.
    public (float Least, float Most) Reading { get; set; }

    /// Seconds for which he looks around before he goes to bed.
    public float Detour { get; set; }

    protected override bool IsThorough => false;

    protected override Plan Choose() => new Novice();

    protected override Steps Arrive()
    {
        chance = new(Seed);
        yield return Pupil.Read(Reading, chance);
        yield return Wait.For(Pupil.Stroll(App, chance, Detour));
        App.Keys.HostStick(default);
    }

    protected override Steps? Read(object what) => known.Add(what) ? Read() : null;

    Steps Read()
    {
        yield return Pupil.Read(Reading, chance);
    }
}
