using System.Diagnostics;
using Engine;
using Engine.Desktop;

namespace Dev;

/// `./dev explore`: presses everything in the lobby, as a new player, or with --rich as one who owns everything. With --led it follows
/// the hand that leads new players instead. --pictures FOLDER keeps what each place looked like.
static class ExploreCommand
{
    const int Width = 720, Height = 1280, Endless = 5000, Lessons = 60;

    /// Frames until letters and pictures are there.
    const int Developing = 4;

    public static int Run(string[] arguments)
    {
        string Option(string name, string otherwise) =>
            Array.IndexOf(arguments, name) is >= 0 and var at && at + 1 < arguments.Length ? arguments[at + 1] : otherwise;

        var watch = Stopwatch.StartNew();
        string folder = Option("--pictures", "");
        using var card = folder == "" ? null : OffScreen.Open(Width, Height);
        card?.Graphics.Blind = true;
        Explorer? explorer = null;
        using var stage = new LobbyStage((level, text) => { if (level != LogLevel.Info) explorer?.Hear(text); }, card?.Graphics);
        if (arguments.Contains("--rich")) stage.GrowRich();
        if (arguments.Contains("--led"))
        {
            var apprentice = new Apprentice(stage);
            for (int i = 0, told = 0; i < Lessons; i++, told = apprentice.Heard.Count)
            {
                apprentice.FollowUntil(static () => false, steps: 1);
                if (apprentice.Heard.Count == told) continue;
                Console.WriteLine(apprentice.Heard[^1]);
                Picture($"{apprentice.Heard.Count:00}");
            }
            return 0;
        }
        explorer = new(stage, arguments.Contains("--tell") ? Console.WriteLine : null) { Arrived = Picture };
        explorer.Run(int.Parse(Option("--presses", $"{Endless}")));
        foreach (string fault in explorer.Faults) Console.Error.WriteLine(fault);
        if (arguments.Contains("--tell")) Console.WriteLine("Never reached again:\n" + string.Join('\n', explorer.Left));
        Console.WriteLine($"{explorer.Presses} presses, {explorer.Popups.Count} popups, {explorer.Faults.Count} faults in {watch.Elapsed.TotalSeconds:0.0} s.");
        return explorer.Faults.Count == 0 ? 0 : 1;

        void Picture(string name)
        {
            if (card == null) return;
            Directory.CreateDirectory(folder);
            card.Graphics.Blind = false;
            for (int i = 0; i < Developing; i++) stage.App.Frame(LobbyStage.Frame);
            using (var to = File.Create(Path.Combine(folder, string.Concat(name.Select(static letter => char.IsLetterOrDigit(letter) ? letter : '_')) + ".png")))
                Png.Write(to, Width, Height, card.Graphics.Read());
            card.Graphics.Blind = true;
        }
    }
}
