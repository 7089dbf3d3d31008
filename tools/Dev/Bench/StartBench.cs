using System.CommandLine;
using System.Diagnostics;
using Microsoft.Xna.Framework;

namespace Dev;

/// How long players wait for the first picture, against an empty window of the same library.
static class StartBench
{
    const int Rounds = 7;

    public static readonly (string, Action)[] Measures = [("start to the first picture, against an empty window|start to the gallery", Start)];

    /// `./dev bare`
    public static Command Make()
    {
        var command = new Command("bare", "opens an empty window and closes it: what the start of the game is measured against");
        command.SetAction(static _ =>
        {
            using var window = new Bare();
            window.Run();
        });
        return command;
    }

    static void Start()
    {
        string file = Path.GetTempFileName(), game = Path.Combine(AppContext.BaseDirectory, "../../App/release/Morvale.dll");
        if (!File.Exists(game)) { Bench.Row("start to the first picture, against an empty window", "build src/App first"); return; }
        double[] bare = new double[Rounds], full = new double[Rounds], scene = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            bare[i] = Time(Path.Combine(AppContext.BaseDirectory, "dev.dll"), "bare");
            full[i] = Time(game, "--picture", file, "--data", Path.GetTempPath());
            scene[i] = Time(game, "--scene", "Gallery", "--picture", file, "--data", Path.GetTempPath());
        }
        File.Delete(file);
        Array.Sort(bare);
        Array.Sort(full);
        Array.Sort(scene);
        var (least, ours) = (bare[Rounds / 2], full[Rounds / 2]);
        Bench.Row("start to the first picture, against an empty window", $"{ours:0} ms against {least:0} ms: {ours / least:0.0} times", "3 times");
        Bench.Row("start to the gallery", $"{scene[Rounds / 2]:0} ms");
    }

    static double Time(params string[] command)
    {
        var start = new ProcessStartInfo("dotnet", command);
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "") start.Environment["SDL_VIDEODRIVER"] = "offscreen";
        long from = Stopwatch.GetTimestamp();
        using var process = Process.Start(start)!;
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{command[0]} ends with {process.ExitCode}.");
        return Stopwatch.GetElapsedTime(from).TotalMilliseconds;
    }

    sealed class Bare : Game
    {
        public Bare() => _ = new GraphicsDeviceManager(this);

        protected override void Draw(GameTime time)
        {
            GraphicsDevice.Clear(Color.Black);
            Exit();
        }
    }
}
