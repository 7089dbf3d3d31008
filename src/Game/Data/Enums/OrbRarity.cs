/// <summary>
/// Rarity of an orb by colour, numbered from GREEN to PURPLE.
/// </summary>
public enum OrbRarity { GREEN = 0, BLUE = 1, ORANGE = 2, PURPLE = 3 }
