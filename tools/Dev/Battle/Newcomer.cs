using Engine;
using Engine.Desktop;
using Morvale.Debugging;
using Morvale.TQ;
using ZP.Game.Common;

namespace Dev;

/// First nights of new players at a reader's pace, with the whole interface: they look around before they go to bed, read each lesson for
/// 9 to 15 seconds, or 20 to 25 who reads slowly, and do only what the hand shows.
static class Newcomer
{
    public const string Name = "newcomer", Slow = "reader";

    const float Detour = 10;

    /// Seconds after which a night hangs.
    const double Patience = 1200;

    /// The exit code is 0 when all of them slept till morning.
    public static int Run(string name, int seed, int runs)
    {
        var ends = new (string Word, float Seconds)[runs];
        Parallel.For(0, runs, new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, i => ends[i] = Play(name, seed + i));
        for (int i = 0; i < runs; i++) Console.WriteLine($"seed {seed + i}: {ends[i].Word} after {ends[i].Seconds:0} s");
        int won = ends.Count(static end => end.Word == "won");
        Console.WriteLine($"{won} of {runs} slept till morning");
        return won == runs ? 0 : 1;
    }

    static void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error) Console.Error.WriteLine(text);
    }

    static (string, float) Play(string name, int seed)
    {
        using var app = new App(new Host { Graphics = new NoCard(), Content = Folders.Content }) { Logged = Hear };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        QuickStart.Offer(app);
        QuickStart.Play(app, TQLanguageType.EN, "Night-1");
        using var turn = app.Use();
        var place = new SceneObject(Name);
        place.KeepAcrossScenes();
        place.Add<Pupil>(one => (one.Reading, one.Detour, one.Seed) = (name == Slow ? (20, 25) : (9, 15), Detour, seed));
        Battle? battle = null;
        float at = 0;
        for (double end = app.Clock.Real + Patience; app.Clock.Real < end;)
        {
            if (battle == null && app.Only<CampaignLoadManager>() is { } loader) loader.CampaignSeed = seed;
            app.Frame(1.0 / app.Clock.Rate);
            battle ??= BaseBattleHandler.Instance is { isInit: true } handler ? handler.Battle : null;
            if (battle is not { IsGone: false }) continue;
            at = Math.Max(at, battle.GetFloatPassedTime());
            if (battle.battleProcess is BattleProcess.VictoryDirecting or BattleProcess.Victory) return ("won", at);
            if (battle.battleProcess is BattleProcess.DefeatDirecting or BattleProcess.Defeat) return ("lost", at);
        }
        return ("hangs", at);
    }
}
