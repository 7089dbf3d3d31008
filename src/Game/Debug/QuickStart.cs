namespace Morvale.Debugging;

/// What a scene needs that is opened by itself, without the game's own start: texts.
public static class QuickStart
{
    public static void Run(App app, TQLanguageType language)
    {
        using var turn = app.Use();
        var root = TQRootV2.Instance;
        root.fontManagerStatic = root.Object.Own<TQFontManager_Static>() ?? root.Object.Add<TQFontManager_Static>();
        root.languageManager = root.Object.Own<TQLanguageManager_Local>() ?? root.Object.Add<TQLanguageManager_Local>();
        root.fontManagerStatic.Load(language, null);
        root.languageManager.Load(language, null);
        if (app.Assets.Load<string>("constants/constants") is { } constants) root.constManager.Setup(Engine.Json.Read<List<EntityGameConstant>>(constants));
    }
}
