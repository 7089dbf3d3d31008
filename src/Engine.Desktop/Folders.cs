namespace Engine.Desktop;

/// Where the game finds its content and keeps what is the player's.
public static class Folders
{
    /// Beside the program, as players have it; else the builder's results in a folder above it, as developers have it.
    public static string Content
    {
        get
        {
            string beside = Path.Combine(AppContext.BaseDirectory, "content");
            if (Directory.Exists(beside)) return beside;
            for (var above = new DirectoryInfo(AppContext.BaseDirectory); above != null; above = above.Parent)
                if (Path.Combine(above.FullName, "artifacts", "content") is var built && Directory.Exists(built)) return built;
            return "";
        }
    }

    /// The platform's place for a user's data: XDG_DATA_HOME, AppData or Library.
    public static string Data => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Morvale");
}
