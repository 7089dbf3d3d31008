using System.Diagnostics;

namespace WindowTests;

/// The programs as people start them.
public sealed class ProgramTests
{
    static readonly string root = Repository.Root, pictures = Directory.CreateTempSubdirectory("pictures").FullName;

    [Fact]
    public void The_game_starts_with_a_picture()
    {
        using var screen = new VirtualScreen(800, 700);
        string file = Path.Combine(pictures, "first.png");
        var (code, errors) = Start("App/release/Morvale.dll", screen.Name, "--data", pictures, "--scene", "Gallery", "--picture", file);
        Assert.True(code == 0, errors);
        AssertPicture(file, 351, 624);
    }

    [Fact]
    public void Pictures_of_scenes_need_no_screen()
    {
        string file = Path.Combine(pictures, "kit.png");
        Assert.Equal((0, ""), Start("Dev/release/dev.dll", "", "shot", "kit-sheet", file, "--size", "360x640"));
        AssertPicture(file, 360, 640);
        Assert.Equal(1, Start("Dev/release/dev.dll", "", "shot", "no-such-screen", file).Code);
    }

    /// Through the game's own start and servers: whatever a popup asks is answered.
    [Fact]
    public void Pictures_of_popups_show_a_real_account()
    {
        string file = Path.Combine(pictures, "mail.png");
        var (code, errors) = Start("Dev/release/dev.dll", "", "shot", "PopupMailBox", file, "--size", "360x640", "--account");
        Assert.True(code == 0, errors);
        AssertPicture(file, 360, 640);
    }

    [Fact]
    public void Without_a_screen_the_game_says_so_in_one_line()
    {
        var (code, errors) = Start("App/release/Morvale.dll", "", "--data", pictures);
        Assert.Equal(1, code);
        Assert.Single(errors.Trim().Split('\n'));
        Assert.Contains("screen", errors);
    }

    /// In one line that names it.
    [Theory]
    [InlineData("--hous", "--hous", "friend:7000")]
    [InlineData("--house is missing", "--house")]
    [InlineData("not the address", "--house", "ftp://friend")]
    [InlineData("not the address", "--house", "0.0.0.0:7777")]
    [InlineData("not the address", "--house", "[::]:7777")]
    [InlineData("'sreve'", "sreve")]
    [InlineData("--prot", "serve", "--prot", "7000")]
    [InlineData("99999", "serve", "--port", "99999")]
    [InlineData("marys-pc", "serve", "--address", "marys-pc")]
    [InlineData("192.0.2.1", "serve", "--address", "192.0.2.1")]
    [InlineData("no certificate", "--certificate", "nowhere.pem")]
    [InlineData("no certificate", "serve", "--certificate", "/etc/hosts")]
    [InlineData("stands open", "serve")]
    public void What_the_program_does_not_understand_it_explains(string expected, params string[] arguments)
    {
        string folder = Path.Combine(pictures, "misunderstood");
        Directory.CreateDirectory(Path.Combine(folder, "servers"));
        using var other = expected == "stands open" ? new FileStream(Path.Combine(folder, "servers", "open.lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None) : null;
        var (code, errors) = Start("App/release/Morvale.dll", "", [.. arguments, .. arguments is ["--house"] ? (string[])[] : ["--data", folder]]);
        Assert.Equal(1, code);
        Assert.Contains(expected, Assert.Single(errors.Trim().Split('\n')));
    }

    /// Its words go to a file on a full disk.
    [Fact]
    public void A_house_stays_open_where_nobody_can_read_what_it_says()
    {
        Assert.SkipUnless(File.Exists("/dev/full"), "This system has no disk that is always full.");
        string folder = Path.Combine(pictures, "unheard");
        using var house = Process.Start("sh", ["-c", "exec dotnet \"$0\" serve --data \"$1\" > /dev/full 2>&1", Path.Combine(root, "artifacts/bin/App/release/Morvale.dll"), folder]);
        try
        {
            while (!house.HasExited && !File.Exists(Path.Combine(folder, "servers", "open"))) Thread.Sleep(100);
            Assert.False(house.WaitForExit(2000), "It ended as soon as it spoke.");
        }
        finally { house.Kill(); }
    }

    static void AssertPicture(string file, int width, int height)
    {
        byte[] pixels = Png.Read(File.ReadAllBytes(file), out int wide, out int high);
        Assert.Equal((width, height), (wide, high));
        var colours = new HashSet<int>();
        for (int i = 0; i < pixels.Length; i += 4) colours.Add(BitConverter.ToInt32(pixels, i));
        Assert.True(colours.Count > 500, $"{file} has {colours.Count} colours");
    }

    static (int Code, string Errors) Start(string program, string screen, params string[] arguments)
    {
        string[] all = [Path.Combine(root, "artifacts", "bin", program), .. arguments];
        var start = new ProcessStartInfo("dotnet", all) { RedirectStandardError = true };
        foreach (string name in (string[])["WAYLAND_DISPLAY", "SDL_VIDEODRIVER"]) start.Environment.Remove(name);
        start.Environment["DISPLAY"] = screen;
        using var process = Process.Start(start)!;
        using var limit = new Timer(_ => process.Kill(), null, 300_000, Timeout.Infinite);
        string errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, errors);
    }
}
