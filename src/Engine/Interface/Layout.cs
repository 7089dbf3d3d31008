namespace Engine;

static class Layout
{
    internal static void Settle(App app) { _ = app; }
}
