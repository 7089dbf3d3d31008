/// <summary>
/// Three sizes of unit, numbered upwards, so that they compare by value.
/// </summary>
public enum UnitSize { S = 0, M = 1, L = 2 }
