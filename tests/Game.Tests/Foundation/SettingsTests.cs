using Morvale.Enc;

namespace Game.Tests;

public class SettingsTests
{
    [Fact]
    public void AKeyIsMadeOnceAndOnlyTheOwnerReadsIt()
    {
        using var scratch = new Scratch();
        var log = new List<string>();
        string key;
        using (scratch.Start(log)) key = Settings.Player.Key("some", 24);
        Assert.Matches("^[!-~]{24}$", key);
        using (scratch.Start(log)) Assert.Equal((key, key), (Settings.Player.Key("some", 24), Settings.Player.Get("some")));
        using (scratch.Start(log)) Assert.NotEqual(key, Settings.Player.Key("other", 24));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(scratch["data/settings.json"]));
        Assert.Empty(log);
    }

    [Fact]
    public void ALaterBuildDoesNotChangeThePlayersKeys()
    {
        using var scratch = new Scratch();
        scratch.Write("content/TARN/settings.json", """{"account.seed":"first","address":"https://example.org"}""");
        using (scratch.Start())
            Assert.Equal(("first", "https://example.org", ""), (Settings.AccountSeed, Settings.Player.Get("address"), Settings.Build.Get("none")));
        scratch.Write("content/TARN/settings.json", """{"account.seed":"second"}""");
        using (scratch.Start()) Assert.Equal(("first", "second"), (Settings.AccountSeed, Settings.Build.Get("account.seed")));
    }

    [Fact]
    public void ADamagedFileIsKeptAside()
    {
        using var scratch = new Scratch();
        scratch.Write("data/settings.json", """{"account.seed":"secr""");
        var log = new List<string>();
        using (scratch.Start(log)) Assert.Equal(15, Settings.AccountSeed.Length);
        Assert.Equal("""{"account.seed":"secr""", File.ReadAllText(scratch["data/settings.json.damaged"]));
        Assert.DoesNotContain("secr\"", Assert.Single(log));
    }

    [Fact]
    public void ADamagedFileThatCannotBeKeptAsideStaysAndTheGameStarts()
    {
        using var scratch = new Scratch();
        scratch.Write("data/settings.json", """{"account.seed":"secr""");
        Directory.CreateDirectory(scratch["data/settings.json.damaged"]);
        using (scratch.Start([])) Assert.Equal(Settings.AccountSeed, Settings.AccountSeed);
        Assert.Equal("""{"account.seed":"secr""", File.ReadAllText(scratch["data/settings.json"]));
    }

    /// Each has its own application, as two starts at the same moment have.
    [Fact]
    public void ThoseWhoStartTogetherAgreeOnTheKeys()
    {
        using var scratch = new Scratch();
        var keys = new string[8];
        var threads = keys.Select((_, i) => new Thread(() =>
        {
            using var app = scratch.Start();
            Settings.Player.Key($"own {i}", 5);
            keys[i] = Settings.Player.Key("shared", 24);
        })).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        Assert.Single(keys.Distinct());
        using var next = scratch.Start();
        Assert.Equal(keys[0], Settings.Player.Get("shared"));
        Assert.All(Enumerable.Range(0, keys.Length), i => Assert.NotEqual("", Settings.Player.Get($"own {i}")));
    }
}
