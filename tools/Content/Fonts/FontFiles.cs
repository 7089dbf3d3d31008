using System.Diagnostics;

namespace Content;

/// The font files. They come as packages into a cache that is no part of the sources; their licence is the Open Font License.
static class FontFiles
{
    /// Package and file of each font, in the order of the font book. The thin ones grow by some texels on each side.
    static readonly (string Package, string Version, string File, float Grow)[] wanted =
    [
        ("lilita-one", "0.4.1", "400Regular/LilitaOne_400Regular.ttf", 0),
        ("jua", "0.4.1", "400Regular/Jua_400Regular.ttf", 0),
        ("m-plus-rounded-1c", "0.4.4", "800ExtraBold/MPLUSRounded1c_800ExtraBold.ttf", 0),
        ("mitr", "0.4.1", "600SemiBold/Mitr_600SemiBold.ttf", 0),
        ("zcool-kuaile", "0.4.2", "400Regular/ZCOOLKuaiLe_400Regular.ttf", 0.35f)
    ];

    /// Which font is asked first for a character, as places in the list above.
    static readonly int[] title = [0, 1, 2, 3, 4], body = [2, 1, 3, 4];

    /// What was ordered when it last arrived.
    const string Note = "fetched";

    static readonly Lazy<Chosen> chosen = new(Choose);

    /// Fetched once for the process.
    internal static Chosen All => chosen.Value;

    internal sealed record Chosen(string[] Files, float[] Grow, int[] Title, int[] Body);

    static Chosen Choose()
    {
        string cache = Directory.CreateDirectory(Path.Combine(Artifacts(), "fonts")).FullName;
        using var alone = Builder.Lock(Path.Combine(cache, "lock"));
        string[] files = [.. wanted.Select(font => Path.Combine(cache, "node_modules", "@expo-google-fonts", font.Package, font.File))];
        if (IsFetched(cache) && files.All(File.Exists) || Fetch(cache) && files.All(File.Exists)) return new(files, [.. wanted.Select(font => font.Grow)], title, body);
        Console.WriteLine("The game's fonts could not be fetched, which needs npm: Open Sans stands in, with Latin letters only.");
        return new([Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-ExtraBold.ttf")], [0], [0], [0]);
    }

    static string Order => $$"""
        {
          "private": true,
          "dependencies": {
            {{string.Join(",\n    ", wanted.Select(font => $"\"@expo-google-fonts/{font.Package}\": \"{font.Version}\""))}}
          }
        }
        """;

    static bool IsFetched(string cache)
    {
        string note = Path.Combine(cache, Note);
        return File.Exists(note) && File.ReadAllText(note) == Order;
    }

    static bool Fetch(string cache)
    {
        File.WriteAllText(Path.Combine(cache, "package.json"), Order);
        string[] order = ["npm", "install", "--ignore-scripts", "--no-audit", "--no-fund", "--loglevel=error", "--fetch-retries=1"];
        // On Windows npm is a script, which looks for its parts here when it is started as a program: only the shell finds it by its name.
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo("cmd", ["/c", .. order]) : new ProcessStartInfo(order[0], order[1..]);
        (start.WorkingDirectory, start.RedirectStandardOutput, start.RedirectStandardError) = (cache, true, true);
        try
        {
            using var npm = Process.Start(start)!;
            var output = npm.StandardOutput.ReadToEndAsync();
            string errors = npm.StandardError.ReadToEnd();
            npm.WaitForExit();
            output.Wait();
            if (npm.ExitCode == 0)
            {
                File.WriteAllText(Path.Combine(cache, Note), Order);
                return true;
            }
            Console.Error.WriteLine(errors.Trim());
        }
        catch (System.ComponentModel.Win32Exception) { }
        return false;
    }

    /// Where the first font lies once it was fetched. To ask does not fetch it.
    internal static string TitleFile => Path.Combine(Artifacts(), "fonts", "node_modules", "@expo-google-fonts", wanted[0].Package, wanted[0].File);

    /// The folder of everything that is built, which this program stands in.
    static string Artifacts()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (at.Name == "artifacts") return at.FullName;
        return Path.GetFullPath("artifacts");
    }
}
