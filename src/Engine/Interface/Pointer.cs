namespace Engine;

public sealed class Pointer(App app)
{
    internal void Frame() { _ = app; }
}
