using System.Globalization;
using Engine;
using Engine.Desktop;
using Morvale.Debugging;
using Morvale.TQ;
using ZP.Game.Common;

namespace Dev;

/// First nights of new players at a reader's pace, with the whole interface: they look around before they go to bed, read whatever opens for
/// 9 to 15 seconds, or 20 to 25 who reads slowly, and do only what the hand shows. From the second night on they buy what the first one taught.
static class Newcomer
{
    public const string Name = "newcomer", Slow = "reader";

    const string Won = "won";

    /// The nights in which somebody is new.
    const int Nights = 4;

    const float Detour = 10;

    /// Seconds after which a night hangs.
    const double Patience = 1200;

    /// Seconds count from dark on. IsFirst: the first monster went for him.
    sealed record End(string Word, float Seconds, float? InBed, bool IsFirst);

    /// One night, or each in which somebody is new. The exit code is 0 when all of them slept till morning.
    public static int Run(string name, int? night, int seed, int runs, int every)
    {
        int[] nights = night is { } one ? [one] : [.. Enumerable.Range(1, Nights)];
        var ends = new End[nights.Length * runs];
        Parallel.For(0, ends.Length, i => ends[i] = Play(name, nights[i / runs], seed + i % runs, ends.Length == 1 ? every : 0));
        for (int i = 0; i < ends.Length; i++)
        {
            var end = ends[i];
            string bed = end.InBed is { } at ? string.Create(CultureInfo.InvariantCulture, $"in bed at {at:0} s") : "never in bed";
            Console.WriteLine($"night {nights[i / runs]}, seed {seed + i % runs}: {end.Word} after {end.Seconds:0} s, {bed}{(end.IsFirst ? ", first visited" : "")}");
        }
        foreach (var (at, all) in nights.Zip(ends.Chunk(runs)))
            Console.WriteLine($"night {at}: {all.Count(static end => end.Word == Won)} of {runs} slept till morning, {all.Count(static end => end.IsFirst)} were visited first");
        return Array.TrueForAll(ends, static end => end.Word == Won) ? 0 : 1;
    }

    static void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error) Console.Error.WriteLine(text);
    }

    static End Play(string name, int night, int seed, int every)
    {
        using var app = new App(new Host { Graphics = new NoCard(), Content = Folders.Content }) { Logged = Hear };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        QuickStart.Offer(app);
        QuickStart.Play(app, TQLanguageType.EN, $"Night-{night}");
        using var turn = app.Use();
        var place = new SceneObject(Name);
        place.KeepAcrossScenes();
        var reading = name == Slow ? (20, 25) : (9, 15);
        if (night == 1) place.Add<Pupil>(one => (one.Reading, one.Detour, one.Seed) = (reading, Detour, seed));
        else place.Add<Beginner>(one => (one.Reading, one.Detour, one.Seed) = (reading, Detour, seed));
        var timeLine = every > 0 ? new TimeLine(every) : null;
        Battle? battle = null;
        float at = 0;
        float? inBed = null;
        bool? isFirst = null;
        for (double end = app.Clock.Real + Patience; app.Clock.Real < end;)
        {
            if (battle == null && app.Only<CampaignLoadManager>() is { } loader) loader.CampaignSeed = seed;
            app.Frame(1.0 / app.Clock.Rate);
            battle ??= BaseBattleHandler.Instance is { isInit: true } handler ? handler.Battle : null;
            if (battle is not { IsGone: false }) continue;
            timeLine?.Watch(battle);
            at = Math.Max(at, battle.GetFloatPassedTime());
            if (battle.MainPlayer?.linkedBedObject != null) inBed ??= battle.GetFloatPassedTime();
            isFirst ??= battle.Enemy?.GetFirstUnit()?.enemyUnitAI?.targetObject is { } target ? target.ownedPlayerID == battle.MainPlayerID : null;
            if (battle.battleProcess is BattleProcess.VictoryDirecting or BattleProcess.Victory) return new(Won, at, inBed, isFirst == true);
            if (battle.battleProcess is BattleProcess.DefeatDirecting or BattleProcess.Defeat) return new("lost", at, inBed, isFirst == true);
        }
        return new("hangs", at, inBed, isFirst == true);
    }
}
