using System.Runtime.CompilerServices;

namespace Game.Tests;

/// An application with the game's own screens, but without their pictures. Texts are their keys.
sealed class Screen(string data = "") : IDisposable
{
    static Screen() => Prefabs.Know(typeof(TQExtensions).Assembly);

    /// As it was written, before it is built.
    public static string Content { get; } = Path.Combine(Root(), "content");

    public App App { get; } = new(new Host { Content = Content, Data = data, Network = Server.LoopbackServer.Network }) { Logged = (_, _) => { } };

    /// On a canvas of its own.
    public SceneObject Show(string prefab)
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        return App.Prefabs.Load(prefab).Clone(canvas);
    }

    /// As a player does: whatever lies over it takes the click.
    public void Click(SceneObject one)
    {
        App.Pointer.Click(one);
        App.Frame(1 / 60.0);
    }

    public void Wait(double seconds)
    {
        for (double at = 0; at < seconds; at += 1 / 60.0) App.Frame(1 / 60.0);
    }

    public void Dispose() => App.Dispose();

    static string Root([CallerFilePath] string file = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "../.."));
}
