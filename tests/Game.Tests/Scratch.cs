namespace Game.Tests;

/// A folder of its own for one test.
sealed class Scratch : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("morvale-").FullName;

    public string this[string name] => System.IO.Path.Combine(Path, name);

    /// An application with its files here. What it logs is collected.
    public App Start(List<string>? log = null, IGraphics? graphics = null) =>
        new(new Host { Data = this["data"], Content = this["content"], Graphics = graphics, Network = Server.LoopbackServer.Network }) { Logged = (level, text) => log?.Add($"{level} {text}") };

    /// Writes a file, with the folders that it needs.
    public void Write(string name, byte[] content)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(this[name])!);
        File.WriteAllBytes(this[name], content);
    }

    public void Write(string name, string content) => Write(name, System.Text.Encoding.UTF8.GetBytes(content));

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
