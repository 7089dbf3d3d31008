using System.Reflection;

namespace Morvale.Templates;

/// A plain object of which there is one, made on first use through a constructor that nobody else can call.
public abstract class Singleton<T> where T : class
{
    static readonly PerApp<T?> _instance = new();

    public static T Instance => _instance.Value ??= Make();

    static T Make()
    {
        var type = typeof(T);
        if (type.GetConstructors().Length > 0)
            throw new InvalidOperationException($"{type.Name} has at least one accesible ctor making it impossible to enforce singleton behaviour");
        return (T)Activator.CreateInstance(type, nonPublic: true)!;
    }
}
