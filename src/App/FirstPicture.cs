using Engine;
using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;

/// Saves what the window first shows, and ends. For tests and measurements of the start.
sealed class FirstPicture : Component
{
    public string file = "";

    protected override void Started() => Run(Take());

    Steps Take()
    {
        yield return Wait.FrameEnd;
        var graphics = App.Host.Graphics!;
        using var to = File.Create(file);
        Png.Write(to, graphics.Width, graphics.Height, graphics.Read());
        App.Quit();
    }
}
