namespace Shared;

/// On a field of a raw record: it names a drawing. The game also asks for it with each of the endings. The content check finds
/// those that are missing.
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteAttribute(params string[] endings) : Attribute
{
    public IReadOnlyList<string> Endings => endings;
}
