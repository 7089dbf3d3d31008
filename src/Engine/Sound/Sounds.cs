namespace Engine;

public interface ISpeaker;

public sealed class Sounds(App app) : IDisposable
{
    internal void Frame() { _ = app; }
    public void Dispose() { }
}
