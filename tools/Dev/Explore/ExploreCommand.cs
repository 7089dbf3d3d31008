/*
 * Starts a lobby and sends one of two players through it. With --led an Apprentice follows the
 * hand and what he is shown is printed; otherwise an Explorer presses what he finds, and his
 * faults decide the exit code. Both report through callbacks, which also take pictures if a folder
 * was given.
 */
using System.CommandLine;
using System.Diagnostics;
using Engine;
using Engine.Desktop;

namespace Dev;

/// `./dev explore`: presses everything in the lobby.
static class ExploreCommand
{
    const int Endless = 5000, Lessons = 100;

    public static Command Make()
    {
        var rich = new Option<bool>("--rich") { Description = "as one who owns everything, not as a new player" };
        var led = new Option<bool>("--led") { Description = "follows the hand that leads new players instead" };
        var tell = new Option<bool>("--tell") { Description = "names each press" };
        var presses = new Option<int>("--presses") { Description = "at most", DefaultValueFactory = static _ => Endless };
        var size = new Option<(int Width, int Height)>("--size") { Description = "of the window, or 720x1280", CustomParser = Shot.ReadSize };
        var pictures = new Option<string>("--pictures") { Description = "a folder for what each place looked like", DefaultValueFactory = static _ => "" };
        var language = new Option<TQLanguageType>("--language") { Description = "EN or KO", DefaultValueFactory = static _ => TQLanguageType.EN };
        var command = new Command("explore", "presses everything in the lobby, over real servers, and then tries the keys: each press must do something") { rich, led, tell, presses, size, pictures, language };
        // Without --size the value is (0, 0), whose width fails the pattern, so 720x1280 is taken.
        command.SetBuiltAction(line => Run(line.GetValue(rich), line.GetValue(led), line.GetValue(tell), line.GetValue(presses), line.GetValue(size) is { Width: > 0 } given ? given : (720, 1280), line.GetValue(pictures)!, line.GetValue(language)));
        return command;
    }

    static int Run(bool isRich, bool isLed, bool tells, int most, (int Width, int Height) size, string folder, TQLanguageType language)
    {
        var watch = Stopwatch.StartNew();
        using var card = folder == "" ? null : OffScreen.Open(size.Width, size.Height);
        card?.Graphics.Blind = true;
        // Declared before the stage, whose log callback captures it. While it is null, as during
        // the start and a led run, warnings and errors are dropped.
        Explorer? explorer = null;
        using var stage = new LobbyStage((level, text) => { if (level != LogLevel.Info) explorer?.Hear(text); }, card?.Graphics ?? (IGraphics)new NoCard(size.Width, size.Height), language);
        if (isRich) stage.GrowRich();
        var photographer = card == null ? null : Photographer.Come(card, folder);
        if (isLed)
        {
            int seen = 0;
            new Apprentice(stage)
            {
                Looks = said =>
                {
                    Console.WriteLine(said);
                    // The number keeps the pictures in order and tells repeated words apart: "01
                    // ...", then "02 ...".
                    photographer?.Take($"{++seen:00} {said}");
                }
            }.FollowUntil(static () => false, Lessons);
            // The condition is never true, so he stops when the hand leads nowhere or after
            // Lessons steps. Neither is a fault, hence 0.
            return 0;
        }
        explorer = new(stage, tells ? Console.WriteLine : null) { Arrived = Picture };
        explorer.Run(most);
        foreach (string fault in explorer.Faults) Console.Error.WriteLine(fault);
        if (tells) Console.WriteLine("Never reached again:\n" + string.Join('\n', explorer.Left));
        Console.WriteLine($"{explorer.Presses} presses, {explorer.Popups.Count} popups, {explorer.Faults.Count} faults in {watch.Elapsed.TotalSeconds:0.0} s.");
        return explorer.Faults.Count == 0 ? 0 : 1;

        void Picture(string name)
        {
            // Arrived comes before the next press. Frames run here until the photographer is done,
            // or that press could change the place before its picture is taken. The led run needs
            // no such loop, as the Apprentice himself lets frames pass after Looks.
            photographer?.Take(name);
            while (photographer is { IsBusy: true }) stage.App.Frame(LobbyStage.Frame);
        }
    }
}
