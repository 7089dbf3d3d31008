namespace Morvale.Debugging;

/// Opens a scene by itself, without the game's own way to it.
public static class QuickStart
{
    /// The drawing by which the desktop knows the game.
    public static string Icon => "app_icon";

    const string First = "Start", Title = "Title";

    /// What lives for the whole run comes first, as in the game. Both are there in the next frame.
    public static void Open(App app, TQLanguageType language, string? scene = null)
    {
        Offer(app);
        Begin(app, language);
        if (scene != null) app.LoadScene(scene);
    }

    /// Nights and pages that can be opened without servers.
    public static void Offer(App app)
    {
        NightStart.Offer(app);
        DayStart.Offer(app);
        DeskStart.Offer(app);
        StallStart.Offer(app);
    }

    /// The game itself, behind its title and once the servers stand.
    public static void Play(App app, TQLanguageType language, string scene, Task<string>? centralUrl = null)
    {
        Begin(app, language);
        app.SceneMakers[Title] = () =>
        {
            var first = app.Prefabs.Load("app-title").Clone().Get<FirstScene>();
            (first.next, first.centralUrl) = (scene, centralUrl);
        };
        app.LoadScene(Title);
    }

    static void Begin(App app, TQLanguageType language)
    {
        app.SceneMakers[First] = () =>
        {
            app.Prefabs.Load("app-start").Clone();
            Run(app, language);
        };
        app.LoadScene(First);
    }

    /// Texts and tuning values alone.
    public static void Run(App app, TQLanguageType language)
    {
        using var turn = app.Use();
        var root = TQRootV2.Instance;
        root.fontManagerStatic = root.Object.Own<TQFontManager_Static>() ?? root.Object.Add<TQFontManager_Static>();
        root.languageManager = root.languageManagerLocal ??= root.Object.Add<TQLanguageManager_Local>();
        root.fontManagerStatic.Load(language, null);
        root.languageManager.Load(language, null);
        if (app.Assets.Load<string>("constants/constants") is { } constants) root.constManager.Setup(Engine.Json.Read<List<EntityGameConstant>>(constants));
    }
}
