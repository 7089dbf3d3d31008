namespace Morvale.Utils;

public static class MVClassUtil
{
    /// A class of the program by its full name, or none.
    public static Type? GetType(string typeName)
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly.GetType(typeName) is { } type) return type;
        return null;
    }
}
