namespace Engine;

public sealed class Assets(App app)
{
    public App App => app;
}
