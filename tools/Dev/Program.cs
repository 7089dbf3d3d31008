using Dev;

Command[] commands =
[
    new("check", "", "builds the content and names every fault with file and line", CheckCommand.Run),
    new("bare", "", "opens an empty window and closes it: what the start of the game is measured against", StartBench.OpenBare),
    new("battle", "[--stage N | --call N --level L] [--player P] [--runs R]", "fights without a window; also --seed, --every SECONDS, --log FILE, --json, --coverage", BattleCommand.Run),
    new("room", "WARD [--players 1-4] [--plan P] [--seeds N]", "several scripted players share nights, over real servers; also --rooms N at a time, --every SECONDS", RoomCommand.Run),
    new("explore", "[--rich | --led] [--pictures FOLDER]", "presses everything in the lobby, over real servers: each press must do something; also --tell, --presses N", ExploreCommand.Run),
    new("table", "[BOOK [KEY]]", "prints a row with its texts and what refers to it", TableCommand.Run),
    new("minimap", "MAP", "draws a map from above, as paths for minimap.svg", MinimapCommand.Run),
    new("bench", "[WORD]", "measures what the budgets name; only rows that contain WORD", BenchCommand.Run),
    new("open", "SCENE", "opens a scene in a window, with the debug tools; Test scenes try one service each", OpenCommand.Run),
    new("shot", "NAME FILE.png [--size 720x1280] [--state NAME] [--after S] [--language KO] [--press A,B] [--tools]", "takes the picture of a scene or a prefab", Shot.Run),
];

string name = args.Length > 0 ? args[0] : "";
if (commands.FirstOrDefault(command => command.Name == name) is { } chosen)
{
    // What is shown is what is written.
    if (name is not ("check" or "bare") && Directory.Exists(CheckCommand.Source) && !CheckCommand.Build()) return 1;
    return chosen.Run(args[1..]);
}

var output = name == "" ? Console.Out : Console.Error;
if (name != "") output.WriteLine($"There is no command '{name}'.");
foreach (var command in commands) output.WriteLine($"  {"./dev " + command.Name + " " + command.Arguments,-62} {command.Does}");
return name == "" ? 0 : 2;

sealed record Command(string Name, string Arguments, string Does, Func<string[], int> Run);
