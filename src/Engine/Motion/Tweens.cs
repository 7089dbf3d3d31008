namespace Engine;

public sealed class Tweens(App app)
{
    internal void Frame() { _ = app; }
}
