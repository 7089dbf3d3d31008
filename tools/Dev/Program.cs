using System.CommandLine;
using System.Globalization;
using Dev;

// 0.5 is a half wherever the machine stands.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

var workshop = new RootCommand("The workshop: it checks, plays, measures and takes pictures.")
{
    CheckCommand.Make(), StartBench.Make(), BattleCommand.Make(), CareerCommand.Make(), WorthCommand.Make(), RoomCommand.Make(), ExploreCommand.Make(), TableCommand.Make(), MinimapCommand.Make(),
    FormsCommand.Make(), BenchCommand.Make(), OpenCommand.Make(), Shot.Make()
};
return workshop.Parse(args.Length == 0 ? ["--help"] : args).Invoke();
