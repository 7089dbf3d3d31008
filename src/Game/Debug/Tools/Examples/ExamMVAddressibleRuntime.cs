/// What the delivery of assets does with a key: a prefab's name, for example.
public sealed class ExamMVAddressibleRuntime : Component
{
    public TestApiView testApiView;
    public TextField inputKey;

    /// <summary>
    /// Copies made by Instantiate, in the order in which their loads came back, which need not be
    /// the order of the clicks. Clear empties it.
    /// </summary>
    readonly Queue<SceneObject> instances = [];

    protected override void Started()
    {
        testApiView.AddButton(new("Clear Instace & DependencyCache", Clear) { colorHex = "#FF0000" });
        testApiView.AddButton(new("GetDownloadSizeAsync", GetDownloadSize));
        testApiView.AddButton(new("DownLoad", Download));
        testApiView.AddButton(new("LoadAsset", LoadAsset));
        testApiView.AddButton(new("InstantiateAsync", Instantiate));
    }

    /// The oldest first.
    void Clear()
    {
        while (instances.TryDequeue(out var oldest)) oldest.Destroy();
        // Goes by the key that stands in the field now, while the loop above destroys the copies
        // of whatever keys were used before.
        App.Assets.Unload<SceneObject>(inputKey.Text);
    }

    /// Everything came with the game, so nothing is left to download.
    void GetDownloadSize() => Log.Info($"GetDownloadSizeAsync(): {0}");

    /// <summary>
    /// The asset itself is dropped here: only the end of the load is logged, whether or not
    /// something was found.
    /// </summary>
    void Download() => App.Assets.LoadLater<SceneObject>(inputKey.Text, static _ => Log.Info("DownLoad()"));

    void LoadAsset()
    {
        // Read once, so that the log names the key that was asked for, even if the field is edited
        // before the load comes back.
        string key = inputKey.Text;
        App.Assets.LoadLater<SceneObject>(key, found =>
        {
            Log.Info($"LoadAsset(): {(found == null ? 0 : 1)}");
            if (found != null) Log.Info($"-> element: {key}");
        });
    }

    void Instantiate() => App.Assets.LoadLater<SceneObject>(inputKey.Text, template =>
    {
        if (template != null) instances.Enqueue(template.Clone(Object));
    });
}
