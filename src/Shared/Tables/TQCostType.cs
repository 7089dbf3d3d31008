/// What something costs.
public enum TQCostType
{
    /// <summary>
    /// The numbers are written out and leave gaps, so a new member moves no other.
    /// </summary>
    None = 0, Cash = 1, PricedCash = 2, Ad = 4, Free = 5, Stamina = 6, MultiStamina = 7, Chip = 8, ChallengeStamina = 9,
    PassiveStatPoint = 900, Inventory = 100000
}
