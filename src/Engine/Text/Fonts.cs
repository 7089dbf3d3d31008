namespace Engine;

public sealed class Fonts(App app)
{
    public App App => app;
}
