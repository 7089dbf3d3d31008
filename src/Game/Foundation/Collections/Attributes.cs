namespace Morvale.Attributes;

/// On a field: an editor offers the enumeration's values as flags.
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagAttribute(string displayName) : Attribute
{
    public string displayName = displayName;
}

/// On a field: an editor offers the names of the drawing layers.
[AttributeUsage(AttributeTargets.Field)]
public sealed class SortingLayerSelectorAttribute : Attribute;
