using Content;
using Engine.Desktop;

namespace WindowTests;

/// The repository, with its content built: on a fresh checkout the tests may come first.
static class Repository
{
    public static string Root { get; } = Find();

    public static string Content { get; } = Folders.Content;

    static string Find()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Morvale.slnx"))) folder = Path.GetDirectoryName(folder)!;
        if (Folders.Content == "") Builder.Build(Path.Combine(folder, "content"), Path.Combine(folder, "artifacts", "content"), new Report());
        return folder;
    }
}
