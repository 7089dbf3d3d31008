using System.Diagnostics;
using Engine;
using Engine.Desktop;
using Morvale.Debugging;

namespace Dev;

/// Nights with their whole interface, played by hand.
static class NightBench
{
    const int Rounds = 7;
    const int Towers = 150, Monsters = 60, Bullets = 300;

    public static readonly (string, Action)[] Measures =
    [
        ("the first night, not compiled ahead as in the game|a night with its interface: its longest frame", Whole),
        ($"{Towers} towers, {Monsters} monsters, {Bullets} shots, HUD and menu: a frame|the same while the battle stands still", Full),
        ("after 10 nights, without the card's memory|after 20 nights, without the card's memory", Many),
    ];

    readonly record struct Taken(double Milliseconds, long Bytes, double At);

    /// Every round is the same, frame by frame: so a frame's median is free of what else the machine does.
    static void Whole()
    {
        Prefabs.Know(typeof(Rehearsal).Assembly);
        Rehearsal.Begin(Folders.Content).Join(); // as the game does behind its title
        var rounds = new List<Taken>[Rounds];
        for (int i = -1; i < Rounds; i++)
        {
            var frames = Night();
            if (i < 0) Worst("the first night, not compiled ahead as in the game", frames);
            else rounds[i] = frames;
        }
        int count = rounds.Min(round => round.Count);
        // Counted from the end: loading takes some frames more or less.
        Worst("a night with its interface: its longest frame", [.. Enumerable.Range(1, count).Reverse().Select(i => rounds.Select(round => round[^i]).OrderBy(frame => frame.Milliseconds).ElementAt(Rounds / 2))]);
    }

    static void Worst(string what, List<Taken> frames)
    {
        var worst = frames.MaxBy(frame => frame.Milliseconds);
        Bench.Row(what, $"{worst.Milliseconds:0.0} ms, after {worst.At:0.0} s; median {frames.Select(frame => frame.Milliseconds).Order().ElementAt(frames.Count / 2):0.00} ms", "under 16 ms");
    }

    /// From the moment on at which the cover over its loading begins to go.
    static List<Taken> Night()
    {
        using var evening = new Evening("Night-10", new NoCard());
        var frames = new List<Taken>();
        evening.Until(() =>
        {
            if (evening.Person.Battle != null && evening.App.Only<TQCampaignScene>() != null) frames.Add(new(evening.App.Cost.Milliseconds, evening.App.Cost.Bytes, evening.App.Clock.Real));
            if (evening.Person.Battle == null) Thread.Sleep(16); // as long as in a window: other threads load meanwhile
            return evening.App.Only<PopupNightOver>() != null;
        });
        return frames;
    }

    /// Half a minute into the night the ward is full, and the player looks for something to build.
    static void Full()
    {
        using var evening = new Evening("Night-10", new NoCard());
        var app = evening.App;
        evening.Until(() => evening.Person.Battle is { battleProcess: BattleProcess.MainProcess } battle && battle.GetPassedTime() > 30);
        var battle = evening.Person.Battle!;
        evening.Person.Object.Destroy();
        var crowd = new Crowd(battle, Towers, Monsters, Bullets);
        BattleUIManager.Instance!.MainProcessUI.OpenUI(MainProcessUIType.Build);
        evening.Until(crowd.Keep);
        Watch(() => crowd.Keep(), $"{Towers} towers, {Monsters} monsters, {Bullets} shots, HUD and menu: a frame");
        // Shots and hits are events that the battle's record keeps.
        battle.PauseGame();
        Watch(static () => { }, "the same while the battle stands still");

        void Watch(Action before, string what)
        {
            const int warm = 300, measured = 900;
            var (calls, bytes, frames) = (0, new long[measured], new double[measured]);
            for (int i = -warm; i < measured; i++)
            {
                before();
                evening.Frame();
                if (i < 0) continue;
                (frames[i], bytes[i]) = app.Cost;
                calls = Math.Max(calls, app.Painter.Calls);
            }
            Array.Sort(frames);
            Array.Sort(bytes);
            Bench.Row(what, $"{frames[measured / 2]:0.00} ms, {calls} calls, {bytes[measured / 2]} bytes", "under 3 ms, under 12 calls");
        }
    }

    /// Won, lost and left in turn.
    static void Many()
    {
        using var evening = new Evening("Night-1", new NoCard());
        var after = new (Living Living, long Own, long All)[20];
        for (int i = 0; i < after.Length; i++)
        {
            evening.Person.Mood = (Mood)(i % 3);
            evening.Until(() => evening.App.Only<PopupNightOver>() != null);
            long own = GC.GetTotalMemory(true);
            using var process = Process.GetCurrentProcess();
            after[i] = (evening.App.Living, own, process.WorkingSet64);
            evening.GoOn();
        }
        foreach (int nights in (ReadOnlySpan<int>)[10, 20])
        {
            var (living, own, all) = after[nights - 1];
            Bench.Row($"after {nights} nights, without the card's memory", $"{all >> 20} MB, {own / 1e6:0.0} of them collected, {living.Objects} objects", "under 350 MB, no more later");
        }
    }
}
