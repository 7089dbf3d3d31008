namespace Shared;

/// On a field of a raw record: it names a drawing. Nothing and "N/A" name none. The content check finds those that are missing.
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteAttribute : Attribute;
