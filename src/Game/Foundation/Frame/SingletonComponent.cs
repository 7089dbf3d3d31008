namespace ZP.Game.Common;

/// The lighter singleton of the common library: it never refuses to make a copy.
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>, new()
{
    static readonly PerApp<T?> _instance = new();

    public static T Instance => instance;

    /// Found or created on first use.
    public static T instance
    {
        get => _instance.Value is { IsGone: false } live ? live : _instance.Value = FindOrMake();
        set => _instance.Value = value;
    }

    static T FindOrMake()
    {
        var copies = App.Current.All<T>();
        var copy = copies.Count > 0 ? copies[0] : new SceneObject(typeof(T).Name).Add<T>();
        for (int i = 1; i < copies.Count; i++) copies[i].Object.Destroy();
        copy.Object.KeepAcrossScenes();
        return copy;
    }
}
