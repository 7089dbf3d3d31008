/// <summary>
/// Two kinds of box; an unset value counts as RANDOM.
/// </summary>
public enum BoxType { RANDOM = 0, SELECT = 1 }
