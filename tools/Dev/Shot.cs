using System.Globalization;
using Engine;
using Engine.Desktop;
using Morvale.Debugging;

namespace Dev;

/// Takes the picture of a scene or a prefab, as the window would show it.
static class Shot
{
    /// `./dev shot NAME FILE [--size 720x1280] [--state NAME] [--after SECONDS] [--language KO] [--player good] [--count 1] [--every .1] [--press "+10K,toggle"] [--tools] [--account]`
    public static int Run(string[] arguments)
    {
        string Option(string name, string otherwise) =>
            Array.IndexOf(arguments, name) is >= 0 and var at && at + 1 < arguments.Length ? arguments[at + 1] : otherwise;

        string[] size = Option("--size", "720x1280").Split('x');
        if (arguments.Length < 2 || size.Length != 2 || !int.TryParse(size[0], out int width) || !int.TryParse(size[1], out int height) ||
            width is < 1 or > 8192 || height is < 1 or > 8192 ||
            !double.TryParse(Option("--after", "0.5"), CultureInfo.InvariantCulture, out double after) ||
            !int.TryParse(Option("--count", "1"), out int count) || !double.TryParse(Option("--every", ".1"), CultureInfo.InvariantCulture, out double every) ||
            !Enum.TryParse(Option("--language", "EN"), ignoreCase: true, out TQLanguageType language))
        {
            Console.Error.WriteLine("./dev shot NAME FILE.png [--size 720x1280] [--state NAME] [--after SECONDS] [--language KO] [--player good] [--count 1] [--every .1] [--press A,B] [--tools] [--account]");
            return 2;
        }
        return Run(arguments[0], arguments[1], (width, height), Option("--state", ""), after, language, Option("--player", ""), count, every,
            Option("--press", ""), arguments.Contains("--tools"), arguments.Contains("--account"));
    }

    /// After so many seconds of game time, which pass as fast as they can. A battle may have a scripted player. A state is a file that builds on the screen's:
    /// "home-shop" is the state "shop" of "home". More pictures than one are numbered, and so many seconds apart.
    /// What is to be pressed before the first one is named by its text or its id, one after the other.
    /// With an account the picture is that of a new player in the lobby, over real servers; the name may be that of a popup's class.
    /// The result is the exit code; faults go to the error output.
    public static int Run(string name, string file, (int Width, int Height) size, string state = "", double after = 0.5,
        TQLanguageType language = TQLanguageType.EN, string player = "", int count = 1, double every = 0.1,
        string press = "", bool tools = false, bool account = false)
    {
        int faults = 0;
        using var card = OffScreen.Open(size.Width, size.Height);
        using var house = tools || account ? new House() : null;
        string data = house?.Folder ?? Path.Combine(Path.GetTempPath(), "morvale-shot");
        using var app = new App(new() { Graphics = card.Graphics, Content = Folders.Content, Data = data, Network = house?.Network ?? Internet.Instance });
        app.Logged = (level, text) =>
        {
            if (level == LogLevel.Info) return;
            if (level == LogLevel.Error) faults++;
            Console.Error.WriteLine(text);
        };
        Prefabs.Know(typeof(GalleryWard).Assembly);
        card.Graphics.Blind = true;
        if (tools) TestStage.Prepare(app);
        if (account) SignIn.Run(app, language);
        else QuickStart.Open(app, language);
        app.Frame(0);
        if (player == "hand") (player, _) = ("", Person.Come<Person>()); // one who uses the menus
        if (player == "pupil")
        {
            var pupil = new SceneObject(player);
            pupil.KeepAcrossScenes();
            pupil.Add<Pupil>();
            player = "";
        }
        if (state != "") name += "-" + state;
        if (account) after += app.Clock.Real;
        try { if (!account || !SignIn.Open(app, name)) Show(app, name, state != ""); }
        catch (Exception error) when (error is FileNotFoundException or PrefabException)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
        for (int shot = 0; shot < count; shot++)
        {
            while (app.Clock.Real + 1.0 / app.Clock.Rate < after + shot * every)
            {
                app.Frame(1.0 / app.Clock.Rate);
                if (player != "" && app.Only<Player>() == null && BaseBattleHandler.Instance is { isInit: true } handler)
                    new SceneObject("player").Add<Player>().Begin(handler.Battle, Plan.Of(player), 1);
            }
            if (shot == 0) foreach (string one in press.Split(',', StringSplitOptions.RemoveEmptyEntries)) Press(app, one);
            card.Graphics.Blind = false;
            app.Frame(1.0 / app.Clock.Rate);
            card.Graphics.Blind = true;
            using var to = File.Create(count == 1 ? file : Path.ChangeExtension(file, $"{shot}.png"));
            Png.Write(to, size.Width, size.Height, card.Graphics.Read());
        }
        return faults == 0 ? 0 : 1;
    }

    static void Press(App app, string one)
    {
        const int answer = 10; // frames
        string[] to = one.Split(':');
        if (to[0] == "wheel") { app.Pointer.Move(new(360, 600)); for (int i = 0; i < int.Parse(to[1]); i++) { app.Pointer.Turn(-1); app.Frame(1.0 / app.Clock.Rate); } }
        else if (to[0] == "at") { app.Pointer.Press(new(int.Parse(to[1]), 1280 - int.Parse(to[2]))); app.Frame(1.0 / app.Clock.Rate); app.Pointer.Release(); }
        else
        if ((app.Find(one) ?? app.All<Text>().Find(text => text.Value == one)?.Object) is { } found) app.Pointer.Click(found);
        else Console.Error.WriteLine($"There is no '{one}' to press.");
        for (int i = 0; i < answer; i++) app.Frame(1.0 / app.Clock.Rate);
    }

    /// A scene that runs fills itself; samples are for screens that stand still.
    static void Show(App app, string name, bool state)
    {
        bool isScene = app.SceneMakers.ContainsKey(name) || app.Prefabs.Find("scenes/" + name) != null;
        app.Prefabs.Previews = !isScene || state;
        if (isScene) app.LoadScene(name);
        else
        {
            var prefab = app.Prefabs.Load(name);
            var canvas = new SceneObject("canvas");
            canvas.Add<Canvas>();
            prefab.Clone(canvas);
        }
    }
}
