using System.CommandLine;
using System.CommandLine.Parsing;
using Engine;
using Engine.Desktop;
using Morvale.Debugging;

namespace Dev;

/// Takes the picture of a scene or a prefab, as the window would show it.
static class Shot
{
    public static Command Make()
    {
        var name = new Argument<string?>("NAME") { Description = "a scene or a prefab; without it, all scenes are listed", Arity = ArgumentArity.ZeroOrOne };
        var file = new Argument<string?>("FILE.png") { Description = "where the picture goes", Arity = ArgumentArity.ZeroOrOne };
        var size = new Option<(int Width, int Height)>("--size") { Description = "in pixels, or 720x1280", CustomParser = ReadSize };
        var state = new Option<string>("--state") { Description = "\"shop\" of \"home\" is the file home-shop", DefaultValueFactory = static _ => "" };
        var after = new Option<double>("--after") { Description = "seconds of game time before it", DefaultValueFactory = static _ => 0.5 };
        var language = new Option<TQLanguageType>("--language") { Description = "EN or KO", DefaultValueFactory = static _ => TQLanguageType.EN };
        var player = new Option<string>("--player") { Description = "who plays a battle meanwhile", DefaultValueFactory = static _ => "" }.AcceptOnlyFromAmong([.. BattleCommand.Players, "hand", "pupil"]);
        var count = new Option<int>("--count") { Description = "several pictures, numbered", DefaultValueFactory = static _ => 1 };
        var every = new Option<double>("--every") { Description = "seconds between them", DefaultValueFactory = static _ => 0.1 };
        var press = new Option<string>("--press") { Description = "what is pressed before, with commas between: a text, an id, at:X:Y in units from the upper left, or wheel:N for notches down", DefaultValueFactory = static _ => "" };
        var tools = new Option<bool>("--tools") { Description = "with servers and the debug tools" };
        var account = new Option<bool>("--account") { Description = "in the lobby of a new player, over real servers; NAME may be a popup's class" };
        var command = new Command("shot", "takes the picture of a scene, a prefab or a popup") { name, file, size, state, after, language, player, count, every, press, tools, account };
        command.Validators.Add(line =>
        {
            if (line.GetValue(name) != null && line.GetValue(file) == null) line.AddError("Where does the picture go? ./dev shot NAME FILE.png");
        });
        command.SetBuiltAction(line => line.GetValue(name) is not { } chosen ? List()
            : Run(chosen, line.GetValue(file)!, line.GetValue(size) is { Width: > 0 } given ? given : (720, 1280), line.GetValue(state)!,
            line.GetValue(after), line.GetValue(language), line.GetValue(player)!, line.GetValue(count), line.GetValue(every), line.GetValue(press)!, line.GetValue(tools), line.GetValue(account)));
        return command;
    }

    public static (int, int) ReadSize(ArgumentResult given)
    {
        if (given.Tokens[0].Value.Split('x') is [var x, var y] && int.TryParse(x, out int width) && int.TryParse(y, out int height) && width is > 0 and <= 8192 && height is > 0 and <= 8192)
            return (width, height);
        given.AddError("A size is WIDTHxHEIGHT, up to 8192 each.");
        return default;
    }

    /// What the game makes, and what is written. Any prefab can be shown beside them.
    static int List()
    {
        using var app = new App(new() { Content = Folders.Content });
        QuickStart.Offer(app);
        var written = Directory.EnumerateFiles(Path.Combine(CheckCommand.Source, "scenes"), "*.xml").Select(static file => Path.GetFileNameWithoutExtension(file));
        foreach (string scene in app.SceneMakers.Keys.Concat(written).Distinct().Order(StringComparer.OrdinalIgnoreCase)) Console.WriteLine(scene);
        return 0;
    }

    /// After so many seconds of game time, which pass as fast as they can. A battle may have a scripted player. A state is a file that builds on the screen's:
    /// "home-shop" is the state "shop" of "home". More pictures than one are numbered, and so many seconds apart.
    /// What is to be pressed before the first one is named one after the other.
    /// With an account the picture is that of a new player in the lobby, over real servers; the name may be that of a popup's class.
    /// The result is the exit code; faults go to the error output.
    public static int Run(string name, string file, (int Width, int Height) size, string state = "", double after = 0.5,
        TQLanguageType language = TQLanguageType.EN, string player = "", int count = 1, double every = 0.1,
        string press = "", bool tools = false, bool account = false)
    {
        int faults = 0;
        using var card = OffScreen.Open(size.Width, size.Height);
        using var house = tools || account ? new OwnHouse() : null;
        string data = house?.Folder ?? Path.Combine(Path.GetTempPath(), "morvale-shot");
        using var app = new App(new() { Graphics = card.Graphics, Content = Folders.Content, Data = data, Network = house?.Network ?? Internet.Instance });
        app.Logged = (level, text) =>
        {
            if (level == LogLevel.Info || account && text.EndsWith(SignIn.Arrival)) return;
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
        const int answer = 30; // frames: a popup that has just opened hears nothing yet
        string[] to = one.Split(':');
        if (to[0] == "wheel")
        {
            app.Pointer.Move(new(360, 600));
            for (int i = 0; i < int.Parse(to[1]); i++)
            {
                app.Pointer.Turn(-1);
                app.Frame(1.0 / app.Clock.Rate);
            }
        }
        else if (to[0] == "at")
        {
            app.Pointer.Press(new(int.Parse(to[1]), 1280 - int.Parse(to[2])));
            app.Frame(1.0 / app.Clock.Rate);
            app.Pointer.Release();
        }
        else if ((app.Find(one) ?? app.All<Text>().Find(text => text.Value == one)?.Object) is { } found) app.Pointer.Click(found);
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
            prefab.Clone(canvas).Find<UIScenarioCutScene>(inactiveToo: true)?.Show(null);
        }
    }
}
