namespace Engine.Tests;

/// A folder of its own for one test.
sealed class Scratch : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("morvale-").FullName;

    public string this[string name] => System.IO.Path.Combine(Path, name);

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
