/// Opens other developers' scenes beside itself, and closes them again.
public sealed class TestSceneLobby : Component
{
    public SceneObject title, buttons, btnBack;

    Scene? added;

    protected override void Created()
    {
        Object.KeepAcrossScenes();
        App.SceneLoaded += OnLoaded;
        ShowSub(false);
    }

    protected override void Destroyed() => App.SceneLoaded -= OnLoaded;

    public void OnTestVerify() => Open("TestVerify");
    public void OnTestAdMob() => Open("TestAdMob");

    public void OnBack()
    {
        if (added != null) App.UnloadScene(added);
        added = null;
        ShowSub(false);
    }

    void Open(string scene)
    {
        App.AddScene(scene);
        ShowSub(true);
    }

    /// There are cameras already. Input is the application's own and needs no system in any scene.
    void OnLoaded(Scene scene)
    {
        if (!App.Scenes.Skip(1).Contains(scene)) return;
        added = scene;
        foreach (var root in scene.Objects.ToArray())
            if (root.Own<WorldCamera>() != null) root.Destroy();
            else foreach (var camera in root.All<WorldCamera>(inactiveToo: true)) camera.Object.Destroy();
    }

    void ShowSub(bool shown)
    {
        title.Active = buttons.Active = !shown;
        btnBack.Active = shown;
    }
}
