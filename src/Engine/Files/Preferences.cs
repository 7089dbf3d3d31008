namespace Engine;

public sealed class Preferences(App app)
{
    public App App => app;
}
