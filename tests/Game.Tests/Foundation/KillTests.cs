using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Morvale.Enc;
using Morvale.IO;

namespace Game.Tests;

public class KillTests
{
    const string Folder = "MORVALE_TEST_WRITES_TO";
    const int Kills = 15;

    /// A second process of the tests, started with a folder in its environment, writes there until it is killed.
    [ModuleInitializer]
    internal static void WriteUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(Folder) is not { } folder) return;
        using var app = new App(new Host { Data = folder }) { Logged = static (_, _) => { } };
        var store = new MVLocalDataStorage(Settings.AccountSeed, "TQAccountInfo");
        for (int i = EncryptPrefs.GetInt("count", 0) + 1; ; i++)
        {
            store.SaveToPersistentStorage("instance", Content(i));
            EncryptPrefs.SetInt("count", i);
            app.Preferences.Save();
            if (i % 5 == 0) Console.WriteLine(i);
        }
    }

    [Fact]
    public void AKilledWriterLeavesTheOldFileOrTheNew()
    {
        using var scratch = new Scratch();
        var log = new List<string>();
        int last = 0;
        for (int kill = 0; kill < Kills; kill++)
        {
            using (var writer = Start(scratch["data"]))
            {
                writer.StandardOutput.ReadLine();
                Thread.Sleep(System.Random.Shared.Next(25));
                writer.Kill();
                writer.WaitForExit();
            }
            using var app = scratch.Start(log);
            int count = EncryptPrefs.GetInt("count", 0);
            string text = new MVLocalDataStorage(Settings.AccountSeed, "TQAccountInfo").LoadFromPersistentStorage("instance")!;
            Assert.True(text == Content(count) || text == Content(count + 1), $"After {count} writes: {text.Length} characters");
            Assert.True(count > last, $"{last} writes, then {count}");
            last = count;
        }
        Assert.DoesNotContain(log, line => !line.StartsWith("Info"));
    }

    static string Content(int count) => $"{count} {new string((char)('a' + count % 26), count * 7919 % 200_000)}";

    static Process Start(string folder)
    {
        string dotnet = Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../../dotnet"));
        var start = new ProcessStartInfo(dotnet, [typeof(KillTests).Assembly.Location]) { RedirectStandardOutput = true, Environment = { [Folder] = folder } };
        return Process.Start(start)!;
    }
}
