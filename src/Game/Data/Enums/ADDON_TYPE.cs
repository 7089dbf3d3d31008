/// <summary>
/// Tells add-ons apart; NONE is zero, so an unset value means none.
/// </summary>
public enum ADDON_TYPE { NONE = 0, EM_BELL = 1, REVIVE = 2 }
