namespace Morvale.Templates;

/// A scene component of which one copy lives for the whole run.
public abstract class MonoSingleton : Component
{
    /// The surviving copy's own set-up.
    protected virtual void OnAwake() { }
}

/// An application runs on one thread, and each has its own copy, so no lock guards the first use.
public abstract class MonoSingleton<T> : MonoSingleton where T : MonoSingleton<T>, new()
{
    static readonly PerApp<T?> _instance = new();
    static readonly PerApp<bool> appIsClosing = new();

    /// Found or created on first use. Nothing once the application is quitting, so code that runs then must test it.
    public static T Instance
    {
        get
        {
            if (appIsClosing.Value || App.Current.Closing) return null!;
            if (_instance.Value is { IsGone: false } live) return live;
            return _instance.Value = FindCopy() ?? MakeCopy();
        }
    }

    /// A second copy takes its whole object along.
    protected sealed override void Created()
    {
        if (!ReferenceEquals(Instance, this))
        {
            Object.DestroyNow();
            return;
        }
        if (Object.Parent == null) Object.KeepAcrossScenes();
        OnAwake();
    }

    protected sealed override void Quitting() => appIsClosing.Value = true;

    static T? FindCopy()
    {
        var copies = App.Current.All<T>();
        if (copies.Count > 1) Log.Error($"There is more than one {typeof(T).Name} in the scene.");
        return copies.Count > 0 ? copies[0] : null;
    }

    static T MakeCopy()
    {
        string name = typeof(T).FullName!;
        var place = App.Current.Find(name) ?? new SceneObject(name);
        return place.Add<T>();
    }
}
